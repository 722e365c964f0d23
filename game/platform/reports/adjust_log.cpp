/*
 * Keeps milestones of a player in preferences and passes some of them on to key events and
 * analytics. Advert and level reports depend on Board().newUser, which AndroidUserRemainReport
 * sets from the installation date, so that report has to run before them. The same report tells a
 * first start from a return, marks the days of return and notes the time of this login for the
 * next start.
 */
#include "game/platform/reports/adjust_log.h"

#include <string>

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/dates.h"
#include "game/platform/reports/analytics_bridge.h"
#include "game/platform/reports/key_event_mgr.h"
#include "game/platform/reports/tga_event.h"

namespace AdjustLog {

static void Mark(const char* key) {
    if (Preferences::GetInt(key) == 0) Preferences::SetInt(key, 1);
}

static void CountAdvert(const char* key, const char* event) {
    // Adverts count only while the player is new. The count rises before it is reported, so the
    // first advert is sent as 1; the -1 says that the value is no average.
    if (!Board().newUser) return;
    const int count = Preferences::GetInt(key) + 1;
    Preferences::SetInt(key, count);
    KeyEventMgr::KeyEvents(event, static_cast<float>(count), -1);
    Mark("firstAd");
}
void AndroidRewardReport() { CountAdvert("firstReward", "reward_num"); }
void AndroidInterstialReport() { CountAdvert("firstInter", "inter_num"); }

void LevelReport(int sequence) {
    // The number sent is one below the sequence: LevelReport(4) reports 3 and sets "find3".
    KeyEventMgr::KeyEvents("find_levelCount", static_cast<float>(sequence - 1), -1);
    if (!Board().newUser) return;
    if (sequence == 2) Mark("find1");
    if (sequence == 4) Mark("find3");
    if (sequence == 6) Mark("find5");
}

// The third level of the story, whose second stage counts on its own.
void AndroidStoryReport() {
    const int level = Preferences::GetInt(PrefsKey::storyLevelReached, 1);
    const int stage2 = Preferences::GetInt(PrefsKey::laterStoryLevelReached, 1);
    // With both numbers starting at 1, every branch asks for three finished levels in total.
    // Reached levels 4 and 1 pass, 3 and 2 pass (sum 5), 2 and 2 do not (sum 4).
    const bool passed = stage2 < 2 ? level >= 4 : level < 2 ? stage2 >= 4 : level + stage2 >= 5;
    if (passed) Mark("story3");
}

// ---- coming back

static void SendLoadingDays(int days) { ZorvSDK::Analytics::SetThinkUser({{"loading_days", days}}); }
static int LoginDays() { return Preferences::GetInt("PlayerLoginDays", 1); }

static void BeginAsNew(const std::string& now) {
    Preferences::SetInt("newUser", 1);
    TGAEvent::TrackUserUpdateProperty("orbisq_mark", 1);
    Preferences::SetString(PrefsKey::installedAt, now);
    TGAEvent::trackLoginChannel("install_chanelname", Board().installChannelName);
    Board().newUser = true;
    SendLoadingDays(LoginDays());
}

// Some stores are paid for players who return on the next day, and have a token for that.
static std::string getRemain1Token(const std::string& channel) {
    // "fenbao3" gives "next03"; any other channel gets an empty token and so no "remain1" mark.
    for (const char number : {'1', '2', '3', '4'})
        if (channel == std::string("fenbao") + number) return std::string("next0") + number;
    return "";
}

static void ComeBack(const DateTime& installed) {
    const int64_t today = Dates::Days(Clock::Now()), days = today - Dates::Days(installed);
    // These are exact matches: a player who comes back on day 5 and then on day 7 never gets
    // "remain7".
    if (days == 13) Mark("remain14");
    if (days == 6) Mark("remain7");
    if (days == 1) {
        if (!getRemain1Token(Board().installChannelName).empty()) Mark("remain1");
        KeyEventMgr::KeyEvents("ret_1", 1, -1);
    }
    // The player stays new for the rest of the installation day. A clock set back before that day
    // gives a negative number and counts as new too.
    Board().newUser = days < 1;
    DateTime last;
    // What follows is for the first login of a later day; a second start on the same day, or an
    // unreadable last login, ends here.
    if (!Dates::Parse(Preferences::GetString("lastLoginTime"), last) || today - Dates::Days(last) < 1) return;
    Log::Write("老用户每天第一次登陆游戏");
    Board().isNewDay = true;
    SendLoadingDays(LoginDays() + 1);
}

void AndroidUserRemainReport() {
    Log::Write("AndroidUserRemainReport: ");
    const std::string now = Dates::ToText(Clock::Now());
    DateTime installed;
    // A missing key reads as 1, so a first start counts as new. Only a stored 0 leads on to the
    // installation date.
    if (Preferences::GetInt(PrefsKey::galleryTutorialEnableKey, 1) != 0)
        BeginAsNew(now);
    else if (Dates::Parse(Preferences::GetString(PrefsKey::installedAt), installed))
        ComeBack(installed);
    else
        Board().newUser = false;
    // Must come after ComeBack, which compares today with the login before this one.
    Preferences::SetString("lastLoginTime", now);
    TGAEvent::TrackUserUpdateProperty("last_login", now);
    Preferences::Save();
}

}  // namespace AdjustLog
