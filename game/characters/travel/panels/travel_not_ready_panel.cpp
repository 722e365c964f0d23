/*
 * Shows the rest that remains before the next trip, read from the manager on each frame, and opens
 * the preparation screen when it runs out or is skipped.
 */
#include "game/characters/travel/panels/travel_not_ready_panel.h"

#include "engine/draw/text.h"
#include "game/characters/travel/packing/travel_ui.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/tools/screen_tools.h"

void TravelNotReadyPanel::OnFrame() {
    const float wait = TravelManager::Get().waitSecond;
    // Once leaving, the screen below isn't opened a second time.
    if (!isLeaving) setCountDown(SAUtil::FormatTime(wait), wait);
}

void TravelNotReadyPanel::setCountDown(const std::string& time, float seconds) {
    constexpr float asGoodAsOver = 0.5f;
    countDown->SetText(time);
    leftSecond = seconds;
    if (leftSecond > asGoodAsOver) return;
    Hide();
    Panels::ShowTravelUIPanel();
}

void TravelNotReadyPanel::DirectTravel() {
    if (leftSecond <= 0 || isLeaving) return;
    // Before Hide, so that the video no longer counts as passed over.
    SkipForVideo();
    Hide();
}

void TravelNotReadyPanel::EndWait() {
    TravelManager::Get().EndWaitNow();
    Panels::ShowTravelUIPanel();
}

void TravelNotReadyPanel::OnGone() { node->SetActive(false); }
