/*
 * Keeps the wait for the next picture and the list of unplayed ones across sessions. The seconds
 * left are shared through HomeController::curcountDown_Game1: LoadCountDownWithView works them out
 * from what was saved, NewPictureClock counts them down and has them saved on pause and quit. The
 * unplayed list has no copy in memory, so each call reads it from the preferences, and a change
 * writes it back whole.
 */
#include "game/home/lists/new_pictures.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/files/preferences.h"
#include "game/core/saves/home_keys.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/json.h"
#include "game/level/catalogue/my_data_source_mgr.h"

namespace NewPictures {

static constexpr const char* waitBegunKey = "FirstToSetcountDownTime";
static constexpr const char* unplayedKey = "Game1GetNewPicList";

static int& Left() { return HomeController::curcountDown_Game1; }

void LoadCountDownWithView() {
    // The very first start has no saved wait to reckon from, so it begins a full one and saves it
    // at once.
    if (Preferences::GetInt(waitBegunKey) == 0) {
        Left() = maxCountDown;
        Preferences::SetInt(waitBegunKey, 1);
        return HomeController::SaveCountDownTimeWithView();
    }
    DateTime saved = Clock::Now();  // if it can't be read, no time has passed
    Dates::Parse(Preferences::GetString(HomeKeys::pictureWaitSavedAt), saved);
    const int64_t passed = Dates::Seconds(Clock::Now()) - Dates::Seconds(saved);
    const int64_t left = Preferences::GetInt(HomeKeys::pictureWaitLeft) - passed;
    // With 5000 seconds saved, an hour away leaves 1400 and two hours leave 0. The upper bound
    // holds the wait to its full length if the clock was set back.
    Left() = static_cast<int>(std::clamp<int64_t>(left, 0, maxCountDown));
}

// ---- got and not played yet

static std::vector<FindingItemData> ReadList() {
    std::vector<FindingItemData> pictures;
    // Anything but a JSON array counts as an empty list.
    if (const Json list = ParseJson(Preferences::GetString(unplayedKey)); list.is_array())
        for (const Json& entry : list)
            pictures.push_back({TextIn(entry, "name"), IntOf(ValueIn(entry, "collectionType")),
                                IntOf(ValueIn(entry, "isNew"))});
    return pictures;
}

static void WriteList(const std::vector<FindingItemData>& pictures) {
    Json list = Json::array();
    // The keys must match those that ReadList looks up.
    for (const auto& [name, collectionType, isNew] : pictures)
        list.push_back({{"name", name}, {"collectionType", collectionType}, {"isNew", isNew}});
    Preferences::SetString(unplayedKey, JsonText(list));
    Preferences::Save();
}

void SaveFindingGameNewPic(const LevelPtr& level) {
    if (!level) return;
    auto pictures = ReadList();
    pictures.push_back({level->name, level->collectionType});
    WriteList(pictures);
}

void UpdateFindingGameNewPicList(const std::string& itemName) {
    auto pictures = ReadList();
    const auto found = std::ranges::find(pictures, itemName, &FindingItemData::name);
    // A picture that isn't on the list costs no write.
    if (found == pictures.end()) return;
    pictures.erase(found);
    WriteList(pictures);
}

bool IsShowItemNewPic(const std::string& itemName) {
    return std::ranges::count(ReadList(), itemName, &FindingItemData::name) > 0;
}

}  // namespace NewPictures

// One wait at a time: the former routine goes before the next one counts.
void NewPictureClock::Restart() {
    game1CountDownRoutinue.Stop();
    // With no pictures left to arrive, nothing counts down.
    if (!MyDataSourceMgr::game1TopUpdateList->empty())
        game1CountDownRoutinue = StartRoutine(CountDownTimeWithView());
}

Routine NewPictureClock::CountDownTimeWithView() {
    // `due` moves by whole seconds, so late frames don't add up: due at 11 and woken at 11.03, it
    // next waits 0.97.
    for (double due = Clock::GameSeconds() + 1; HomeController::curcountDown_Game1 > 0; due += 1) {
        co_await Seconds(static_cast<float>(due - Clock::GameSeconds()));
        int& left = HomeController::curcountDown_Game1;  // a video may have ended the wait meanwhile
        left = std::max(left - 1, 0);
        onSecond.Raise(left);
    }
}

// Time asleep counts too.
void NewPictureClock::OnPause(bool paused) {
    if (paused) return HomeController::SaveCountDownTimeWithView();
    // The wait is reckoned anew before listeners hear of it, and Restart then gives the routine a
    // new due time.
    NewPictures::LoadCountDownWithView();
    onSecond.Raise(HomeController::curcountDown_Game1);
    Restart();
}
void NewPictureClock::OnQuit() { HomeController::SaveCountDownTimeWithView(); }
