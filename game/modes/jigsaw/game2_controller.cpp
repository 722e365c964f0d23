/*
 * Runs a jigsaw level from loading its pictures to the last right piece. BuildLevel loads both
 * pictures, raises the table, fills the board and makes the pieces, from the saved file or freshly
 * cut; Open then starts play. Each piece that is placed right passes through OnPlacedCorrectly,
 * which counts its cells, saves and looks for the win. The count of right cells drives the share,
 * the stars and the progress bar. The level's name, game state and tutorial flag live in
 * Game2DataManager, where other jigsaw code shares them.
 */
#include "game/modes/jigsaw/game2_controller.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/files/files.h"
#include "engine/input/input.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/screen_tools.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/play/level_loading.h"
#include "game/level/play/level_report.h"
#include "game/level/play/page_around.h"
#include "game/level/result/result_screen.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/modes/jigsaw/game2_ui_controller.h"
#include "game/modes/jigsaw/jigsaw_board.h"
#include "game/modes/jigsaw/jigsaw_tray.h"
#include "game/modes/jigsaw/pieces/game2_operable_texture_group.h"
#include "game/modes/jigsaw/pieces/game2_texture_group.h"
#include "game/modes/jigsaw/pieces/piece_cut.h"
#include "game/platform/adverts/ads_state_manager.h"

using namespace Game2DataManager;

static constexpr const char* builtInLevel = "g2-00-023";
// Halves are rounded up: of 81 cells the first star takes (81 + 1) / 2 = 41, the second 81 - 20 =
// 61.
static constexpr int firstStarAt = (cellCount + 1) / 2, secondStarAt = cellCount - 20;  // right cells

// The cast keeps this from being an integer division, which would give 0 until the picture is
// whole.
static float ShareOf(int cells) { return static_cast<float>(cells) / cellCount; }

void Game2Controller::OnCreate() {
    if (!FirstWins(Instance, this)) return;
    PictureLevel::OnCreate();
    Input::SetMultiTouch(false);
}

void Game2Controller::OnStart() {
    ReportStart();
    // The path of the piece file is built from this name, so it is set before the level is
    // requested.
    currentTemplateName = levelName;
    RequestLevel(builtInLevel);
}

// ---- building

Task<bool> Game2Controller::BuildLevel() {
    ADSStateManager::BannerShewCallBack.Add(this, &Game2Controller::AdjustUILayoutForBanner);
    // FreshPieces and the tray depend on the tutorial flag that this reads, so it comes before the
    // pieces are made.
    TutorialStateCheck();
    startTime = static_cast<float>(Clock::UnscaledSeconds());
    const bool hasPictures = co_await GetCurrentGreyAndColorTexture();
    if (!hasPictures) co_return false;
    RaiseTable();
    board->CreatAllOriginalTextureUnits(bgGray->GetTexture());
    LoadTextureGroupData();
    co_return true;
}

// Both are decoded side by side.
Task<bool> Game2Controller::GetCurrentGreyAndColorTexture() {
    return LevelLoading::AllShown(
        {LoadPicture(levelName + "b.jpg", bgGray), LoadPicture(levelName + ".jpg", bg)});
}

static std::vector<SavedPiece> FreshPieces() {
    std::vector<SavedPiece> pieces;
    // In the tutorial the cut is given the cells of the tutorial's first piece, otherwise an empty
    // list.
    const Cells first = tutorialEnableState ? Game2Controller::tutorialFirstGroupIndexList : Cells{};
    for (const PieceShape& shape : PieceCut::GroupAllMaskTextureUnits(first)) pieces.push_back({shape});
    return pieces;
}

