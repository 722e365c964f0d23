/*
 * Turns the stars of a finished level into lasting progress. Earn compares them with the best so
 * far, keeps the new best, and passes on only what was gained, so a replay with the same result
 * brings nothing. Two lists can be involved: one counts the level as finished, and another may
 * keep its best, as for festivals.
 */
#include "game/level/play/star_gain.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/operation_log.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/new_item_window.h"
#include "game/level/catalogue/level_modes.h"
#include "game/level/play/level_report.h"
#include "game/platform/reports/tga_event.h"

namespace StarGain {

namespace {

constexpr int allStars = 3;

// Ties a list to its counter on the board and to the function that saves it, so that one loop
// serves them all.
struct FinishCount {
    int list;
    int ScenePath::* count;
    void (*save)();
};
constexpr FinishCount finishCounts[] = {
    {ListNumber::findItems, &ScenePath::game1FinishCount, GameDataManager::setGame1FinishCount},
    {ListNumber::jigsaw, &ScenePath::game2FinishCount, GameDataManager::setGame2FinishCount},
    {ListNumber::difference, &ScenePath::game3FinishCount, GameDataManager::setGame3FinishCount},
    {ListNumber::story, &ScenePath::game4FinishCount, GameDataManager::setGame4FinishCount},
    {ListNumber::clues, &ScenePath::game9FinishCount, GameDataManager::setGame9FinishCount},
};

// The list that counts the level: a chapter's pictures are the story's.
const LevelMode& CountedIn() {
    return Board().storyMode ? *LevelModes::OfList(ListNumber::story) : *LevelModes::InPlay();
}

// The list that keeps its best: festivals have stars of their own.
const LevelMode& KeptIn() {
    const bool festive = Board().newNewYearMode || Board().newWuYiMode;
    return festive ? *LevelModes::OfList(ListNumber::festival) : CountedIn();
}

void CountInChapter(int stage) {
    std::vector<int>& chapters = Board().storyStageFinishCount;
    // Stages count from 1, so stage 1 is slot 0. A stage outside the vector is left uncounted.
    if (stage < 1 || stage > std::ssize(chapters)) return;
    const int finished = ++chapters[static_cast<size_t>(stage - 1)];
    TGAEvent::TrackUserUpdateProperty(Format("chapter{}_complete_level", stage), finished);
}

void CountAsFinished(int list) {
    for (const FinishCount& finished : finishCounts) {
        if (finished.list != list) continue;
        (Board().*finished.count)++;
        // Nothing is handed to save, so the counter on the board has to be raised before it.
        finished.save();
    }
    if (list == ListNumber::story) CountInChapter(Board().curItemData->stage);
}

// Support looks for these words.
void NoteTotal() {
    // This asks for the mode in play, not for the list that counts the level, so a story alone
    // doesn't decide the word.
    const int scene = LevelModes::InPlay()->list;
    const bool isPicture = scene == ListNumber::jigsaw || scene == ListNumber::difference;
    const std::string line =
        Format("{}==>ScenePath.Instance.allStarCount==>{}",
               isPicture ? "RefreshTemplateStarNum" : "CheckStars", Board().allStarCount);
    Log::Write(line);
    CommonData::Logtest(line);
}

void RaiseTotal(int stars, int best) {
    const int list = CountedIn().list;
    // A best of 0 means that the level never earned a star, so this is its first finish. Going
    // from 1 star to 3 later adds 2 to the total but doesn't count the level again.
    if (best == 0) CountAsFinished(list);
    Board().allStarCount += stars - best;
    NoteTotal();
    GameDataManager::SetAllStarCount();
    if (list == ListNumber::story) TGAEvent::TrackUserUpdateProperty("total_star", Board().allStarCount);
}

void GiveSnowmen() {
    if (Board().curActivityLevelData)
        GameDataManager::addSnowManCount(Board().curActivityLevelData->snowManCount);
}

// The new-item window shows with the result what the total has opened.
void NoteUnlocks() {
    if (NewItemWindow::Instance) NewItemWindow::Instance->UnlockItem(UnlockWay::stars, true);
}

}  // namespace

int ForFinds(int found, int all) {
    // Without this check 0 of 0 would pass as everything found and earn three stars.
    if (all <= 0) return 0;
    // Multiplying instead of dividing avoids rounding: of 7 things, 4 earn one star (8 >= 7), 5
    // still one (25 < 28), and 6 two (30 >= 28).
    return found >= all ? 3 : found * 5 >= all * 4 ? 2 : found * 2 >= all ? 1 : 0;
}

int Best(const std::string& level) { return KeptIn().BestStars(level); }

int Earn(const std::string& level, int stars) {
    // Read before KeepBest replaces it, because the gain is measured against the old best.
    const int best = Best(level);
    if (stars <= best) return best;
    KeptIn().KeepBest(level, stars);
    if (!Board().ActivityMode) {
        RaiseTotal(stars, best);
        NoteUnlocks();
    } else if (stars == allStars) {
        // The old best was below three here, so repeating a full result gives no more snowmen.
        GiveSnowmen();
    }
    if (!LevelReport::ModeTag().empty()) LevelReport::Complete(stars);
    return stars;
}

}  // namespace StarGain
