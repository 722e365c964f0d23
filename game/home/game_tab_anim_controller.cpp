#include "game/home/game_tab_anim_controller.h"

#include <utility>

#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"

void GameTabAnimController::OnCreate() { block->SetActive(isCurrent); }

void GameTabAnimController::Play(bool isStart) {
    if (std::exchange(isCurrent, isStart) == isStart) return;
    block->SetActive(isStart);
    motion->Trigger(isStart ? "Rise" : "Rest");
}
