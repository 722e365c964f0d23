/*
 * Stores which level the player may play next and tells the task service about the stars. Record
 * works out the following number, lets the running mode choose the preference key for it, and then
 * reports through TellTasks. Story levels count by the item's level, all others by its sequence.
 * Outside a level mode nothing happens.
 */
#include "game/level/play/next_playable_level.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/prefs_key.h"
#include "game/level/play/level_report.h"
#include "game/platform/reports/adjust_log.h"
#include "game/platform/reports/vlr_data_mgr.h"

namespace NextPlayableLevel {

static void Keep(const char* key, int level) {
    Preferences::SetInt(key, level);
    Preferences::Save();
    Log::Write(Format("{} {}", key, level));
}

static void RecordStory(int next) {
    const bool firstStage = Board().curItemData->stage == 1;
    // Set once, when a new user gets past the first level of stage 1. It comes before Keep, which
    // saves the preferences.
    if (firstStage && Board().newUser && next == 2 && Preferences::GetInt("story1") == 0)
        Preferences::SetInt("story1", 1);
    Keep(firstStage ? PrefsKey::storyLevelReached : PrefsKey::laterStoryLevelReached, next);
    if (Board().newUser) AdjustLog::storyGameReport();
}

static void RecordFindItems(int next) {
    if (Board().isSpecialLevel) return;
    if (Board().isGuoQingLevel) return Keep(Game6PrefsKey::currentLocalLevelKey, next);
    AdjustLog::LevelReport(Board().curItemData->sequence);
    // The last level has no successor to store: with allGame1Level at 100, sequence 98 stores 99,
    // while sequence 99 stores nothing. AdjustLog has been told by then in both cases.
    if (next >= Board().allGame1Level || Board().gameType != GameType::Normal) return;
    Keep("Game1CurrentLocalLevel", next);
    if (next >= Board().currenPlayMaxLevel && !Board().ActivityMode) Board().currenPlayMaxLevel = next;
}

// The service for tasks counts levels that were handed out from the start again.
static void TellTasks(const std::string& mode, int stars) {
    const JigSawItemData& level = *Board().curItemData;
    if (mode == "g4" || Board().storyMode)
        return VlrDataMgr::LevelGetStarTask(level.name, level.level, stars, "4");
    if (mode == "g1" && Board().isGuoQingLevel) return;
    // With allGame1Level at 100, sequence 105 is reported as level 5. Special levels keep their
    // number.
    const bool handedOut = mode == "g1" && !Board().isSpecialLevel && level.sequence >= Board().allGame1Level;
    VlrDataMgr::LevelGetStarTask(level.name, level.sequence - (handedOut ? Board().allGame1Level : 0), stars,
                                 mode.substr(1));
}

void Record(int stars) {
    const std::string mode = LevelReport::ModeTag();
    if (mode.empty()) return;
    const int next = Board().curItemData->sequence + 1;
    const int nextInStory = Board().curItemData->level + 1;
    // The order matters: storyMode is asked only after "g4" and "g1", so there it stands for a
    // picture chapter, which advances the story instead of its picture mode.
    if (mode == "g4")
        RecordStory(nextInStory);
    else if (mode == "g1")
        RecordFindItems(next);
    else if (Board().storyMode)
        Keep(PrefsKey::storyLevelReached, nextInStory);
    else
        Keep(mode == "g2" ? "Game2CurrentLocalLevel" : "Game3CurrentLocalLevel", next);
    TellTasks(mode, stars);
}

}  // namespace NextPlayableLevel
