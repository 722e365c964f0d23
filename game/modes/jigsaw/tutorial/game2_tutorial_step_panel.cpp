/*
 * Shows the first step of the tutorial in one of two ways: with a copy of the first piece to
 * practise on, or with the real piece. EnterTutorialStep0 sets up the panel and starts a routine
 * that makes the indicator, the piece and the bubble, and later calls the hand. The drag methods
 * and the check of the place use what that routine has made, so they may run only after it.
 */
#include "game/modes/jigsaw/tutorial/game2_tutorial_step_panel.h"

#include "engine/draw/image.h"
#include "engine/motion/clip_player.h"
#include "game/modes/jigsaw/game2_controller.h"
#include "game/modes/jigsaw/game2_ui_controller.h"
#include "game/modes/jigsaw/jigsaw_board.h"
#include "game/modes/jigsaw/pieces/game2_operable_texture_group.h"
#include "game/modes/jigsaw/pieces/game2_texture_group.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_right_position_indicator.h"

static constexpr Vec2 insideFrame{1.9f, 1.1f};  // world units
static constexpr float untilHand = 0.7f;

void Game2TutorialStepPanel::EnterTutorialStep0() {
    const bool withCopy = Game2DataManager::IsUserTypeA();
    // Without a copy the image must neither show nor stop touches.
    selfImage->SetCatchesTouches(withCopy);
    selfImage->node->SetActive(withCopy);
    skip->SetWorldPosition(Game2Controller::Instance->board->node->WorldCorners()[2] - insideFrame);
    if (withCopy) selfAnim->Play("Dim");
    StartRoutine(ShowStep0(withCopy));
}

Routine Game2TutorialStepPanel::ShowStep0(bool withCopy) {
    co_await EndOfFrame();  // the tray has lined its slots up
    targetTutorialRightPositionIndicator = Template("Prefab/TutorialRightPositionIndicator")
                                               .Make(middleArea)
                                               ->Get<Game2TutorialRightPositionIndicator>();
    // Init moves the indicator to its place, which TargetPosition reads from here on.
    targetTutorialRightPositionIndicator->Init();

    const auto first =
        Game2Controller::Instance->allMaskTextureGroupList.front()->belongedOperableTextureGroup;
    targetOperableTextureGroup = withCopy ? CopyOf(*first) : first;
    // Read from the real slot in both cases and kept, so the hand can start there again after a
    // cancelled drag.
    targetOperableTextureGroupOriginalPosition = first->node->WorldPosition();
    tutorialWordBubble0Go = Template("Prefab/TutorialWordBubble0").Make(middleArea);
    tutorialWordBubble0Go->SetWorldPosition(TargetPosition());

    co_await Seconds(untilHand);
    // The step may have changed during the wait; then the hand must not come any more.
    if (!Game2Controller::Instance->IsTutorialStep0()) co_return;
    Game2UIController::Instance->MoveHand(targetOperableTextureGroupOriginalPosition, TargetPosition(),
                                          withCopy);
    maskPanelGo->SetActive(false);
}

Ref<Game2OperableTextureGroup> Game2TutorialStepPanel::CopyOf(const Game2OperableTextureGroup& slot) const {
    const Game2TextureGroup& real = *slot.selfMaskTextureGroup;
    // Make puts the copy into a slot of its own under `middleArea`. That slot, not the piece, is
    // therefore moved over the real one and returned.
    const auto copy = Game2TextureGroup::Make(real.textureGroupIndex, real.shape,
                                              Game2Controller::Instance->bg->GetTexture(), middleArea);
    copy->tutorialControlledState = true;
    copy->belongedOperableTextureGroup->node->SetWorldPosition(slot.node->WorldPosition());
    return copy->belongedOperableTextureGroup;
}

Vec2 Game2TutorialStepPanel::TargetPosition() const {
    return targetTutorialRightPositionIndicator->node->WorldPosition();
}

bool Game2TutorialStepPanel::CheckPlacedResult() const {
    const Vec2 way =
        targetOperableTextureGroup->selfMaskTextureGroup->node->WorldPosition() - TargetPosition();
    // The distance is measured straight, not by row and column: 0.8 cells off both ways is about
    // 1.13 and fails, while exactly one cell passes.
    return way.Length() <= Game2Controller::Instance->board->originalTextureUnitWorldSize();
}

void Game2TutorialStepPanel::DragBeginInTutorialStep0() {
    tutorialWordBubble0Go->SetActive(false);
    Game2UIController::Instance->HideHandAndBubble();
}

// Undoes DragBeginInTutorialStep0: the bubble returns and the hand sets out again from the first
// place.
void Game2TutorialStepPanel::DragCancelledInTutorialStep0() {
    tutorialWordBubble0Go->SetActive(true);
    Game2UIController::Instance->MoveHand(targetOperableTextureGroupOriginalPosition, TargetPosition(), true);
}

void Game2TutorialStepPanel::OnSkipButtonClick() {
    Game2UIController::Instance->EndTutorial();
    node->Destroy();
}
