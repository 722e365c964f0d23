/*
 * Switches a tab of the bottom bar between its chosen and its quiet look and starts the matching
 * motion.
 */
#include "game/home/game_tab_anim_controller.h"

#include <utility>

#include "engine/draw/text.h"
#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"

static constexpr Colour chosen{0.85f, 0.25f, 0.16f}, quiet{0.6f, 0.39f, 0.25f};

void GameTabAnimController::Wear() {
    block->SetActive(isCurrent);
    label->SetColour(isCurrent ? chosen : quiet);
}

void GameTabAnimController::Play(bool isStart) {
    // Asking for the present state again does nothing, so the motion isn't set off twice.
    if (std::exchange(isCurrent, isStart) == isStart) return;
    Wear();
    motion->Trigger(isStart ? "Rise" : "Rest");
}
