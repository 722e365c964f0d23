/*
 * Plays jigsaw levels through simulated touches and checks the board, tray, magnifier, tutorials,
 * stars and saved progress. The helpers find a piece in the tray, work out where the finger must
 * be for a wanted cell, drag, and let time pass until the piece has settled. Levels are opened
 * with a fixed seed, so the pieces come out the same on each run. Tests reach the running level
 * through static instances, so one must be open before the board or tray is used.
 */
#include "engine/core/random.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/modes/jigsaw/game2_controller.h"
#include "game/modes/jigsaw/game2_original_texture_unit.h"
#include "game/modes/jigsaw/game2_ui_controller.h"
#include "game/modes/jigsaw/jigsaw_board.h"
#include "game/modes/jigsaw/jigsaw_tray.h"
#include "game/modes/jigsaw/pieces/game2_operable_texture_group.h"
#include "game/modes/jigsaw/pieces/game2_texture_group.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_step_panel.h"
#include "game/modes/jigsaw/widgets/game2_alternative_button.h"
#include "game/modes/jigsaw/widgets/game2_unlock_template_panel.h"
#include "game/modes/jigsaw/widgets/game2_view_indicator_button.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/story/player/puzzle_level_controller.h"
#include "tests/support/picture_level_fixture.h"

namespace {

using Piece = Game2TextureGroup;

class JigsawTest : public PictureLevelTest {
protected:
    void OpenJigsaw(size_t index = 0) {
        Random::Seed(index);  // the same cut, whatever the game has drawn before
        Open(HomePage::jigsaw, LevelLists::game2FreeList.at(index));
    }
    static Game2Controller& Level() { return *Game2Controller::Instance; }
    static JigsawBoard& Table() { return *Level().board; }

    // Counted from the left, among those that wait in the tray.
    static Piece& Waiting(int number = 0) {
        // The count goes down only for pieces still in the tray, because the check before it stops
        // the rest. Numbers therefore shift as soon as a piece leaves: take references to two
        // pieces before moving the first.
        for (const auto& slot : Level().tray->Content()->Children())
            if (Piece& piece = *slot->Get<Game2OperableTextureGroup>()->selfMaskTextureGroup;
                piece.IsInTray() && number-- == 0)
                return piece;
        throw std::runtime_error("no piece waits");
    }
    static Vec2 GripOf(const Piece& piece) { return piece.node->Find("Face")->Child(0)->CanvasPosition(); }
    // Where the finger is while the piece hangs over that anchor.
    static Vec2 FingerFor(const Piece& piece, Cell anchor) {
        // A piece hangs above the finger by half its height and a quarter of a cell more. One that
        // is three cells high has its centre 1.75 cells above the finger, so the finger aims that
        // far below the target.
        const float below = static_cast<float>(piece.shape.GetVerticalSize()) / 2 + 0.25f;
        const Vec2 centre = Table().GetGridNodesCenter(piece.shape.CellsAt(anchor));
        // The factor 100 turns world units into the canvas units that touches use.
        return (centre - Vec2{0, below * Table().originalTextureUnitWorldSize()}) * 100;
    }
    void Lift(const Piece& piece) {
        const Vec2 grip = GripOf(piece);
        Press(grip);
        // Moving upwards first takes the piece out of the tray; a sideways start would scroll the
        // tray instead.
        MoveTo(grip + Vec2{0, 60});
    }
    void Put(const Piece& piece, Cell anchor) {
        Lift(piece);
        MoveTo(FingerFor(piece, anchor));
        Release();
        // Half a second covers the glide and the settling, and also the short time after a drop in
        // which a new drag is refused. With a shorter wait the next Lift could fail.
        Pass(0.5);
    }
    void PutRight(const Piece& piece) {
        Put(piece, piece.shape.Anchor());
        ASSERT_TRUE(piece.IsPlacedCorrectly());
    }
    void PutWrong(const Piece& piece) {
        // The second target is for a piece whose own anchor is {1, 1}, which would otherwise be
        // placed correctly.
        Put(piece, piece.shape.Anchor() == Cell{1, 1} ? Cell{0, 0} : Cell{1, 1});
        ASSERT_TRUE(piece.IsPlacedIncorrectly());
    }
    // Only whole pieces are placed, so the count can end above the number asked for: with pieces
    // of up to five cells, FillTo(41) stops somewhere from 41 to 45. A count already reached
    // places nothing.
    void FillTo(int cells) {
        while (Level().correctPlacedGridNodeNum < cells) ASSERT_NO_FATAL_FAILURE(PutRight(Waiting()));
    }
    // Cells come back row by row, which is why tests pass the cells they expect through Sorted
    // before comparing.
    static Cells Tinted(CellTint tint) {
        Cells cells;
        for (int i = 0; i < 81; i++)
            if (Table().ImageAt({i / 9, i % 9}).Tint() == tint) cells.push_back({i / 9, i % 9});
        return cells;
    }
    static Cells Sorted(Cells cells) {
        std::ranges::sort(cells);
        return cells;
    }
    // Returns the position and not the level, so that a caller can step to the level before it.
    static LevelList::const_iterator InTheStory(const std::string& name) {
        const auto found = std::ranges::find(LevelLists::game4FreeList, name, &JigSawItemData::name);
        if (found == LevelLists::game4FreeList.end()) throw std::runtime_error("the story has no " + name);
        return found;
    }
    static int Best() { return Game2DataManager::GetTemplateStarNum(Board().templateName); }
    static int Hints() { return GameDataManager::GetTotalSeekPropertyNum(); }
};

// A third of the list each, one level after the other.
class JigsawLevels : public JigsawTest, public testing::WithParamInterface<size_t> {};
class JigsawPlayers : public JigsawTest, public testing::WithParamInterface<bool> {};  // logged in or not

class JigsawTutorial : public JigsawTest {
protected:
    // Preferences must be set before the level opens. The three magnifiers let a test see whether
    // a tap during the tutorial spent one. Returns only once the hand is showing.
    void Begin(int kind) {
        Preferences::SetInt("Game2TutorialEnableState", 1);
        Preferences::SetInt("Game2UserTestType", kind);
        GameDataManager::GetSeekProperty(3);
        OpenJigsaw();
        ASSERT_TRUE(Await([] { return Shows("TutorialHand"); }));
    }
    static bool IsPending() { return Preferences::GetInt("Game2TutorialEnableState") == 1; }
};

}  // namespace