// The pieces tell how many cells are right, whatever number is stored beside them.
void Game2Controller::LoadTextureGroupData() {
    // A file that can't be read counts as empty text. Whenever no pieces come out of it, the
    // picture is cut anew.
    std::vector<SavedPiece> pieces = PieceFile::Read(Files::Read(GetTextureGroupDataFilePath()).value_or(""));
    if (pieces.empty())
        pieces = FreshPieces();
    else
        tutorialEnableState = false;  // it needs its own first piece, and waits for a fresh picture

    // Every piece is made and laid into the tray before the loop below takes the placed ones out
    // again.
    for (int index = 0; const SavedPiece& saved : pieces) CreatTextureGroup(index++, saved.shape);
    tray->DisplayAllOperableTextureGroups(tutorialEnableState);

    for (size_t i = 0; i < pieces.size(); i++) {
        if (!pieces[i].placedResult) continue;
        allMaskTextureGroupList[i]->AdjustTextureGroupPositionBySavedState();
        tray->RemoveTextureGroupFromScrollViewContent(*tray->allOperableTextureGroupList[i]->node);
        // Only counts. RefreshCorrectPlacedGridNum would also save and touch the pacing of
        // interstitials, for pieces that were placed in an earlier session.
        Count(pieces[i].shape.Count());
    }
    RefreshAllTextureGroupMaterialGrayScale();
}

// Adds to both lists together, so that one index finds a piece on the board's side and on the
// tray's.
void Game2Controller::CreatTextureGroup(int index, const PieceShape& shape) {
    const auto piece = Game2TextureGroup::Make(index, shape, bg->GetTexture(), tray->node);
    allMaskTextureGroupList.push_back(piece);
    tray->allOperableTextureGroupList.push_back(piece->belongedOperableTextureGroup);
}

void Game2Controller::Open() {
    page->LeaveOut(board->node);
    CommonTopBarInit();
    ShowProgress();
    currentGameState = Game2GameState::Play;
    // Without a tutorial the banner is asked for right below, so this is true from the start.
    tutorFinished = !tutorialEnableState;
    if (tutorialEnableState)
        Game2UIController::Instance->OpenTutorialStepPanel();
    else
        InterstitialPacing::ShowBannerAD(false);
}

// The board is as wide as the phone. Height that it has no use for goes to the pieces, which are larger then.
void Game2Controller::RaiseTable() {
    constexpr float aboveAndBelow = 108, forLargest = 400, largest = 1.3f;
    const Vec2 room = middleAreaRT->Size();
    // A middle area of 1000 by 1400 leaves 1400 - 1000 - 108 = 292 to rise, and the scale becomes
    // 1 + 0.3 * 292 / 400 = 1.219. Where there is no height to spare, the rise is 0 and the scale
    // 1.
    tableRise = std::max(0.f, room.y - room.x - aboveAndBelow);
    MoveTableTop(tableRise);
    bottomAreaRT->SetSize(bottomAreaRT->Size() + Vec2{0, tableRise});
    const float scale = Lerp(1.f, largest, std::min(1.f, tableRise / forLargest));
    tray->node->SetScale(scale);
    // Divided by the scale, so that the enlarged tray still fills just the bottom area.
    tray->node->SetSize(bottomAreaRT->Size() / scale);
}

// What the table gains in height, the middle area loses at its lower edge, so the two keep
// meeting.
void Game2Controller::MoveTableTop(float up) {
    table->SetSize(table->Size() + Vec2{0, up});
    middleAreaRT->SetOffsets(middleAreaRT->OffsetMin() + Vec2{0, up}, middleAreaRT->OffsetMax());
}

// The banner takes what the table has risen first, and only then from the board.
void Game2Controller::AdjustUILayoutForBanner() {
    // The layout is moved by differences, so a second call would add the banner's height again.
    if (std::exchange(bannerShowed, true)) return;
    // With a banner of 280 and a rise of 100, the bottom area moves up by 280 and loses 100 of its
    // height, and the table's top goes up by the other 180. With a rise of 280 or more, the middle
    // area keeps its size.
    const float banner = SAUtil::IsIphoneXAbove() ? 280 : 200, spared = std::min(banner, tableRise);
    bottomAreaRT->SetAnchoredPosition(bottomAreaRT->AnchoredPosition() + Vec2{0, banner});
    bottomAreaRT->SetSize(bottomAreaRT->Size() - Vec2{0, spared});
    MoveTableTop(banner - spared);
    board->ShrinkToFit();
}

