/*
 * Remembers a friend's mission in the preferences, so that it outlives the app. Request writes it
 * as asked for, Begin turns it into the current one and stamps the start, Complete flags it and
 * Forget removes it. The functions that read numbers and times give nullopt for what is not
 * stored.
 */
#include "game/characters/missions/mission_store.h"

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "game/characters/roles/stored_numbers.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "game/core/tools/joined.h"

namespace MissionStore {

using GameDataManager::SetIntToPrefs, GameDataManager::SetStringToPrefs;

// A changed key text would leave behind what devices hold under the old one.
static std::string RequestedKey(int roleID) { return Format("requestedMissionIDWithRole_{}", roleID); }
static std::string CurrentKey(int roleID) { return Format("currentMissionIDWithRole_{}", roleID); }
static std::string CompleteKey(int roleID) { return Format("missionCompleteWithRole_{}", roleID); }
static std::string SpotKey(int roleID) { return Format("missionSpotWithRole_{}", roleID); }
static std::string BallsKey(int roleID) { return Format("lotteryBallsWithRole_{}", roleID); }
static std::string StartKey(int roleID) { return Format("startMissionTime_{}", roleID); }
static std::string EndKey(int roleID) { return Format("nextMissonTime_{}", roleID); }

static std::optional<int> IntAt(const std::string& key) {
    // Tells a stored 0 from nothing stored.
    return Preferences::Has(key) ? std::optional(Preferences::GetInt(key)) : std::nullopt;
}

static std::optional<DateTime> TimeAt(const std::string& key) {
    DateTime time;
    // Text that cannot be parsed counts as no time.
    return Dates::Parse(Preferences::GetString(key), time) ? std::optional(time) : std::nullopt;
}

static void SetTime(const std::string& key, const DateTime& time) {
    SetStringToPrefs(key, Dates::ToText(time));
}

// After the clock was set back, what has begun begins anew; else it would last until that day comes again.
static std::optional<int> SecondsSince(const std::string& key) {
    const auto time = TimeAt(key);
    if (!time) return std::nullopt;
    const DateTime now = Clock::Now();
    if (*time > now) SetTime(key, now);
    return CommonTools::GetSeconds(*time, now);
}

// ---- its life

void Request(int roleID, int missionID, int spot) {
    // Must come first, as it deletes the spot key too.
    Forget(roleID);
    SetIntToPrefs(RequestedKey(roleID), missionID);
    SetIntToPrefs(SpotKey(roleID), spot);
}

void Begin(int roleID, int missionID) {
    // The spot key stays, so Mission::Resume still finds it.
    Preferences::Delete(RequestedKey(roleID));
    SetTime(StartKey(roleID), Clock::Now());
    // Written last, so a mission that counts as begun already has its start time.
    SetIntToPrefs(CurrentKey(roleID), missionID);
}

// IsComplete asks whether the key exists, so a stored 0 would count as complete too.
void Complete(int roleID) { SetIntToPrefs(CompleteKey(roleID), 1); }

void Forget(int roleID) {
    // The start and end times stay, so SecondsSinceEnd still answers afterwards.
    for (const auto key : {RequestedKey, CurrentKey, CompleteKey, SpotKey, BallsKey})
        Preferences::Delete(key(roleID));
    Preferences::Save();
}

std::optional<int> MissionOf(int roleID) {
    return IntAt(HasBegun(roleID) ? CurrentKey(roleID) : RequestedKey(roleID));
}
bool HasBegun(int roleID) { return Preferences::Has(CurrentKey(roleID)); }
bool IsComplete(int roleID) { return Preferences::Has(CompleteKey(roleID)); }
std::optional<int> SpotOf(int roleID) { return IntAt(SpotKey(roleID)); }

// ---- its clock

std::optional<int> SecondsSinceStart(int roleID) { return SecondsSince(StartKey(roleID)); }

void GiveTime(int roleID, int seconds) {
    // Moving the start later lowers the elapsed time: begun 100 seconds ago, 30 given leave 70. A
    // start moved past the present is treated by SecondsSince as a clock set back.
    if (const auto start = TimeAt(StartKey(roleID)))
        SetTime(StartKey(roleID), Dates::AddSeconds(*start, seconds));
}

void StampEnd(int roleID) { SetTime(EndKey(roleID), Clock::Now()); }

std::optional<int> SecondsSinceEnd(int roleID) { return SecondsSince(EndKey(roleID)); }

// ---- the lottery

std::optional<std::vector<int>> BallsOf(int roleID) {
    if (!Preferences::Has(BallsKey(roleID))) return std::nullopt;
    const std::string text = Preferences::GetString(BallsKey(roleID));
    // The second argument gets as many zeros as the text has entries, so "3|5|8" asks for three
    // numbers.
    return StoredNumbers::FromText(text, std::vector<int>(Joined::Entries(text, '|').size()));
}

void SetBalls(int roleID, const std::vector<int>& balls) {
    SetStringToPrefs(BallsKey(roleID), StoredNumbers::ToText(balls));
}

}  // namespace MissionStore