TEST_P(JigsawLevels, ArePlayedToThreeStars) {
    // Multiplying before dividing makes the thirds meet without gap or overlap: ten levels would
    // be split into 0 to 2, 3 to 5 and 6 to 9.
    const size_t all = LevelLists::game2FreeList.size(), first = all * GetParam() / 3,
                 end = all * (GetParam() + 1) / 3;
    const bool isLast = end == all;
    const int count = static_cast<int>(end - first);
    OpenJigsaw(first);
    for (size_t i = first; i < end; i++) {
        ASSERT_EQ(Board().templateName, LevelLists::game2FreeList[i]->name);
        EXPECT_FALSE(Board().curItemData->Title().empty());
        ASSERT_NO_FATAL_FAILURE(FillTo(81));
        EXPECT_EQ(Best(), 3);
        ASSERT_NO_FATAL_FAILURE(GoOn());
        AwaitLevel();
    }
    EXPECT_EQ(Board().allStarCount, 3 * count);
    EXPECT_EQ(Board().game2FinishCount, count);
    // Going on from the last level of a third opens one more, which counts as a start. After the
    // end of the whole list there is none, and the gallery opens instead.
    EXPECT_EQ(Reported("g2_start_editor"), isLast ? count : count + 1);
    EXPECT_EQ(Reported("\"g2_complete\""), count);
    EXPECT_EQ(Scenes::Active(), isLast ? "Gallery" : "GameScene2");
}
INSTANTIATE_TEST_SUITE_P(Third, JigsawLevels, testing::Values(0, 1, 2));

