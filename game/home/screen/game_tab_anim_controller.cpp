/*
 * Switches a bottom tab between its open and its resting look. Play flips the state, recolours at
 * once and starts a clip; the player's onComplete then leads from the finished clip to the idle
 * one.
 */
#include "game/home/screen/game_tab_anim_controller.h"

#include <utility>

#include "engine/draw/text.h"
#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"

static constexpr Colour chosen{0.85f, 0.25f, 0.16f}, quiet{0.6f, 0.39f, 0.25f};

void GameTabAnimController::OnCreate() {
    motion->onComplete.Add(this, &GameTabAnimController::AnimComplete);
    Wear();
}

void GameTabAnimController::Wear() {
    block->SetActive(isCurrent);
    label->SetColour(isCurrent ? chosen : quiet);
}

void GameTabAnimController::Play(bool isStart) {
    // Asking for the state the tab already has changes nothing, so a rise under way is not started
    // again.
    if (std::exchange(isCurrent, isStart) == isStart) return;
    Wear();
    if (isStart)
        DoAction();
    else
        DoCloseAction();
}

void GameTabAnimController::DoGrayIdle() { motion->Play("1"); }
void GameTabAnimController::DoAction() { motion->Play("2"); }
void GameTabAnimController::DoIdle() { motion->Play("4"); }
void GameTabAnimController::DoCloseAction() {
    motion->Stop();
    DoGrayIdle();
}

void GameTabAnimController::AnimComplete(const std::string& clip) {
    // A rise that completes after the tab was closed must not end in the chosen idle.
    if (clip == "2" && isCurrent) DoIdle();
    if (clip == "3") DoGrayIdle();
}
