/*
 * Gathers start-up stages and profile values in one shared JSON dictionary. Each function fills
 * the dictionary and passes it to a writer, which empties it for the next. Stages end up in the
 * log with their times; profile values go no further than their writer. The time of the last stage
 * is the other shared state, and gives each stage its length.
 */
#include "game/platform/reports/start_stages.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "game/platform/phone/native_app.h"

namespace CAnalytics {

static Json tqDataDict = Json::object();  // what is being written
static int nStartEvent = 0;               // when the last stage was reached

// Swaps in an empty object while taking the text. Without that, old keys would slip into the next
// WriteDicAttrib, which adds to the dictionary instead of replacing it.
static std::string TakeText(Json& dict) { return JsonText(std::exchange(dict, Json::object())); }

void WriteAnalytic(const std::string& analyticType, Json& dict) {
    Log::Write(analyticType + " " + TakeText(dict));
}
// This writer and the two below send and log nothing; their one effect is to leave the caller's
// dictionary empty.
void WriteUser(Json& dict) { TakeText(dict); }
void WriteUserOnce(Json& dict) { TakeText(dict); }
void UserAdd(Json& dict) { TakeText(dict); }

void InitAnalytic() { interstitialLastTime = static_cast<float>(Clock::UnscaledSeconds()); }

// ---- stages
static int Now() { return static_cast<int>(Clock::UnscaledSeconds()); }

void AppStartEvent(const std::string& srea) {
    // The exchange returns the time of the stage before and stores this one. Stages reached at 2
    // and 5 seconds have a taketime of 2 and 3 and a sumtime of 2 and 5.
    const int before = std::exchange(nStartEvent, Now());
    tqDataDict = {{"customevent", srea}, {"taketime", Now() - before}, {"sumtime", Now()}};
    WriteAnalytic("start-up", tqDataDict);
}
void AppLoadErrEvent(const std::string& srea) {
    // An error leaves nStartEvent alone, so the next stage's taketime still runs from the last
    // stage reached.
    tqDataDict = {{"customevent", srea}, {"sumtime", Now()}};
    WriteAnalytic("start-up failed", tqDataDict);
}

// ---- the profile
void WriteSingleAttrib(const std::string& key, const std::string& data) { WriteDicAttrib({{key, data}}); }
void WriteDicAttrib(const std::map<std::string, std::string>& dic) {
    for (const auto& [key, data] : dic) tqDataDict[key] = data;
    WriteUser(tqDataDict);
}

void WriteNewUser() {
    // Time and release are each read once, so that regtime equals logintime and both release
    // numbers agree. For regtimeUTC the offset is taken off: eight hours ahead of UTC, 08:00
    // becomes 00:00.
    const DateTime now = Fun::GetServerDate();
    const int release = PlatformFun::GetVerCode();
    tqDataDict = {{"accountid", ""},
                  {"regtime", Dates::ToText(now)},
                  {"regtimeUTC", Dates::ToText(Dates::AddSeconds(now, -Clock::UtcOffsetSeconds()))},
                  {"logintime", Dates::ToText(now)},
                  {"logindays", 1},
                  {"onlinetime", 0},
                  {"dayloginavg", 1.0},
                  {"daylinkavg", 1},
                  {"onlinesecavg", 0},
                  {"channel2", PlatformFun::GetChannelName()},
                  {"app_os", "Android"},
                  {"device_model", "Handheld"},
                  {"user_region", PlatformFun::GetLacation()},
                  {"now_release_no", release},
                  {"install_release_no", release}};
    WriteUserOnce(tqDataDict);
}
void SendUserAtSave() {
    // The value is the whole seconds on the unscaled clock, not an average worked out here.
    tqDataDict = {{"onlinesecavg", Now()}};
    WriteUser(tqDataDict);
}
void SendUserDay() {
    tqDataDict = {
        {"dayloginavg", 1.0}, {"daylinkavg", 1}, {"logintime", Dates::ToText(Fun::GetServerDate())}};
    WriteUser(tqDataDict);
}

}  // namespace CAnalytics