TEST_P(JigsawPlayers, GoOnWhereTheyLeftAndGainNothingTwice) {
    LoginState::isLogin = GetParam();
    OpenJigsaw();
    FillTo(1);
    // Taken before the wrong drop, because after it Waiting(1) would be a different piece.
    Piece& second = Waiting(1);
    PutWrong(Waiting());
    PutRight(second);
    const int right = Level().correctPlacedGridNodeNum;
    Reopen();
    EXPECT_EQ(Level().correctPlacedGridNodeNum, right);
    // Three pieces were put on the board, but the one that lay wrong is back in the tray after
    // reopening.
    EXPECT_EQ(
        std::ranges::count_if(Level().allMaskTextureGroupList, [](auto piece) { return !piece->IsInTray(); }),
        2);
    FillTo(41);
    const int cells = Level().correctPlacedGridNodeNum;
    const std::string countKey = "Game2CorrectGridNodeNum_g2-00-023";
    // Between 41 and 45 cells are right here, which is enough for the first star but not for the
    // second at 61.
    EXPECT_EQ(Preferences::GetInt(countKey), cells);
    Preferences::SetInt(countKey, 80);  // the pieces know better
    Reopen();
    EXPECT_EQ(Level().correctPlacedGridNodeNum, cells);
    EXPECT_EQ(Board().allStarCount, 1);
    FillTo(81);
    EXPECT_TRUE(ShowsResult());
    EXPECT_TRUE(Game2DataManager::GetTemplatePerfectCompletedState("g2-00-023"));

    // A finished picture opens in its finished state, without a tray and without showing the
    // result again.
    Reopen();
    EXPECT_TRUE(Shows("Done"));
    EXPECT_FALSE(Shows("Tray") || ShowsResult());
    Restart();
    FillTo(1);
    // Starting over resets the stars of this round only. The best result stays, and finishing
    // again adds neither stars nor a second completion to the totals.
    EXPECT_EQ(Level().currentTemplateStarNum, 0);
    EXPECT_EQ(Best(), 3);
    FillTo(81);
    EXPECT_EQ(Board().allStarCount, 3);
    EXPECT_EQ(Board().game2FinishCount, 1);
    // The best result must not depend on the login state, so it is read once more with the state
    // turned round.
    LoginState::isLogin = !GetParam();
    EXPECT_EQ(Best(), 3);
}
INSTANTIATE_TEST_SUITE_P(LoggedIn, JigsawPlayers, testing::Bool());

TEST_F(JigsawTest, APieceHangsAboveTheFingerAndShowsWhereItWouldLand) {
    OpenJigsaw();
    Piece& piece = Waiting();
    Lift(piece);
    MoveTo(FingerFor(piece, {3, 4}));
    EXPECT_NEAR(
        (piece.node->WorldPosition() - Table().GetGridNodesCenter(piece.shape.CellsAt({3, 4}))).Length(), 0,
        0.01);
    EXPECT_EQ(Tinted(CellTint::Landing), Sorted(piece.shape.CellsAt({3, 4})));
    Pass(1);
    EXPECT_NEAR(piece.GrayFactor(), 0.5f, 0.05f);

    // A finger 300 units left of the first column still lands the piece in that column, as the
    // target is held within the board.
    MoveTo({FingerFor(piece, {3, 0}).x - 300, FingerFor(piece, {3, 0}).y});
    EXPECT_EQ(Tinted(CellTint::Landing), Sorted(piece.shape.CellsAt({3, 0}))) << "past the edge";
    // Below the board there is no landing place, so letting go here sends the piece back to its
    // slot, where its local position is zero.
    MoveTo({0, -1200});
    EXPECT_EQ(Tinted(CellTint::Landing), Cells{}) << "below the board";
    Input::EndAllTouches();
    Pass(0.33);
    EXPECT_TRUE(piece.IsInTray());
    EXPECT_EQ(piece.node->LocalPosition(), Vec2{});

    // Only 0.33 seconds have passed since the drop, less than Put waits. Holding on for a further
    // 0.2 seconds must not turn the refused drag into a valid one.
    Lift(piece);
    Pass(0.2);
    MoveTo(FingerFor(piece, {3, 4}));
    EXPECT_TRUE(piece.IsInTray()) << "a drag that began too soon after a drop stays refused";
}

TEST_F(JigsawTest, OfEquallyNearFreePlacesTheLowestWinsThenTheLeftmost) {
    OpenJigsaw();
    const PieceShape single{{{0, 0}}};
    // Taken cells add up from step to step. With {4, 4} gone, four neighbours are equally near:
    // {3, 4} wins by its lower row, then {4, 3} by its column, then {4, 5}, ahead of {5, 4} in the
    // higher row.
    for (const auto& [taken, next] :
         {std::pair<Cell, Cell>{{4, 4}, {3, 4}}, {{3, 4}, {4, 3}}, {{4, 3}, {4, 5}}}) {
        Table().SetProperty({taken}, {true, false, &Waiting()});
        EXPECT_EQ(Table().GetNearestPlaceableGridNodeIndex(single, {4, 4}), next);
    }
}

