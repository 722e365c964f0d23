#pragma once
#include <map>
#include <string>

#include "game/core/tools/json.h"

// The player's profile, and how long each stage of the start took. No service takes them: the stages go to
// the log, the rest goes nowhere.
namespace CAnalytics {

inline float interstitialLastTime = 0;  // seconds since the app started

void InitAnalytic();

void AppStartEvent(const std::string& srea);    // this stage is reached
void AppLoadErrEvent(const std::string& srea);  // or has failed

void WriteSingleAttrib(const std::string& key, const std::string& data);
void WriteDicAttrib(const std::map<std::string, std::string>& dic);

// The game keeps no record of the device, so to these three every day is the player's first.
void WriteNewUser();
void SendUserAtSave();
void SendUserDay();

// Each empties the object that it has written.
void WriteAnalytic(const std::string& analyticType, Json& dict);
void WriteUser(Json& dict);
void WriteUserOnce(Json& dict);
void UserAdd(Json& dict);

}  // namespace CAnalytics
