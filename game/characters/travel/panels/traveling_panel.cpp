/*
 * Shows the running trip's remaining time and a preview of what it may bring. The entries are made
 * once, on creation; after that each frame reads the manager's totalSeconds, and zero closes the
 * panel. Skipping sets that same number to zero, so both ways end in setCountDown.
 */
#include "game/characters/travel/panels/traveling_panel.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "game/characters/travel/panels/travel_reward_item.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/screen_tools.h"

// By preview id, from 1.
static constexpr const char* description[] = {
    "金币", "放大镜",      "明信片·北方", "冰淇淋", "炒酸奶", "蛋糕",   "明信片·东方", "咖啡",
    "奶酪", "明信片·南方", "明信片·西方", "薯片",   "炸鸡",   "章鱼烧", "扫描",        "特殊关卡"};

// Only to look at: the reward itself is rolled when it is taken.
static constexpr int rewards[TravelStore::previewCount][6] = {
    {16, 3, 7, 2, 1, 4},    {16, 10, 11, 15, 5, 6}, {16, 3, 2, 13, 14, 12}, {16, 7, 1, 15, 9, 8},
    {16, 10, 11, 15, 5, 6}, {16, 10, 2, 1, 15, 12}, {16, 11, 6, 7, 8, 9},   {16, 9, 12, 10, 3, 15},
    {16, 15, 11, 4, 8, 10}, {16, 1, 10, 6, 3, 9}};

void TravelingPanel::CreateRewardItems() {
    // The stored number is clamped, since it picks a row of the table.
    const int preview = std::clamp(TravelStore::getTravelingPanelReward(), 0, TravelStore::previewCount - 1);
    // Preview 0 begins with id 16, which takes description[15] and the picture travel_item16.
    for (const int id : rewards[preview])
        rewardItemPrefeb.Make(rewardItemParent)
            ->Get<TravelRewardItem>()
            ->Init(description[id - 1], Format("travel_item{}", id));
}

void TravelingPanel::setCountDown() {
    const float left = TravelManager::Get().totalSeconds;
    countDown->SetText(SAUtil::FormatTime(left));
    if (left <= 0) Hide();
}

void TravelingPanel::Skip() {
    // SkipForVideo doesn't look at isLeaving itself.
    if (!isLeaving) SkipForVideo();
}

void TravelingPanel::ShowTravelGuide() { HomeController::Instance->ShowTravelGuide(); }
void TravelingPanel::EndWait() { TravelManager::Get().EndTripNow(); }
void TravelingPanel::OnGone() { node->Destroy(); }