TEST_F(JigsawTest, RightPiecesBringColourAndWrongOnesCanBeTakenUpAgain) {
    OpenJigsaw();
    Piece &wrong = Waiting(), &right = Waiting(1);
    EXPECT_EQ(wrong.GrayFactor(), 0);
    Lift(right);
    // The offset of 40 units each way shows that a drop need not be exact to snap to the right
    // cells.
    MoveTo(FingerFor(right, right.shape.Anchor()) + Vec2{40, 40});
    Release();
    Pass(0.2);
    EXPECT_FALSE(right.GetPlacedState()) << "it glides, then settles";
    Pass(0.4);
    const float share = static_cast<float>(right.shape.Count()) / 81;
    // Colour starts at 0.22 with the first right piece and reaches 1 at the full board. For a
    // piece of four cells it is 0.22 + 0.78 * 4 / 81, about 0.26. It is read from a piece still in
    // the tray, so progress made by one piece colours the others.
    EXPECT_FLOAT_EQ(wrong.GrayFactor(), 0.22f + 0.78f * share);
    const Vec2 place = right.node->WorldPosition();
    Put(right, {0, 0});
    EXPECT_EQ(right.node->WorldPosition(), place) << "it is fixed";

    PutWrong(wrong);
    // A piece that lies wrong has no colour, and the progress stays at the share of the right
    // piece alone.
    EXPECT_EQ(wrong.GrayFactor(), 0);
    EXPECT_EQ(Level().currentTemplateProgress, share);
    PutRight(wrong);
    EXPECT_EQ(Tinted(CellTint::Landing), Cells{});
    // With no wrong piece left, a cell may be occupied only where it is right. A cell left
    // occupied after the wrong piece was picked up would show here.
    for (int i = 0; i < 81; i++)
        EXPECT_EQ(Table().At({i / 9, i % 9}).occupyState, Table().At({i / 9, i % 9}).placedResult);
}

TEST_F(JigsawTest, APieceFindsItsPlaceOnceTheWrongOneThereIsGone) {
    OpenJigsaw();
    Piece &piece = Waiting(), &wrong = Waiting(1);
    const Cell own = piece.shape.Anchor();
    // With its place blocked by the other piece, the wanted one is moved to the nearest free cells
    // and so lies wrong.
    Put(wrong, own);
    Put(piece, own);
    ASSERT_TRUE(piece.IsPlacedIncorrectly());
    // Moves the blocker clear of the place. Pieces span at most three cells, so for an own row of
    // 3, which reaches up to row 5, the blocker goes to rows 6 to 8.
    Put(wrong, {own.row < 4 ? 6 : 0, own.column < 4 ? 6 : 0});
    PutRight(piece);
}

TEST_F(JigsawTest, TheTrayScrollsUnderASidewaysFingerAndClosesUpWithoutAJump) {
    OpenJigsaw();
    Piece& piece = Waiting(2);
    const Vec2 grip = GripOf(piece);
    Press(grip);
    // The first, mostly sideways move decides that this is a scroll. The steep move after it must
    // not lift the piece, and the tray still follows the finger by the full 300 units.
    MoveTo(grip + Vec2{-100, 20});
    MoveTo(grip + Vec2{-300, 900});
    Pass(0.2);
    Release();
    EXPECT_TRUE(piece.IsInTray());
    EXPECT_NEAR(GripOf(piece).x, grip.x - 300, 1);

    // Both references are taken before the piece leaves, as the numbers shift afterwards. The next
    // piece has to move by one slot: the width of the node plus 84.
    const Node& next = *Waiting(3).node;
    const float gap = piece.node->Size().x + 84, before = next.CanvasPosition().x;
    Lift(piece);
    MoveTo(FingerFor(piece, piece.shape.Anchor()));
    Release();
    for (int frame = 0; frame < 40; frame++) {
        const float x = next.CanvasPosition().x;
        Frame();
        // Bounding the movement in a single frame to a quarter of the slot tells a smooth closing
        // from a jump that ends at the same spot.
        ASSERT_LT(std::abs(next.CanvasPosition().x - x), gap / 4);
    }
    EXPECT_NEAR(next.CanvasPosition().x, before - gap, 1);
}

TEST_F(JigsawTest, TheMagnifierPlacesATappedPieceAndSendsThoseInItsWayHome) {
    GameDataManager::GetSeekProperty(3);
    OpenJigsaw();
    Piece &wanted = Waiting(), &other = Waiting(1);
    const Cell cell = wanted.shape.rightGridNodeIndexList[0];
    // Tries the anchors at which the other piece would cover the first cell of the wanted one,
    // until that cell is occupied. Seven rows and columns of anchors are enough for a piece three
    // cells long on a board of nine.
    for (int i = 0; !Table().At(cell).occupyState; i++) {
        const Cell anchor{i / 7, i % 7};
        if (std::ranges::count(other.shape.CellsAt(anchor), cell)) Put(other, anchor);
        ASSERT_LT(i, 49) << "with this seed it can't lie in the way";
    }
    Tap("TopBar/Hint");
    // The second tap comes while the magnifier waits for a piece, and must not spend another.
    Tap("TopBar/Hint");
    EXPECT_EQ(Hints(), 2);
    EXPECT_EQ(Board().consumedSeekPropNumPerTemplate, 1);
    Put(wanted, {0, 0});
    EXPECT_TRUE(wanted.IsInTray()) << "it waits for a tap";

    Touch(Screen::ToPixels(GripOf(wanted)));
    // The piece in the way goes home first; the wanted one is checked only after 0.9 seconds in
    // all, when it has arrived and the magnifier is no longer in use.
    Pass(0.25);
    EXPECT_TRUE(other.IsInTray());
    Pass(0.65);
    EXPECT_TRUE(wanted.IsPlacedCorrectly());
    EXPECT_FALSE(Level().propUsingState);
    EXPECT_EQ(Tinted(CellTint::Landing), Cells{});

    FillTo(81);
    Reopen();
    Tap("TopBar/Hint");
    EXPECT_EQ(Hints(), 2) << "there is no piece to tap";
    EXPECT_FALSE(Level().propUsingState);
}

