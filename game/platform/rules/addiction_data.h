#pragma once
#include <string>

// What is known of the player's age, and how often they tried to prove it today.
namespace addictionData {

enum Age { Unknown = -1, Minor = 0, Adult = 1 };

int getAdult();
void setAdult(int adult);

int getVerifyTime();  // failed attempts
void SetVerifyTime(int count);
std::string getVerifyDate();  // of the last answer; now, if there was none
void saveVerifyDate(const std::string& date);
void ForgetYesterday();  // a new day has new attempts, also after one with a wrong clock

}  // namespace addictionData
