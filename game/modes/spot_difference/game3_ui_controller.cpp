/*
 * Places and drives what surrounds the pictures: the progress bar in the gap between two marker
 * nodes, and the onlooker's motions. Counting is done elsewhere; the numbers are only passed on to
 * TemplateProgress. The tutorial reaches this object through Instance to put its words where the
 * bar stands.
 */
#include "game/modes/spot_difference/game3_ui_controller.h"

#include <algorithm>

#include "engine/motion/skeleton.h"
#include "game/core/board/numberings.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/first_instance.h"
#include "game/modes/spot_difference/template_progress.h"

Game3UIController::Game3UIController()
    : PictureLevelUI(ListNumber::difference, Game3PrefsKey::templatePerfectCompletedStateKey) {}

void Game3UIController::OnCreate() { FirstWins(Instance, this); }

// On a long phone there is room for a larger one.
void Game3UIController::SetTemplateProgressBarPosition() {
    // The scale is the room over 5, held between 1 and 1.15: a gap of 5.5 gives 1.1, a gap of 6
    // stops at 1.15, and a gap of 4 still gives 1.
    constexpr float usualRoom = 5, largest = 1.15f;  // world units; as wide as the screen
    templateProgressBar->node->SetWorldPosition(
        (topPointTF->WorldPosition() + bottomPointTF->WorldPosition()) / 2);
    const float room = topPointTF->WorldPosition().y - bottomPointTF->WorldPosition().y;
    templateProgressBar->node->SetScale(std::clamp(room / usualRoom, 1.f, largest));
}

Vec2 Game3UIController::ProgressPlace() const { return templateProgressBar->node->WorldPosition(); }

void Game3UIController::DisplayTemplateProgress(int finishedNum, int totalNum) {
    templateProgressBar->DisplayProgress(finishedNum, totalNum);
}

void Game3UIController::Cheer() {
    // The glad motion plays once; the idle one is queued behind it and loops, so the onlooker
    // doesn't stand still afterwards.
    onlooker->Play("gaoxing", false);
    onlooker->Queue("daiji", true);
}