TEST_F(JigsawTest, TheMagnifierTakesBackWhatIsLeftWhenAllOfItLiesWrong) {
    GameDataManager::GetSeekProperty(1);
    OpenJigsaw();
    const auto& all = Level().allMaskTextureGroupList;
    // Finds another piece of the same form by moving both to {0, 0}. Two such pieces can be
    // swapped exactly, which fills the board while both lie wrong.
    const auto twinOf = [&](const Ref<Piece>& piece) {
        return std::ranges::find_if(all, [&](const Ref<Piece>& other) {
            return other != piece && other->shape.CellsAt({0, 0}) == piece->shape.CellsAt({0, 0});
        });
    };
    const auto found =
        std::ranges::find_if(all, [&](const auto& piece) { return twinOf(piece) != all.end(); });
    ASSERT_NE(found, all.end());
    Piece &one = **found, &other = **twinOf(*found);
    const int rest = 81 - one.shape.Count() - other.shape.Count();
    // FillTo would also place the pair, so this loop steps over them. The number rises only on a
    // skip: a placed piece leaves the tray, and the same number then means the next one.
    for (int skipped = 0; Level().correctPlacedGridNodeNum < rest;) {
        Piece& next = Waiting(skipped);
        if (&next == &one || &next == &other)
            skipped++;
        else
            ASSERT_NO_FATAL_FAILURE(PutRight(next));
    }
    Put(one, other.shape.Anchor());
    Put(other, one.shape.Anchor());
    ASSERT_TRUE(one.IsPlacedIncorrectly() && other.IsPlacedIncorrectly());

    Tap("TopBar/Hint");
    // With no piece left in the tray to tap, the magnifier brings the wrong ones back first and
    // stays in use until one of them is tapped.
    EXPECT_TRUE(one.IsInTray() && other.IsInTray() && Level().propUsingState);
    EXPECT_EQ(Hints(), 0);
    Pass(0.2);
    Touch(Screen::ToPixels(GripOf(one)));
    Pass(1);
    EXPECT_TRUE(one.IsPlacedCorrectly());
    PutRight(other);
    EXPECT_TRUE(ShowsResult());
}

TEST_F(JigsawTest, TheHouseIsZoomedWithTwoFingersThoughAJigsawTakesOne) {
    OpenJigsaw();
    // The switch for several touches belongs to the input as a whole, so the house has to turn on
    // what the jigsaw turned off.
    EXPECT_FALSE(Input::MultiTouch());
    Scenes::Load("Gallery");
    Pass(0.5);
    Tap("RoomTab");
    EXPECT_TRUE(Input::MultiTouch());
}

TEST_F(JigsawTest, WhileTheLastMagnifierWaitsItsButtonPlaysNoVideo) {
    GameDataManager::GetSeekProperty(1);
    OpenJigsaw();
    // The first tap takes the last magnifier, so the count is already 0 at the second. That alone
    // must not ask for a video while the magnifier is still waiting for its piece.
    for (int taps = 0; taps < 2; taps++) Tap("TopBar/Hint");
    EXPECT_EQ(Reported("reward_request"), 0);
    Pass(0.2);
    Touch(Screen::ToPixels(GripOf(Waiting())));
    Pass(0.5);
    Tap("TopBar/Hint");
    EXPECT_EQ(Reported("reward_request"), 1);
}

TEST_F(JigsawTest, ABannerLiftsTheTrayAndTheBoardMakesRoom) {
    OpenJigsaw();
    PutRight(Waiting());
    const float before = Level().tray->node->CanvasPosition().y;
    // The event is raised twice but the tray may rise by 280 only once, so repeated banners do not
    // add up.
    for (int shown = 0; shown < 2; shown++) ADSStateManager::BannerShewCallBack.Raise();
    EXPECT_FLOAT_EQ(Level().tray->node->CanvasPosition().y, before + 280);
    EXPECT_GT(Table().node->WorldRect().y, Level().tray->node->WorldRect().Top());
    // Pieces are dragged once more to check that touches still match the board and tray after both
    // have moved.
    FillTo(20);
}

