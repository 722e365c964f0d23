#include "game/level/play/star_gain.h"

#include "engine/core/format.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/operation_log.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/new_item_window.h"
#include "game/platform/reports/tga_event.h"

namespace StarGain {

namespace {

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

void CountInChapter(int stage) {
    std::vector<int>& chapters = Board().storyStageFinishCount;
    if (stage < 1 || stage > std::ssize(chapters)) return;
    const int finished = ++chapters[static_cast<size_t>(stage - 1)];
    TGAEvent::TrackUserUpdateProperty(Format("chapter{}_complete_level", stage), finished);
}

void CountAsFinished(int list) {
    for (const FinishCount& finished : finishCounts) {
        if (finished.list != list) continue;
        (Board().*finished.count)++;
        finished.save();
    }
    if (list == ListNumber::story) CountInChapter(Board().curItemData->stage);
}

}  // namespace

int ForFinds(int found, int all) {
    if (all <= 0) return 0;
    return found >= all ? 3 : found * 5 >= all * 4 ? 2 : found * 2 >= all ? 1 : 0;
}

void Pay(int list, int stars, int best, std::string_view step) {
    if (stars <= best) return;
    if (best == 0) CountAsFinished(list);
    Board().allStarCount += stars - best;
    if (!step.empty())
        CommonData::Logtest(Format("{}==>ScenePath.Instance.allStarCount==>{}", step, Board().allStarCount));
    GameDataManager::SetAllStarCount();
}

void CheckUnlocks() {
    if (NewItemWindow::Instance) NewItemWindow::Instance->UnlockItem(UnlockWay::stars, true);
}

}  // namespace StarGain
