#include "game/characters/travel/panels/travel_not_ready_panel.h"

#include "engine/draw/text.h"
#include "game/characters/travel/packing/travel_ui.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/tools/screen_tools.h"

void TravelNotReadyPanel::OnFrame() {
    constexpr float asGoodAsOver = 0.5f;
    if (isLeaving) return;
    leftSecond = TravelManager::Get().waitSecond;
    countDown->SetText(SAUtil::FormatTime(leftSecond));
    if (leftSecond > asGoodAsOver) return;
    Hide();
    Panels::ShowTravelUIPanel();
}

void TravelNotReadyPanel::DirectTravel() {
    if (leftSecond <= 0 || isLeaving) return;
    SkipForVideo();
    Hide();
}

void TravelNotReadyPanel::EndWait() {
    TravelManager::Get().EndWaitNow();
    Panels::ShowTravelUIPanel();
}

void TravelNotReadyPanel::OnGone() { node->SetActive(false); }