TEST_F(JigsawTest, InAStoryItsStarsAreTheStorys) {
    OpenJigsaw();
    OpenInStory(StoryKind::jigsaw);
    EXPECT_EQ(Reported("g4_start_editor"), 1);
    // Nothing has been placed yet, and an opened story level without progress reads as "-1".
    EXPECT_EQ(Game4DataManager::GetGame4Progress(storyLevel), "-1");
    FillTo(81);
    EXPECT_EQ(Game4DataManager::GetTemplateMaxStarNum(storyLevel), 3);
    // The same play must not count twice: the story gets the stars and the completion, while the
    // jigsaw's own record and its count of finished levels stay at zero.
    EXPECT_EQ(Best(), 0);
    EXPECT_EQ(std::tuple(Board().allStarCount, Board().game4FinishCount, Board().game2FinishCount),
              std::tuple(3, 1, 0));
    EXPECT_EQ(Board().storyStageFinishCount[0], 1);
}

TEST_F(JigsawTest, TheOldPhotographIsPlayedToThreeStarsAndLeadsOnToAPuzzle) {
    Open(HomePage::story, *InTheStory("g4-01-03"));
    ASSERT_NO_FATAL_FAILURE(FillTo(81));
    EXPECT_EQ(Game4DataManager::GetTemplateMaxStarNum("g4-01-03"), 3);
    ASSERT_NO_FATAL_FAILURE(GoOn());
    AwaitLevel();
    // The next level is in another scene, so going on from a jigsaw must pick the scene by the
    // kind of level and not stay in its own.
    EXPECT_EQ(Scenes::Active(), SceneName::story);
    EXPECT_EQ(Board().templateName, "g4-01-04");
}

TEST_F(JigsawTest, TheNewPhotographWaitsInItsChapterForAVideoAndEndsTheStory) {
    const LevelPtr before = *std::prev(InTheStory("g4-02-06"));
    // Gives the level before a star and shows its result panel directly, so the way onwards can be
    // tested without playing that puzzle.
    Game4DataManager::SetTemplateMaxStarNum(before->name, 1, true);
    const auto goOnFromThePuzzleBefore = [&] {
        Open(HomePage::story, before);
        PuzzleLevelController::Instance->ShowTemplateCompletedPanel(1);
        Tap("FinishUI/Next");
    };
    goOnFromThePuzzleBefore();
    ASSERT_TRUE(Await([] { return Shows("Unlock/Offer"); })) << ScreenReader::Describe();
    EXPECT_EQ(Scenes::Active(), SceneName::home);
    // The flag that brought the player to the offer has to be cleared, or a later visit to the
    // home scene would show the offer again.
    EXPECT_FALSE(Board().isAdStoryReturn) << "only this once";

    Settings::Set("adverts", "");
    Tap("Unlock/Offer");
    ASSERT_NO_FATAL_FAILURE(WatchVideo());
    Settings::Set("adverts", "none");
    AwaitLevel();
    EXPECT_EQ(Scenes::Active(), SceneName::jigsaw);

    goOnFromThePuzzleBefore();  // nothing is in the way any more
    AwaitLevel();
    ASSERT_EQ(Scenes::Active(), SceneName::jigsaw);
    ASSERT_NO_FATAL_FAILURE(FillTo(81));
    EXPECT_EQ(Game4DataManager::GetTemplateMaxStarNum("g4-02-06"), 3);
    ASSERT_NO_FATAL_FAILURE(GoOn());
    // This level is the last of the story, so going on leads home and not to a further level.
    EXPECT_TRUE(Await([] { return Scenes::Active() == SceneName::home; }));
}

TEST_F(JigsawTest, AnotherAccountFindsNoPiecesOnTheBoard) {
    OpenJigsaw();
    FillTo(10);
    // Changing the account must clear both the pieces and the stored count. If one were left, the
    // new player would find someone else's progress.
    UserInfoMgr::Instance->UpdateUserInfo(std::make_shared<UserInfo>(), false);
    Reopen();
    EXPECT_EQ(Level().correctPlacedGridNodeNum, 0);
    EXPECT_FALSE(Preferences::Has("Game2CorrectGridNodeNum_g2-00-023"));
}

