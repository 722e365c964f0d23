#pragma once

// What is known of the player's age, and how often they tried to prove it today.
namespace addictionData {

enum Age { Unknown = -1, Minor = 0, Adult = 1 };

int getAdult();
void setAdult(int adult);

int getVerifyTime();  // failed attempts
void SetVerifyTime(int count);
void saveVerifyDate();   // there was an answer now
void ForgetYesterday();  // a new day has new attempts

}  // namespace addictionData
