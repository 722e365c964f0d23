/*
 * Carries a piece through its drag, from the first move to its place on the board or back to its
 * slot. Over the board, the nearest free cells are highlighted, and the drop takes the highlighted
 * ones. They are reserved at once and written again with the result when the piece has settled. A
 * right piece can't be grabbed any more and is reported to the level; a wrong one is tinted, and
 * lifting it frees its cells first. The magnifier's flight ends in the same steps.
 */
#include "game/modes/jigsaw/pieces/game2_texture_group.h"

#include <cmath>

#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/phone/phone.h"
#include "game/modes/jigsaw/game2_controller.h"
#include "game/modes/jigsaw/game2_original_texture_unit.h"
#include "game/modes/jigsaw/game2_ui_controller.h"
#include "game/modes/jigsaw/jigsaw_board.h"
#include "game/modes/jigsaw/jigsaw_tray.h"
#include "game/modes/jigsaw/pieces/game2_operable_texture_group.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_step_panel.h"

using Game2DataManager::IsUserTypeA;
using Game2DataManager::IsUserTypeB;

namespace {

constexpr float steepestScroll = 0.25f;  // a finger that rises less than this for its way scrolls the tray
constexpr float aboveFinger = 0.25f;     // cells between the finger and the piece's lower edge
// Seconds.
constexpr float growing = 0.1f, placeMoveDuration = 0.15f, settling = 0.1f, returning = 0.3f, dragLock = 0.4f;
constexpr float beforeFlight = 0.2f, flight = 0.5f, untilPropEnds = 0.6f;

Game2Controller& Level() { return *Game2Controller::Instance; }
Game2UIController& UI() { return *Game2UIController::Instance; }
JigsawBoard& TheBoard() { return *Level().board; }
JigsawTray& Tray() { return *Level().tray; }

float ScaleOnBoard() { return TheBoard().originalTextureUnitSize / Game2DataManager::maskTextureUnitSize; }
bool IsGuidedStep() { return Level().IsTutorialStep1() && IsUserTypeA(); }

}  // namespace

// ---- in the hand

// Its first move decides for the whole gesture whether it takes the piece or scrolls the tray.
bool Game2TextureGroup::OnDragStart(const Pointer& pointer) {
    if (!dragEnable) return false;
    const float height = static_cast<float>(shape.GetVerticalSize());
    // Lifts the piece's middle above the finger by half its height and a quarter cell. A piece two
    // rows high is held 1.25 cells higher.
    dragOriginalOffset = {0, (height / 2 + aboveFinger) * TheBoard().originalTextureUnitWorldSize()};
    const Vec2 way = pointer.position - pointer.start;
    // A way of 40 across and 8 up scrolls, since 8 is not above 10; with 12 up the piece is taken.
    // One that has left its slot never scrolls the tray.
    isHorizontalDrag = std::abs(way.y) <= steepestScroll * std::abs(way.x) && !detachedState;

    // While this state holds no piece can be lifted, but a sideways move still scrolls the tray.
    if (Level().propUsingState) return isHorizontalDrag && Tray().OnDragStart(pointer);
    if (tutorialControlledState) {
        UI().tutorialPanel->DragBeginInTutorialStep0();
        isHorizontalDrag = false;
        EnterDragMoveState();
        return true;
    }
    if (IsGuidedStep()) BeginDragInTutorialStep1();
    // Called before the choice below, so scrolling the tray counts as the player's action too.
    UI().EndHandsSingleMove();
    if (isHorizontalDrag) return Tray().OnDragStart(pointer);
    detachedState ? LiftFromBoard() : LiftFromTray();
    return true;
}

void Game2TextureGroup::LiftFromTray() {
    Tray().Stop();
    Detach();
    EnterDragMoveState();
}

// Its slot comes into view, in case the player wants to put it back.
void Game2TextureGroup::LiftFromBoard() {
    ClearHighlight();  // its own place may have become free
    Tray().AdjustScrollViewContentPosition(*belongedOperableTextureGroup->node);
    // Its cells must be free before the search for a landing place starts, or the piece would
    // block itself.
    Vacate();
    EnterDragMoveState();
}

void Game2TextureGroup::Detach() {
    node->SetParent(TheBoard().node);
    detachedState = true;
    SetShadowState(false);
}

void Game2TextureGroup::EnterDragMoveState() {
    dragMoveState = true;
    SetShadowState(false);
    SetLifted(true);
    ScaleTo(node, ScaleOnBoard(), growing).SetEase(Ease::OutSine);
    AudioManager::PlayBtnSound();
}