TEST_F(JigsawTest, ADamagedPictureLeadsHomeAndIsUnpackedAnew) {
    OpenJigsaw(1);
    Damage("g2-00-024.jpg", "no picture");
    Reopen();
    ExpectWayHome();
    // The failed attempt must not leave the broken picture in place: opening the same level again
    // works, and a piece can be placed.
    OpenJigsaw(1);
    FillTo(1);
}

TEST_F(JigsawTest, GameWinPutsTheTrayAway) {
    OpenJigsaw();
    Level().GameWin();
    Pass(1);
    // The two messages, for a completed jigsaw and a won game, together have to appear twice in
    // the log.
    EXPECT_EQ(Logged("拼图完成！") + Logged("游戏胜利"), 2);
    EXPECT_FALSE(Shows("Tray"));
    Tap("TopBar/Back");
    EXPECT_TRUE(Shows("PauseUI"));
}

TEST_F(JigsawTest, ADragStaysWithinItsBudget) {
    OpenJigsaw();
    // Measures with an empty board and with at least 55 cells filled, each time while a piece is
    // held over its place. Ending the touches and waiting half a second leaves the tray ready for
    // the next round.
    for (const int cells : {0, 55}) {
        FillTo(cells);
        Piece& piece = Waiting();
        Lift(piece);
        MoveTo(FingerFor(piece, piece.shape.Anchor()));
        Pass(0.2);
        const Renderer::Cost cost = CostOfDrawing();
        EXPECT_LE(cost.calls, 40);
        EXPECT_LE(cost.overdraw, 2.5f);
        EXPECT_GT(cost.overdraw, 1) << "nothing was measured";
        EXPECT_LE(cost.textureMegabytes, 100);
        Input::EndAllTouches();
        Pass(0.5);
    }
}

// ---- tutorials

TEST_F(JigsawTutorial, KindBShowsTheMoveOnceAndHelpsWithTheFirstMistake) {
    Begin(5);
    EXPECT_TRUE(Game2DataManager::IsUserTypeB()) << "a stored kind that is neither is drawn anew";
    EXPECT_EQ(Waiting().shape.rightGridNodeIndexList, Game2Controller::tutorialFirstGroupIndexList);
    Tap("TopBar/Hint");
    // The magnifier is blocked while the hand shows the move, so all three are still there.
    EXPECT_EQ(Hints(), 3);
    EXPECT_TRUE(IsPending());
    Pass(1.8);
    EXPECT_FALSE(IsPending() || Shows("TutorialHand") || Shows("TutorialStepPanel"));

    Piece& piece = Waiting();
    PutWrong(piece);
    EXPECT_EQ(Says("TutorialWordBubble"), "放错位置啦，看看发亮的格子");
    EXPECT_EQ(Tinted(CellTint::RightPlace), Sorted(piece.shape.rightGridNodeIndexList));
    // The first piece belongs at {4, 5}, so {0, 4} is wrong as well. Help is given for the first
    // mistake only and disappears even though the second drop is no better.
    Put(piece, {0, 4});
    EXPECT_FALSE(Shows("TutorialWordBubble") || Shows("TutorialHand") ||
                 Game2DataManager::tutorialEnableState);
    EXPECT_EQ(Tinted(CellTint::RightPlace), Cells{});
}

TEST_F(JigsawTutorial, KindBStepsBackForWhoIsFasterThanItsHand) {
    // Begin would wait for the hand, and this test has to place the piece before it appears, so
    // the preference is set directly.
    Preferences::SetInt("Game2TutorialEnableState", 1);
    OpenJigsaw();
    Pass(0.2);
    PutRight(Waiting());
    Pass(0.5);
    EXPECT_FALSE(IsPending() || Shows("TutorialHand") || Shows("TutorialStepPanel"));
}

TEST_F(JigsawTutorial, KindAPractisesWithACopyAndEndsWithPraise) {
    Begin(1);
    // The practice piece is a child of the tutorial panel and not one of the tray, so Waiting
    // cannot find it.
    Piece& copy = *Game2UIController::Instance->tutorialPanel->node->GetInChildren<Piece>();
    const auto dropBeside = [&](float cells) {
        Lift(copy);
        // The offset is in cells, to the right of the anchor {4, 5}. A drop 1.02 cells away fails
        // and brings the hand back, one 0.98 away counts, so the tolerance is about one cell.
        MoveTo(FingerFor(copy, {4, 5}) + Vec2{cells * Table().originalTextureUnitSize, 0});
        EXPECT_FALSE(Shows("TutorialHand"));
        Release();
        Pass(0.7);
    };
    dropBeside(1.02f);
    EXPECT_TRUE(Shows("TutorialHand") && IsPending());
    dropBeside(0.98f);
    // The copy counts as the real first piece, whose four cells are now right.
    EXPECT_EQ(Level().correctPlacedGridNodeNum, 4);
    EXPECT_FALSE(IsPending());
    EXPECT_EQ(Says("TutorialWordBubble"), "把这块拼图拖到画板上试试吧");

    Piece &piece = Waiting(), &other = Waiting(1);
    PutWrong(piece);
    // While the first real piece is being practised, the others cannot be lifted and the magnifier
    // cannot be used. Both work again only after the closing panel is confirmed.
    Put(other, {6, 0});
    Tap("TopBar/Hint");
    EXPECT_TRUE(other.IsInTray() && Hints() == 3) << "the tray is covered";
    PutRight(piece);
    Tap("TutorialCompletePanel/Ok");
    Pass(0.2);
    EXPECT_FALSE(Shows("TutorialCompletePanel") || Game2DataManager::tutorialEnableState);
    PutRight(other);
}

