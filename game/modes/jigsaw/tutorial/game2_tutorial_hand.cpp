/*
 * Moves the hand from one place to another, either in an endless loop or once, in which case its
 * arrival moves the tutorial on. Both kinds use the same tween, which is killed before a new one
 * starts.
 */
#include "game/modes/jigsaw/tutorial/game2_tutorial_hand.h"

#include "engine/scene/node.h"
#include "game/modes/jigsaw/game2_controller.h"
#include "game/modes/jigsaw/game2_ui_controller.h"

void Game2TutorialHand::StartMove(Vec2 start, Vec2 end, bool repeat) {
    constexpr float repeated = 1.2f, single = 2;  // seconds
    moveStartPosition = start;
    // Needs the new start already stored, because it puts the hand there.
    EndRepeatMove();
    move = MoveWorld(node, end, repeat ? repeated : single).SetEase(Ease::Linear);
    if (repeat)
        move.SetLoops(-1);
    else
        move.OnComplete([this] { EndSingleMove(); });
}

void Game2TutorialHand::EndRepeatMove() {
    move.Kill();
    node->SetWorldPosition(moveStartPosition);
}

void Game2TutorialHand::EndSingleMove() {
    move.Kill();
    if (Game2Controller::Instance->IsTutorialStep0())
        Game2UIController::Instance->EnterTutorialStep1TypeB();
    else if (Game2Controller::Instance->IsTutorialStep1())
        Game2UIController::Instance->ExitTutorialStep1TypeB();
}
