/*
 * Keeps the goals in order of stars and picks the first one beyond a remembered star count.
 * NextGoal takes the first match, so goals added later need SequenceUnlockList again.
 */
#include "game/core/board/finish_unlock_manager.h"

#include <algorithm>

#include "engine/core/log.h"
#include "game/core/board/scene_path.h"

NeedUnlockItemInfo FinishUnlockManager::CreatUnlockInfo(int star, const std::string& name,
                                                        UnlockItemType type, const std::string& itemName,
                                                        const std::string& room, int gardenLevel) {
    return {star, room, name, itemName, gardenLevel, type};
}

void FinishUnlockManager::SequenceUnlockList() {
    std::stable_sort(UnlockItemList.begin(), UnlockItemList.end(),
                     [](const auto& a, const auto& b) { return a.star < b.star; });
    starsSeen = ScenePath::Instance->allStarCount;
    Log::Write("");
}

const NeedUnlockItemInfo* FinishUnlockManager::NextGoal() {
    // Compares with `starsSeen`, not the live total: sorted at 14 stars, a goal of 15 stays next
    // even at 16.
    const auto next =
        std::ranges::find_if(UnlockItemList, [](const auto& goal) { return goal.star > starsSeen; });
    return next == UnlockItemList.end() || next->star >= nothingMore ? nullptr : &*next;
}