TEST_F(JigsawTutorial, SkippedItLeavesItsPieceInTheTray) {
    Begin(0);
    Tap("Skip");
    EXPECT_FALSE(IsPending() || Shows("TutorialHand") || Shows("TutorialStepPanel"));
    // The first piece has to be still waiting with index 0 and be placed like any other, without
    // the praise that ends a completed tutorial.
    EXPECT_EQ(Waiting().textureGroupIndex, 0);
    PutRight(Waiting());
    EXPECT_FALSE(Shows("TutorialCompletePanel"));
}

// ---- widgets that wait for a use

TEST_F(JigsawTest, TheUnlockPanelOpensItsJigsawForAWatchedVideoOnly) {
    // The panel works on the level named in these two places, so they are set by hand before it is
    // made.
    Game2DataManager::currentTemplateName = Board().templateName = "g2-00-024";
    const std::string key = "Game2TemplateLockedState_g2-00-024";
    const auto offer = [card = ScreenReader::Find("FindList/Cell2")] {
        const auto panel = Template("Prefab/UnlockTemplatePanel").Make()->Get<Game2UnlockTemplatePanel>();
        panel->SetProperty(*card);
        return panel;
    };
    offer()->CreatADSNotReadyDialog();
    Tap("Unlock");
    EXPECT_TRUE(Shows("ADSNotReadyDialog"));
    // A failed request must not leave the button disabled; after six seconds it can be pressed
    // again.
    Pass(6);
    EXPECT_TRUE(ScreenReader::Find("Unlock")->Get<Button>()->IsInteractable()) << "no video came";
    Tap("ADSNotReadyPanel/Ok");
    Pass(0.5);
    Tap("UnlockTemplatePanel/Close");
    Pass(0.2);
    EXPECT_FALSE(Shows("UnlockTemplatePanel"));

    Settings::Set("adverts", "");
    const Ref<Node> logo = offer()->CreatRewardVideoLogo();
    Tap("Holder");
    Tap("Unlock");
    // Closing the advert early must not unlock the level, so nothing may be stored yet. A second
    // tap asks again.
    Tap("CloseAdvert");
    Pass(1);
    EXPECT_FALSE(Preferences::Has(key) || logo);
    Tap("Unlock");
    WatchVideo();
    // The default of 1 makes a missing key differ from the stored 0 that marks the level as open.
    EXPECT_EQ(Preferences::GetInt(key, 1), 0);
    EXPECT_EQ(Scenes::Active(), "GameScene2");
}

TEST_F(StageTest, TheJigsawsSmallButtonsShowTheirState) {
    const Ref<Node> twoFaces = Template("Prefab/AlternativeButton").Make();
    // State 2 matches neither face, so both are hidden. Going through 1, 0 and 2 on one button
    // also shows that the face shown before is switched off.
    for (const int state : {1, 0, 2}) {
        twoFaces->Get<Game2AlternativeButton>()->SetState(state);
        for (const int face : {0, 1}) EXPECT_EQ(twoFaces->Child(face)->IsActive(), face == state);
    }
    const auto tab = Template("Prefab/ViewIndicatorButton").Make()->Get<Game2ViewIndicatorButton>();
    tab->SetActiveState(true);
    // Being active and being usable are separate: the tab keeps its star and colour although it
    // cannot be pressed.
    tab->SetInteractableState(false);
    tab->PlayShakeAnim();
    EXPECT_EQ(tab->node->Find("Sign")->Get<Image>()->GetSprite().name, "star_on");
    EXPECT_EQ(tab->node->GetInChildren<Text>()->GetColour(), (Colour{1, 0.4156f, 0.6842f}));
    EXPECT_FALSE(tab->node->Get<Button>()->IsInteractable());
}
