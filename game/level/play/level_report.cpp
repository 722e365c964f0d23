/*
 * Turns the state of the running level into analytics events. Most reports go through Describe,
 * which gathers template, stars, mode and time from the Board, the level in play and a running
 * story level; the caller then corrects fields or adds props and picks the event name, usually the
 * mode tag plus a suffix. Pictures played as a story chapter are reported as "g4", although their
 * scene is "g2" or "g3". Describe reads Board().curItemData without a check, so an item must be
 * set before an event is built.
 */
#include "game/level/play/level_report.h"

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"
#include "game/level/catalogue/level_modes.h"
#include "game/level/play/story_level_in_play.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/reports/vlr_data_mgr.h"

namespace LevelReport {

std::string ModeTag() {
    const LevelMode* mode = LevelModes::InPlay();
    return mode ? mode->tag : "";
}

// Where the number comes from depends on the mode's list: clues give 0, find-items levels ask the
// level in play, and the others look up their record by template name. Without a mode, or without
// a level in play for find-items, it is 0.
int BestStars() {
    const LevelMode* mode = LevelModes::InPlay();
    if (!mode || mode->list == ListNumber::clues) return 0;
    if (mode->list != ListNumber::findItems) return mode->BestStars(Board().templateName);
    return LevelInPlay::Instance ? LevelInPlay::Instance->CheckStars() : 0;
}

// Reads the level's comma-separated findedItems in order, so "1,0,1" becomes {1, 0, 1}. Without a
// level in play the list is empty.
std::vector<int> FoundFlags() {
    std::vector<int> flags;
    if (LevelInPlay::Instance)
        for (const std::string& item : Joined::Entries(LevelInPlay::Instance->findedItems, ','))
            flags.push_back(CFunc::ObjToInt32(item));
    return flags;
}

// A story's chapter may be a jigsaw, or two pictures to compare.
static bool IsStoryPicture() { return Board().storyMode && (ModeTag() == "g2" || ModeTag() == "g3"); }

// What all events of the running level share. Picture modes know a timed variant, the story doesn't.
static TGAEvent::ModelEvent Describe(int stars) {
    TGAEvent::ModelEvent event;
    event.templateType = Board().curItemData->isLocalTemp;
    event.templateId = Board().templateName;
    event.templateStarNum = stars;
    event.templateLevelIndex = Board().curItemData->sequence;
    // Each game mode other than Normal counts as timed here. A timed "g2" level is sent as "time",
    // a "g4" level as "normal" whatever the mode.
    const bool timed = GameDataManager::currentGameMode != GameDataManager::GameMode::Normal;
    event.gamemode = timed && ModeTag() != "g4" ? "time" : "normal";
    event.findedItems = FoundFlags();
    // startTime must come from the same unscaled clock, or the difference means nothing. With no
    // level in play the duration keeps its default.
    if (const auto level = LevelInPlay::Instance)
        event.duration = static_cast<float>(Clock::UnscaledSeconds()) - level->startTime;
    if (const auto story = StoryLevelInPlay::Running()) {
        event.mode_name = story->getGameModeName();
        event.rebornTime = story->rebornTime;
        event.remaindertime = story->getLeftTime();
        for (size_t i = 0; i < story->leftItem.size(); i++)
            if (story->leftItem[i] == "0") event.left_items = Format("_{},", i + 1);
    }
    return event;
}

// The counters are kept per template on the Board. Only Complete and TimeOver send them.
static void AddProps(TGAEvent::ModelEvent& event) {
    event.obtainedPropNum = Board().obtainedSeekPropNumPerTemplate;
    event.consumedPropNum = Board().consumedSeekPropNumPerTemplate;
}

void Start(int stars) {
    // A story chapter in a "g2" scene goes out as "g4_start_editor", the same picture outside the
    // story as "g2_start_editor".
    TGAEvent::TrackModelEvent((IsStoryPicture() ? "g4" : ModeTag()) + "_start_editor", Describe(stars));
    TGAEvent::TrackUserCumulativeProperty("open_template", 1);
}

void MagnifierUsed(const std::string& game, const std::string& templateType, int stars) {
    const JigSawItemData& level = *Board().curItemData;
    // The mode goes without its letter, "g3" as "3". substr(1) throws on an empty tag, so a level
    // mode must be running.
    VlrDataMgr::UserPropEvent(level.name, ModeTag().substr(1), "magnifier");
    TGAEvent::TrackUsePropEvent(game, templateType, Board().templateName, stars, level.sequence, "");
}

void Continue() {
    const std::string mode = ModeTag();
    if (mode.empty()) return;
    if (IsStoryPicture()) {
        // The stars come from the story's own record of this template, not from the record of the
        // picture mode, and the timed variant is overruled because the event belongs to the story.
        TGAEvent::ModelEvent event = Describe(Game4DataManager::GetTemplateMaxStarNum(Board().templateName));
        event.gamemode = "normal";
        return TGAEvent::TrackModelEvent("g4_continue", event);
    }
    // The festive name replaces the whole event name, mode included, and only for "g1" and "g4".
    // Picture modes keep their own name even while newNewYearMode is set.
    const bool festive = Board().newNewYearMode && (mode == "g1" || mode == "g4");
    const int stars =
        mode == "g4" && LevelInPlay::Instance ? LevelInPlay::Instance->CheckStars() : BestStars();
    TGAEvent::TrackModelEvent(festive ? "newyear_continue" : mode + "_continue", Describe(stars));
}

void BackToMenu() {
    const std::string mode = ModeTag();
    if (mode.empty()) return;
    TGAEvent::ModelEvent event = Describe(BestStars());
    if (mode == "g1") {  // analytics asks neither of find-items levels
        event.gamemode = "normal";
        event.duration = 0;
    }
    TGAEvent::TrackModelEvent(mode + "_back_menu", event);
}

// Sends the first completion of a template and remembers it in the preferences under the
// template's name. The flag is read before anything is sent and set at the very end. A later
// completion sends at most "g4_complete_again", and that only from a "g4" scene with at least one
// star.
void Complete(int starCount) {
    const std::string key = PrefsKey::templateCompletedStateKey + Board().templateName;
    const bool done = GameDataManager::GetBoolFromPrefs(key, false);
    const std::string scene = ModeTag();
    const std::string mode = IsStoryPicture() ? "g4" : scene;

    TGAEvent::ModelEvent event = Describe(starCount);
    AddProps(event);
    if (scene == "g1") event.obtainedClockNum = Board().currentCollectionFlag;
    if (done) {
        if (scene == "g4" && starCount >= 1) TGAEvent::TrackModelEvent("g4_complete_again", event);
        return;
    }
    // The star condition looks at the scene, not at the reported mode, so a story picture is sent
    // even with 0 stars.
    if (!mode.empty() && (scene != "g4" || starCount >= 1)) {
        TGAEvent::TrackModelEvent(mode + "_complete", event);
        TGAEvent::TrackUserCumulativeProperty(
            mode == "g4" ? "g4_complete_times" : mode + "_complete_template", 1);
        // A "g2" story chapter counts twice: as "g4_complete_times" for the story and here as a
        // completed "g2" template.
        if (scene == "g2" && mode == "g4") TGAEvent::TrackUserCumulativeProperty("g2_complete_template", 1);
    }
    GameDataManager::SetBoolToPrefs(key, true);
}

void ReviveOffered() { TGAEvent::TrackModelEvent("g4_timemode_reborn_show", Describe(0)); }
void TimeOver() {
    TGAEvent::ModelEvent event = Describe(0);
    AddProps(event);
    TGAEvent::TrackModelEvent("g4_timemode_fail_show", event);
}
void TryAgain() { TGAEvent::TrackModelEvent("g4_timemode_fail_again", Describe(BestStars())); }

// Fills in only template, stars and sequence instead of calling Describe, so game mode, duration,
// found items and the story's fields keep their defaults.
void PropAfterFailure() {
    TGAEvent::ModelEvent event;
    event.templateType = Board().curItemData->isLocalTemp;
    event.templateId = Board().templateName;
    event.templateStarNum = BestStars();
    event.templateLevelIndex = Board().curItemData->sequence;
    TGAEvent::TrackModelEvent("g4_timemode_fail_prop", event);
}

}  // namespace LevelReport
