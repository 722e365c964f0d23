// What a piece does while the tutorial runs.
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/phone/phone.h"
#include "game/modes/jigsaw/game2_controller.h"
#include "game/modes/jigsaw/game2_ui_controller.h"
#include "game/modes/jigsaw/jigsaw_board.h"
#include "game/modes/jigsaw/pieces/game2_operable_texture_group.h"
#include "game/modes/jigsaw/pieces/game2_texture_group.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_step_panel.h"

// ---- the copy with which the first step is practised

void Game2TextureGroup::JudgeTutorialCopy() {
    // The panel's verdict is taken once, before the flight, and the callback below captures it by
    // value, so the ending fits the direction flown.
    constexpr float seconds = 0.2f;
    const Game2TutorialStepPanel& panel = *Game2UIController::Instance->tutorialPanel;
    const bool arrives = panel.CheckPlacedResult();
    // Only a copy on its way back returns to scale 1; one that arrives keeps the scale it has.
    if (!arrives) ScaleTo(node, 1, seconds);
    MoveWorld(node, arrives ? panel.TargetPosition() : belongedOperableTextureGroup->node->WorldPosition(),
              seconds)
        .SetEase(Ease::InSine)
        .OnComplete(
            [=, this] { arrives ? PlaceCorrectlyInTutorialStep0() : PlaceInCorrectlyInTutorialStep0(); });
}

// Runs when the flight back has ended, so the panel hears of the failed drag only once the copy is
// over its group again.
void Game2TextureGroup::PlaceInCorrectlyInTutorialStep0() {
    Game2UIController::Instance->tutorialPanel->DragCancelledInTutorialStep0();
    SetShadowState(true);
}

void Game2TextureGroup::PlaceCorrectlyInTutorialStep0() {
    // The copy only stood in for this group, the first in the controller's list, which must not be
    // empty here.
    Game2TextureGroup& real = *Game2Controller::Instance->allMaskTextureGroupList.front();
    CommonUtils::Vibrator(1);
    // The group takes its saved position before it settles, and the next step begins only after
    // both.
    real.AdjustTextureGroupPositionBySavedState();
    real.Settle();
    Game2UIController::Instance->EnterTutorialStep1TypeA();
}

// ---- the second step, in which the player tries alone

void Game2TextureGroup::BeginDragInTutorialStep1() { Game2UIController::Instance->HideHandAndBubble(); }

void Game2TextureGroup::PlacedCorrectlyInTutorialStep1() {
    Game2UIController::Instance->OpenTutorialCompletePanel();
}

// No other piece can be taken until this one is put right, or back.
void Game2TextureGroup::PlacedInCorrectlyInTutorialStep1TypeA() {
    Game2UIController::Instance->textureGroupMaskPanelGo->SetActive(true);
    ShowTheWay(true);
}

// Unlike type A, this puts up no mask and passes on that the hand need not repeat its move.
void Game2TextureGroup::PlacedInCorrectlyInTutorialStep1TypeB() { ShowTheWay(false); }

// Both types of failure end here: the bubble speaks, the nodes where the piece belongs are tinted,
// and the hand goes from the piece's present place to the centre of those nodes.
void Game2TextureGroup::ShowTheWay(bool repeat) {
    JigsawBoard& board = *Game2Controller::Instance->board;
    Game2UIController& ui = *Game2UIController::Instance;
    ui.CreatTutorialWordBubble("ID_NOVICEGUIDE_3");
    board.SetColorState(shape.rightGridNodeIndexList, CellTint::RightPlace);
    ui.MoveHand(node->WorldPosition(), board.GetGridNodesCenter(shape.rightGridNodeIndexList), repeat);
}