// ---- right pieces

void Game2Controller::OnPlacedCorrectly(const Game2TextureGroup& piece) {
    SetNewTemplateState(levelName, 0);
    RefreshCorrectPlacedGridNum(piece.shape.Count());
    RefreshAllTextureGroupMaterialGrayScale();
    tray->CloseUpAfter(*piece.belongedOperableTextureGroup->node);
    tray->RefreshScrollViewContentPosition();
    SaveTextureGroupData();
    // Comes last, so that the final piece is already counted and handed over for saving when the
    // panel opens.
    if (board->GameWinJudgement()) ui->ShowTemplateCompletedPanel(3);
}

void Game2Controller::RefreshCorrectPlacedGridNum(int addNum) {
    InterstitialPacing::RefreshFinishedLevelCount();
    // Has to come before the lines below, which save and show the new total.
    Count(addNum);
    SaveCorrectPlacedGridNum(correctPlacedGridNodeNum);
    RefreshTemplateStarNum();
    ShowProgress();
}

void Game2Controller::Count(int correctCells) {
    correctPlacedGridNodeNum += correctCells;
    currentTemplateProgress = ShareOf(correctPlacedGridNodeNum);
}

int Game2Controller::StarsFor(int correctCells) {
    // So 40 right cells give no star, 60 give one, 80 give two, and it takes 81 for three.
    return correctCells < firstStarAt    ? 0
           : correctCells < secondStarAt ? 1
           : correctCells < cellCount    ? 2
                                         : 3;
}

int Game2Controller::StarsNow() const { return StarsFor(correctPlacedGridNodeNum); }

void Game2Controller::ShowProgress() {
    ui->topBar->SetProgress(currentTemplateProgress, ShareOf(firstStarAt), ShareOf(secondStarAt));
    // Open comes through here too, so a picture that was already whole shows the note in place of
    // the tray at once.
    const bool isWhole = board->GameWinJudgement();
    bottomAreaRT->SetActive(!isWhole);
    doneNote->SetActive(isWhole);
}

void Game2Controller::RefreshAllTextureGroupMaterialGrayScale() {
    // Pieces that lie wrong are left out and keep the look they have.
    for (const auto& piece : allMaskTextureGroupList)
        if (!piece->IsPlacedIncorrectly()) piece->RefreshMaterialGrayScale();
}

void Game2Controller::SaveTextureGroupData() const {
    std::vector<SavedPiece> pieces;
    // Saves the pieces in list order, waiting ones included, so that they get the same numbers
    // when loaded.
    for (const auto& piece : allMaskTextureGroupList) pieces.push_back(piece->Saved());
    // The path is empty when the level's name can't be a file's; then nothing is written.
    if (const std::string path = GetTextureGroupDataFilePath(); !path.empty())
        Files::WriteLater(path, PieceFile::Write(pieces));
}

void Game2Controller::RestartLevel() { Game2UIController::Instance->OnGameRestartButtonClick(); }

void Game2Controller::GameWin() {
    constexpr float pause = 0.1f, away = -2000, seconds = 0.8f;
    tutorialEnableState = false;
    // Stays on until the tray has slid away, 0.1 + 0.8 = 0.9 seconds later.
    totalMaskPanel->SetActive(true);
    currentGameState = Game2GameState::Win;
    After(pause, [this] {
        Log::Write("拼图完成！");
        MoveLocalY(bottomAreaRT, away, seconds).OnComplete([this] {
            totalMaskPanel->SetActive(false);
            Log::Write("游戏胜利");
        });
    });
}

// ---- the magnifier

bool Game2Controller::MayUseMagnifier() const {
    // The test of propUsingState keeps a second tap on the button from using up another magnifier.
    return currentGameState == Game2GameState::Play && !propUsingState && !IsTutorialStep0() &&
           !Game2UIController::Instance->textureGroupMaskPanelGo->IsActiveSelf();
}