void Game2TextureGroup::OnDrag(const Pointer& pointer) {
    if (isHorizontalDrag) return Tray().OnDrag(pointer);
    if (!dragMoveState) return;
    // Turns the pointer's canvas units into world units, 100 to one: a pointer at {300, 500} is at
    // {3, 5}. The calls of FromCanvas go the other way with the same factor.
    node->SetWorldPosition(pointer.position / 100 + dragOriginalOffset);
    if (tutorialControlledState) return;
    HasLeftTheBoard() ? ClearHighlight() : UpdateHighlightGridNodePerFrame();
}

bool Game2TextureGroup::HasLeftTheBoard() const {
    // In the guided step a piece below the board does not count as gone, so the drop still takes
    // the highlighted cells.
    return !IsGuidedStep() && TheBoard().IsBelow(node->WorldPosition());
}

void Game2TextureGroup::UpdateHighlightGridNodePerFrame() {
    const Cell nearest = TheBoard().GetNeareatGridNodeIndex(shape, node->WorldPosition());
    // The board is searched only when the nearest anchor changes. ClearHighlight forgets that
    // anchor, which makes the next move search again even at the same spot.
    if (nearest == lastNearestGridNodeIndex) return;
    ClearHighlight();
    lastNearestGridNodeIndex = nearest;
    // Without a free anchor this is noCell, and the drop then cancels.
    currentHighlightGridNodeIndex = TheBoard().GetNearestPlaceableGridNodeIndex(shape, nearest);
    TheBoard().SetColorState(shape.CellsAt(currentHighlightGridNodeIndex), CellTint::Landing);
}

void Game2TextureGroup::ClearHighlight() {
    TheBoard().SetColorState(shape.CellsAt(currentHighlightGridNodeIndex), CellTint::Rest);
    lastNearestGridNodeIndex = currentHighlightGridNodeIndex = noCell;
}

void Game2TextureGroup::OnDragEnd(const Pointer& pointer) {
    if (isHorizontalDrag) return Tray().OnDragEnd(pointer);
    if (!dragMoveState) return;
    AudioManager::PlayBtnSound();
    ExitDragMoveState();
}

void Game2TextureGroup::ExitDragMoveState() {
    dragMoveState = dragEnable = false;
    dragMoveTimer = 0;
    // The lock of 0.4 seconds outlasts both ways to end a drop, 0.15 + 0.1 for settling at the
    // right place and 0.3 for the return to the tray, so a new drag can't cut into them.
    After(dragLock, [this] { DragEnableStateRecover(); });
    RefreshMaterialGrayScale();
    SetLifted(false);
    tutorialControlledState ? JudgeTutorialCopy() : CalculatePlaceResult();
}

// ---- where it ends

// Its cells are taken at once: the next piece may be in the hand before this one has settled.
void Game2TextureGroup::RecordLastOccupyGridNodes() {
    lastOccupyGridNodeIndexList = shape.CellsAt(currentHighlightGridNodeIndex);
    // The result is entered as false for now. The board can't count as won while the last piece is
    // still moving.
    TheBoard().SetProperty(lastOccupyGridNodeIndexList, {true, false, this});
}

bool Game2TextureGroup::CheckTextureGroupPlacedResult() const {
    return lastOccupyGridNodeIndexList == shape.rightGridNodeIndexList;
}

void Game2TextureGroup::ResetGridNodeColorState() const {
    for (const Cell cell : lastOccupyGridNodeIndexList) TheBoard().ImageAt(cell).ResetColorState();
}

void Game2TextureGroup::CalculatePlaceResult() {
    if (HasLeftTheBoard() || currentHighlightGridNodeIndex == noCell) return Cancel();
    RecordLastOccupyGridNodes();
    const Vec2 target = TheBoard().GetGridNodesCenter(lastOccupyGridNodeIndexList);
    // A wrong piece jumps to its cells and is judged at once; a right one glides there and waits a
    // moment before DragEndSucceed.
    if (!CheckTextureGroupPlacedResult()) {
        node->SetWorldPosition(target);
        return DragEndSucceed();
    }
    MoveLocal(node, TheBoard().node->FromCanvas(target * 100), placeMoveDuration)
        .SetEase(Ease::Linear)
        .OnComplete([this] { After(settling, [this] { DragEndSucceed(); }); });
}

void Game2TextureGroup::DragEndSucceed() {
    Occupy(lastOccupyGridNodeIndexList, CheckTextureGroupPlacedResult());
    if (placedResult) {
        // SetColorState would leave the tint of the right place on these cells; this reset clears
        // it as well.
        ResetGridNodeColorState();
        CommonUtils::Vibrator(1);
        Settle();
        if (IsGuidedStep()) PlacedCorrectlyInTutorialStep1();
        return;
    }
    SetMaterialGrayScale(0);
    SetColorState(CellTint::Wrong);
    face->Play("Wrong");
    AudioManager::PlayNamed("piece_wrong");
    if (Level().IsTutorialStep1())
        IsUserTypeA() ? PlacedInCorrectlyInTutorialStep1TypeA() : PlacedInCorrectlyInTutorialStep1TypeB();
}

