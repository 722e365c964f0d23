#pragma once
#include <string>
#include <string_view>

#include "game/core/tools/json.h"

// What the server tunes without an update: how often adverts come, which features are open, thresholds. Each
// value is kept in the preferences under its own name; many also land on the board.
namespace RemoteConfig {

// Reads the whole table; a missing or broken one gives the built-in values.
void ParseRemoteConfigCoroutine(const std::string& content);

// Each also keeps what it returns.
int ParseIntFromConfigDict(const Json& dict, std::string_view key, int defaultValue);
std::string ParseStringFromConfigDict(const Json& dict, std::string_view key, std::string_view defaultStr);
std::string ParseDicFromConfigDict(const Json& dict, std::string_view key, std::string_view defaultStr);

// Do the play-time rules for minors apply, so that the splash tells about them?
bool ShowsNotices();
// Has the player never been through the home screen's guide?
bool IsNewUser();

}  // namespace RemoteConfig