// With no piece to tap it would cover the board for good. So when all that is left lies wrong, it comes back.
bool Game2Controller::HasPieceForMagnifier() {
    if (!tray->HasWaitingPiece())
        for (const auto& piece : allMaskTextureGroupList)
            if (piece->IsPlacedIncorrectly()) piece->GoBackToTray();
    // Asked again, because pieces may just have come back. It is still false when every piece lies
    // right.
    return tray->HasWaitingPiece();
}

void Game2Controller::OnSeekPropertyButtonClick() {
    // Both tests come before the magnifier is consumed, so a refused tap costs nothing. The second
    // may move pieces back to the tray, so it runs only if the first allows it.
    if (!MayUseMagnifier() || !HasPieceForMagnifier()) return;
    GameDataManager::ConsumeSeekProperty(1);
    LevelReport::MagnifierUsed("g2", Board().curItemData->isLocalTemp, GetTemplateStarNum(levelName));
    // The two flags end at different times: textureGroupClickEnable with the first piece tapped,
    // propUsingState only in EndMagnifier.
    propUsingState = textureGroupClickEnable = true;
    middleAreaMaskPanelImage->SetCatchesTouches(true);
    magnifierTip->SetActive(true);
    tray->SetAllOperableTextureGroupAnimStateForPropUsing(true);
}

bool Game2Controller::IsUsingProp() const { return propUsingState && !ResultScreen::IsUp(); }

bool Game2Controller::TakeMagnifierClick() {
    // Reading and clearing in one step lets just one tap have the magnifier.
    if (!std::exchange(textureGroupClickEnable, false)) return false;
    tray->SetAllOperableTextureGroupAnimStateForPropUsing(false);
    magnifierTip->SetActive(false);
    // The middle area's mask is on since the button was pressed. With this one the tray is covered
    // too, until EndMagnifier lifts both.
    bottomAreaMaskPanelImage->SetCatchesTouches(true);
    return true;
}

void Game2Controller::EndMagnifier() {
    middleAreaMaskPanelImage->SetCatchesTouches(false);
    bottomAreaMaskPanelImage->SetCatchesTouches(false);
    propUsingState = false;
}

// ---- the tutorial

bool Game2Controller::IsTutorialStep0() const { return tutorialEnableState && currentTutorialStepIndex == 0; }
bool Game2Controller::IsTutorialStep1() const { return tutorialEnableState && currentTutorialStepIndex == 1; }

Vec2 Game2Controller::GetFirstTutorialTextureGroupTargetPosition() const {
    return board->GetGridNodesCenter(tutorialFirstGroupIndexList);
}

Game2OriginalTextureUnit& Game2Controller::GetOriginalTextureUnitForTutorial(size_t index) const {
    return board->ImageAt(tutorialFirstGroupIndexList.at(index));
}

void Game2Controller::OnFrame() {
    constexpr float leastSquaredSpeed = 0.1f;
    const float speed = tray->Velocity().Length();
    // Squares are compared, so the tray counts as scrolled from a speed of about 0.32.
    if (speed * speed >= leastSquaredSpeed) OnTextureGroupScrollRectDrag();
}

// Who scrolls the tray has understood.
void Game2Controller::OnTextureGroupScrollRectDrag() { Game2UIController::Instance->EndHandsSingleMove(); }

static Routine FadeOut(Ref<CanvasGroup> group) {
    constexpr float speed = 5;  // a second
    // At 5 a second, a full fade takes 0.2 seconds. The group is tested anew after each frame, as
    // it may go away while the routine waits.
    for (; group && group->alpha > 0; co_await NextFrame()) group->alpha -= speed * Clock::FrameTime();
    if (!group) co_return;
    group->node->SetActive(false);
    group->alpha = 1;
}

RoutineHandle Game2Controller::UIItemFadeOut(Ref<CanvasGroup> group) { return StartRoutine(FadeOut(group)); }
