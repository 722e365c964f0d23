/*
 * Lays a cover of darkness over the picture and takes it away while a candle burns. lightLeft is
 * the only state: HideDark fills it and OnFrame runs it down.
 */
#include "game/modes/find_items/variants/dark_rules.h"

#include "engine/core/clock.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/platform/adverts/ads_state_manager.h"

static constexpr float candleSeconds = 15;

void DarkRules::OnZoomedIn() {
    searchLight = darkness.Make(Level().pivot->node);
    searchLight->SetSize(Level().pivot->MapSize());
    searchLight->SetActive(!IsLit());
}

bool DarkRules::HideDark() {
    // No second candle is lit while one burns; the caller learns it from the false.
    if (IsLit()) return false;
    lightLeft = candleSeconds;
    if (searchLight) searchLight->SetActive(false);
    return true;
}

// It doesn't burn down behind a video.
void DarkRules::OnFrame() {
    if (!IsLit() || ADSStateManager::IsAdvertOpen()) return;
    lightLeft -= Clock::FrameTime();
    // Reached in the one frame in which the candle runs out, as the check above returns in later
    // ones.
    if (!IsLit() && searchLight) searchLight->SetActive(true);
}