// It lies at its own place, and counts.
void Game2TextureGroup::Settle() {
    face->Play("Snap");
    AudioManager::PlayNamed("piece_snap");
    Template("Prefab/PieceSparks").Make(TheBoard().node)->SetLocalPosition(node->LocalPosition());
    Level().OnPlacedCorrectly(*this);
}

void Game2TextureGroup::Occupy(const Cells& cells, bool correct) {
    lastOccupyGridNodeIndexList = cells;
    placedState = true;
    placedResult = correct;
    TheBoard().SetProperty(cells, {true, correct, this});
    // A right piece offers nothing to grab and so stays for good; a wrong one can be grabbed by
    // its cells.
    SetGrabArea(false, !correct);
}

void Game2TextureGroup::Vacate() {
    node->SetAsLastSibling();
    // The list is needed here to free the cells, so it is cleared only afterwards.
    TheBoard().SetProperty(lastOccupyGridNodeIndexList, {});
    lastOccupyGridNodeIndexList.clear();
    placedState = false;
    RefreshMaterialGrayScale();
    SetColorState(CellTint::Rest);
}

// Restores the place without Settle: no sound, no sparks and no report to the level.
void Game2TextureGroup::AdjustTextureGroupPositionBySavedState() {
    Detach();
    node->SetScale(ScaleOnBoard());
    node->SetWorldPosition(TheBoard().GetGridNodesCenter(shape.rightGridNodeIndexList));
    Occupy(shape.rightGridNodeIndexList, true);
}

// The tray stands still until the piece is back.
void Game2TextureGroup::Cancel() {
    ClearHighlight();
    Tray().SetDirections(false, false);
    // The piece is still the board's child, so the tray's scale is divided by the board's. With
    // the tray at 1 and the board at 0.8 it grows to 1.25 and looks as large as in its slot;
    // ReturnToSlot then sets 1 below the new parent.
    ScaleTo(node, Tray().node->Scale().x / TheBoard().node->Scale().x, returning);
    MoveWorld(node, belongedOperableTextureGroup->node->WorldPosition(), returning)
        .SetEase(Ease::InSine)
        .OnComplete([this] { DragCancelled(); });
}

void Game2TextureGroup::DragCancelled() {
    ReturnToSlot();
    if (Level().IsTutorialStep1()) UI().textureGroupMaskPanelGo->SetActive(false);
    Tray().SetDirections(true, false);
}

void Game2TextureGroup::ReturnToSlot() {
    node->SetParent(belongedOperableTextureGroup->node, false);
    node->SetLocalPosition({});
    node->SetScale(1);
    detachedState = false;
    SetShadowState(true);
    SetGrabArea(true, false);
}

// For a piece that lies on the board: Vacate frees its cells before it goes back to the slot
// without any motion.
void Game2TextureGroup::GoBackToTray() {
    Vacate();
    ClearHighlight();
    ReturnToSlot();
}

// ---- with the magnifier

void Game2TextureGroup::OnClick(const Pointer&) {
    // The level is asked only for a piece still in the tray, so a click on one that has left it
    // never reaches TakeMagnifierClick.
    if (detachedState || !Level().TakeMagnifierClick()) return;
    const auto enemies = TheBoard().GetEnemyTextureGroupList(shape.rightGridNodeIndexList);
    for (const Ref<Game2TextureGroup>& enemy : enemies) {
        // The pieces in the way free their cells at once but stay in sight until the flight
        // begins.
        enemy->Vacate();
        enemy->ClearHighlight();
    }
    StartRoutine(FlyToOwnPlace(enemies));
}

// The list is taken by value because the routine goes on after OnClick has returned and its own
// list is gone.
Routine Game2TextureGroup::FlyToOwnPlace(std::vector<Ref<Game2TextureGroup>> enemyTextureGroupList) {
    co_await Seconds(beforeFlight);
    Detach();
    SetLifted(true);
    const Vec2 target = TheBoard().GetGridNodesCenter(shape.rightGridNodeIndexList);
    ScaleTo(node, ScaleOnBoard(), flight).SetEase(Ease::Linear);
    MoveLocal(node, TheBoard().node->FromCanvas(target * 100), flight)
        .SetEase(Ease::Linear)
        .OnComplete([this] {
            SetLifted(false);
            // Only the landing enters the piece on the board, directly as right, since the target
            // is its own place.
            Occupy(shape.rightGridNodeIndexList, true);
            Settle();
        });
    for (const Ref<Game2TextureGroup>& enemy : enemyTextureGroupList) enemy->ReturnToSlot();
    // Counted from the start of the flight, 0.6 seconds leave 0.1 after the landing at 0.5, so
    // Settle comes before EndMagnifier.
    co_await Seconds(untilPropEnds);
    Level().EndMagnifier();
}
