/*
 * Keeps the countdown to new pictures and the list of those that were got and not played yet. The
 * seconds left live in HomeController::curcountDown_Game1: they are restored from the preferences
 * less the time that has passed, counted down by NewPictureClock and saved on pause and on quit.
 * The list is JSON text in the preferences, read afresh by each function that needs it and written
 * back after a change.
 */
#include "game/home/new_pictures.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/files/preferences.h"
#include "game/core/dates.h"
#include "game/core/home_controller.h"
#include "game/core/json.h"
#include "game/level/my_data_source_mgr.h"

namespace NewPictures {

static int& Left() { return HomeController::curcountDown_Game1; }

void LoadCountDownWithView() {
    if (Preferences::GetInt("FirstToSetcountDownTime") == 0) {
        Left() = maxCountDown;
        Preferences::SetInt("FirstToSetcountDownTime", 1);
        return HomeController::SaveCountDownTimeWithView();
    }
    DateTime saved = Clock::Now();
    Dates::Parse(Preferences::GetString("Game1PreviousCountDownTime"),
                 saved);  // unreadable: no time has passed
    // With 60 seconds saved and 25 gone, 35 are left; with 90 gone the result is -30 and becomes
    // 0. A clock that was set back makes passed negative, and the upper limit then keeps the wait
    // from growing beyond maxCountDown.
    const int64_t passed = Dates::Seconds(Clock::Now()) - Dates::Seconds(saved);
    const int64_t left = Preferences::GetInt("Game1PreviousRemainingTime") - passed;
    Left() = static_cast<int>(std::clamp<int64_t>(left, 0, maxCountDown));
}

// ---- got and not played yet

static Json ReadList() {
    const Json list = ParseJson(Preferences::GetString("Game1GetNewPicList"));
    // Whatever isn't an array counts as an empty list, so the callers can search and append
    // without a check.
    return list.is_array() ? list : Json::array();
}
static void WriteList(const Json& list) {
    Preferences::SetString("Game1GetNewPicList", JsonText(list));
    Preferences::Save();
}
static auto Find(const Json& list, const std::string& name) {
    return std::ranges::find_if(list, [&](const Json& entry) { return TextIn(entry, "name") == name; });
}

void SaveFindingGameNewPic(const LevelPtr& level) {
    if (!level) return;
    Json list = ReadList();
    // Names aren't checked for duplicates. If a name is in the list twice, one update takes out
    // the first entry and the picture still counts as new.
    list.push_back({{"name", level->name}, {"collectionType", level->collectionType}, {"isNew", 1}});
    WriteList(list);
}

void UpdateFindingGameNewPicList(const std::string& itemName) {
    Json list = ReadList();
    const auto found = Find(list, itemName);
    if (found == list.end()) return;
    list.erase(static_cast<size_t>(found - list.begin()));
    WriteList(list);
}

bool IsShowItemNewPic(const std::string& itemName) {
    const Json list = ReadList();
    return Find(list, itemName) != list.end();
}

}  // namespace NewPictures

// One wait at a time: the former routine goes before the next one counts.
void NewPictureClock::Restart() {
    game1CountDownRoutinue.Stop();
    if (!MyDataSourceMgr::game1TopUpdateList->empty())
        game1CountDownRoutinue = StartRoutine(CountDownTimeWithView());
}

Routine NewPictureClock::CountDownTimeWithView() {
    // The due time moves on by whole seconds from the start, so delays don't add up: a wake at
    // 11.02 for a due time of 11 makes the next wait 0.98 seconds.
    for (double due = Clock::GameSeconds() + 1; HomeController::curcountDown_Game1 > 0; due += 1) {
        co_await Seconds(static_cast<float>(due - Clock::GameSeconds()));
        // Listeners get the count after the step. From 1 they hear 0, and the loop ends unless one
        // of them has set a new count.
        onSecond.Raise(--HomeController::curcountDown_Game1);
    }
}

void NewPictureClock::OnPause(bool paused) {
    if (paused) HomeController::SaveCountDownTimeWithView();
}
void NewPictureClock::OnQuit() { HomeController::SaveCountDownTimeWithView(); }
