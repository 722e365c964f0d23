/*
 * Checks the home screen's level lists from the inside out: first the bare calculation of rows,
 * then saved progress, the countdown and the marks on new pictures, and the whole screen driven by
 * taps. The tests talk to the code through shared static state. They fill LevelLists,
 * MyDataSourceMgr, Board and Preferences, and what the list is to be built from has to be there
 * before OpenHome. Pass then lets time go by for scrolling, pop-ups and the countdown, after which
 * the tests look at cells, texts and saved values.
 */
#include "engine/ui/list_view.h"
#include "game/core/progress/level_progress.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/dates.h"
#include "game/home/lists/gallery_list.h"
#include "game/home/lists/level_positions.h"
#include "game/home/lists/level_start.h"
#include "game/home/lists/level_state.h"
#include "game/home/lists/list_banner_bar.h"
#include "game/home/lists/list_item_cell.h"
#include "game/home/lists/list_item_line.h"
#include "game/home/lists/list_reward_item.h"
#include "game/home/lists/list_rows.h"
#include "game/home/lists/new_pictures.h"
#include "game/home/lists/template_star_displayer.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "tests/support/home_fixture.h"

namespace {

// A letter a row: banner, levels as their places, R reward, T title, S coming soon.
std::string Drawn(const ListContents& contents) {
    std::string drawn;
    for (const ListRow& row : CalcGame1ListItemTypeAndIndexList(contents)) {
        if (row.kind != ListRow::Kind::Levels) {
            drawn += row.kind == ListRow::Kind::Reward   ? Format("R{}", row.first)
                     : row.kind == ListRow::Kind::Banner ? "B"
                     : row.kind == ListRow::Kind::Title  ? "T"
                                                         : "S";
        } else {
            // The plus joins levels that share a row: a row with first 2 and count 2 becomes
            // "2+3".
            for (int i = 0; i < row.count; i++) drawn += Format("{}{}", i ? "+" : "", row.first + i);
        }
        // Each row ends in a space, the last one too, so the expected texts end in one as well.
        drawn += " ";
    }
    return drawn;
}

class HomeLists : public HomeTest {
protected:
    // The result is dereferenced at once, so the list must have been built by OpenHome before.
    static GalleryList& List() { return *Stage::Find("FindList", true)->Get<GalleryList>(); }
    // Goes by the level's name through the cells the list holds at the moment, and gives null for
    // a level without one. So it serves both to reach a cell and to ask whether the list has come
    // to a level.
    static Ref<ListItemCell> CellOf(const std::string& level) {
        for (const auto& cell : List().node->GetAllInChildren<ListItemCell>(false))
            if (cell->ItemData()->name == level) return cell;
        return nullptr;
    }
};

}  // namespace

TEST(HomeRows, EveryLevelAndEveryRewardHasOnePlace) {
    // The numbers are levels, new pictures, rewards, level rows before each reward, and levels to
    // a row; the flag asks for the banner. With {7, 3, 2, 2, 2, false} seven levels make the rows
    // 0+1, 2+3, 4+5 and 6, with a reward after every second one. The new pictures don't fill up
    // the row of 6: they begin below the title and count on from 7. An interval of 0 puts all
    // rewards before the first level.
    struct {
        ListContents contents;
        const char* rows;
    } const cases[] = {
        {{0, 0, 0, 2, 2, false}, "S "},
        {{5, 0, 0, 2, 2, false}, "0+1 2+3 4 S "},
        {{5, 0, 0, 2, 3, false}, "0+1+2 3+4 S "},
        {{10, 0, 2, 2, 2, true}, "B 0+1 2+3 R0 4+5 6+7 R1 8+9 S "},
        {{7, 3, 2, 2, 2, false}, "0+1 2+3 R0 4+5 6 R1 T 7+8 9 S "},
        {{7, 3, 3, 2, 2, false},
         "0+1 2+3 R0 4+5 6 R1 R2 T 7+8 9 S "},  // rewards left over don't hide new pictures
        {{3, 0, 2, 0, 2, false}, "R0 R1 0+1 2 S "},
        {{0, 2, 0, 2, 2, false}, "T 0+1 S "},
    };
    for (const auto& list : cases) EXPECT_EQ(Drawn(list.contents), list.rows);

    // Rows count from 0 and include banner and rewards: B is 0, 0+1 is 1, 2+3 is 2, R0 is 3, so
    // level 5 in 4+5 is in row 4. A level that doesn't exist leads to the last row with levels, 7,
    // and not to the closing row 8.
    const auto rows = CalcGame1ListItemTypeAndIndexList({10, 0, 2, 2, 2, true});
    EXPECT_EQ(RowOfLevel(rows, 0), 1);
    EXPECT_EQ(RowOfLevel(rows, 5), 4);
    EXPECT_EQ(RowOfLevel(rows, 99), 7);
    EXPECT_EQ(RowOfLevel(CalcGame1ListItemTypeAndIndexList({5, 0, 0, 2, 2, false}), 1), 0);
}

TEST_F(HomeLists, AStarOpensTheNextLevelAndAVideoAnyOne) {
    LevelLists::game2FreeList = Levels("l", 6);
    // One character a level, in list order, so that a single comparison also shows which levels
    // stayed shut.
    const auto open = [] {
        std::string levels;
        for (const LevelPtr& level : LevelLists::game2FreeList)
            levels += LevelState::GetItemUnlockState(2, level) ? "o" : ".";
        return levels;
    };
    EXPECT_EQ(open(), "o.....");
    // A star opens the level it was won in and the one after it. The star on l1 opens l2, and
    // those on l4 keep l4 open and open l5, while l3 stays shut because neither it nor l2 has any.
    Preferences::SetInt("Game2TemplateMaxStartNum_l1", 1);
    Preferences::SetInt("Game2TemplateMaxStartNum_l4", 2);  // the levels before it have lost theirs
    EXPECT_EQ(open(), "oo.oo.");
    // Index 5 is l6, which no star reaches here: the unlock alone opens it.
    MyDataSourceMgr::UnLockMoBan(LevelLists::game2FreeList[5]);
    EXPECT_EQ(open(), "oo.ooo");

    LevelLists::game9List = Levels("l", 3);
    // A completed level is open whatever came before it, but that opens nothing backwards: l2
    // still waits for l1.
    Game9DataManager::SaveGame9CompleteState("l3", 1, false);
    EXPECT_TRUE(LevelState::GetItemUnlockState(HomePage::clues, LevelLists::game9List[2]));
    EXPECT_FALSE(LevelState::GetItemUnlockState(HomePage::clues, LevelLists::game9List[1]));
}

TEST_F(HomeLists, TheWaitForAPictureGoesOnWhileThePlayerIsAway) {
    NewPictures::LoadCountDownWithView();
    // With nothing saved the wait starts in full: 43200 seconds are twelve hours.
    EXPECT_EQ(HomeController::curcountDown_Game1, 43200);

    // What was left, less the time since it was saved: 100 - 40 = 60. The result stays between 0
    // and the full wait. 100 - 120 gives 0, and a time saved a day ahead of the clock would give
    // 50 + 86400, which is cut to 43200.
    struct {
        int left, secondsAgo, now;
    } const cases[] = {{100, 40, 60}, {100, 120, 0}, {50, -86400, 43200}, {-5, 0, 0}};
    for (const auto& wait : cases) {
        Preferences::SetInt("Game1PreviousRemainingTime", wait.left);
        Preferences::SetString("Game1PreviousCountDownTime",
                               Dates::ToText(Dates::AddSeconds(Clock::Now(), -wait.secondsAgo)));
        NewPictures::LoadCountDownWithView();
        EXPECT_EQ(HomeController::curcountDown_Game1, wait.now) << wait.secondsAgo;
    }
    Preferences::SetInt("Game1PreviousRemainingTime", 70);
    // A time that can't be read counts as no time gone by, so the 70 seconds saved are kept.
    Preferences::SetString("Game1PreviousCountDownTime", "29. Dezember, 9 Uhr");  // a language of old
    NewPictures::LoadCountDownWithView();
    EXPECT_EQ(HomeController::curcountDown_Game1, 70);
}

TEST_F(HomeLists, APictureIsNewUntilItIsPlayed) {
    const LevelList levels = Levels("l", 2);
    for (const LevelPtr& level : levels) NewPictures::SaveFindingGameNewPic(level);
    // The saved text is compared letter by letter, since players' saves hold this form: key names
    // and their order are part of it.
    EXPECT_EQ(Preferences::GetString("Game1GetNewPicList"),
              R"([{"name":"l1","collectionType":0,"isNew":1},{"name":"l2","collectionType":0,"isNew":1}])");
    NewPictures::UpdateFindingGameNewPicList("l1");
    // A name that isn't in the list must leave the others as they are, so l2 is still new
    // afterwards.
    NewPictures::UpdateFindingGameNewPicList("unknown");
    EXPECT_FALSE(NewPictures::IsShowItemNewPic("l1"));
    EXPECT_TRUE(NewPictures::IsShowItemNewPic("l2"));
}

TEST_F(HomeLists, CurrentAndHighestLevelAgree) {
    LevelLists::game1FreeList = Levels("l", 4);
    LevelLists::game2FreeList = Levels("l", 9);
    // The larger of the two saved numbers wins and is written back as the highest. Game 2 has nine
    // levels here, so 40 comes down to 10, one past the last.
    struct {
        int current, highest, then;
    } const cases[] = {{5, 3, 5}, {2, 6, 6}, {40, 1, 10}, {1, 1, 1}};
    for (const auto& player : cases) {
        Preferences::SetInt("Game2CurrentLocalLevel", player.current);
        Preferences::SetInt("Game2HighestLevel", player.highest);
        LevelPositions::GetHighestLevel();
        LevelPositions::LoadLocalLevel();
        EXPECT_EQ(LevelPositions::Current(2), player.then);
        EXPECT_EQ(Preferences::GetInt("Game2HighestLevel"), player.then);
    }
    // Game 1 stops at its last level instead: with four levels, a saved 5 becomes 4.
    Preferences::SetInt("Game1CurrentLocalLevel", 5);
    LevelPositions::LoadLocalLevel();
    EXPECT_EQ(LevelPositions::Highest(1), 4);  // there is no fifth
}

TEST_F(HomeLists, HundredsOfLevelsFlingByAFewRowsAndComeBackToTheSamePlace) {
    SetFindLevels(600);
    Board().isFullUnlock = true;
    OpenHome();
    const Ref<ListView> view = List().node->Get<ListView>();
    EXPECT_FALSE(Shows("Up"));
    // The speed is set anew every 0.4 seconds, so the list keeps moving fast while rows are looked
    // up in each frame.
    for (int fling = 0; fling < 10; fling++) {
        view->SetVelocity({0, 14000});
        for (int frame = 0; frame < 40; frame++) {
            Pass(0.01);
            const int centre = List().GetScreenCenterItem();
            // Two levels share a row and names count from 1, so row 0 holds g1-1 and g1-2. The
            // second cell of the centre row must be there in each frame, or the player would see a
            // gap.
            ASSERT_TRUE(CellOf(Format("g1-{}", centre * 2 + 2))) << centre;
        }
    }
    view->Stop();
    const int place = List().GetScreenCenterItem();
    EXPECT_GT(place, 60);
    // The list is past row 60 by now, yet holds seven lines at most: lines must be used again
    // rather than made for all 300 rows.
    EXPECT_LE(List().node->GetAllInChildren<ListItemLine>().size(), 7u);

    const std::string level = Format("g1-{}", place * 2 + 1);
    // Starting a level and coming home builds the screen anew, and the list has to return to the
    // row of the level that was played.
    CellOf(level)->OnGalleryListItemCellClick();
    EXPECT_EQ(Board().templateName, level);
    OpenHome();
    EXPECT_EQ(List().GetScreenCenterItem(), place);

    // The arrows lead to the level reached if it lies their way, and else to the end.
    Board().currenPlayMaxLevel = 21;
    // The pairs follow on from each other, so their order counts. From beyond row 60 the first Up
    // stops at level 21 and the second goes on to level 1; the way down stops at 21 again and then
    // ends at 600.
    for (const auto& [arrow, shown] :
         {std::pair{"Up", "g1-21"}, {"Up", "g1-1"}, {"Down", "g1-21"}, {"Down", "g1-600"}}) {
        Tap(arrow);
        Pass(0.4);
        EXPECT_TRUE(CellOf(shown)) << arrow << " to " << shown;
    }
    EXPECT_FALSE(Shows("Down"));
    EXPECT_EQ(Errors(), 0);
}

TEST_F(HomeLists, ANewPictureIsWaitedForOnEveryPageAndPopsUpInTheList) {
    SetFindLevels(3);
    LevelLists::game2FreeList = Levels("g2-", 2);
    LevelLists::game1CurrentRewardList = Levels("prize", 1);
    *MyDataSourceMgr::game1TopUpdateList = Levels("new", 2);
    OpenHome();
    EXPECT_EQ(TextOf("Wait"), "12:00:00");
    EXPECT_TRUE(Shows("ListRewardItem"));
    Tap("PictureTab/Face");
    // Ten seconds on another page have to count as well: twelve hours less ten seconds is
    // 11:59:50.
    Pass(10);
    Tap("FindTab/Face");
    Pass(0.4);
    EXPECT_EQ(TextOf("Wait"), "11:59:50");

    const LevelPtr picture = MyDataSourceMgr::game1TopUpdateList->front();
    List().ResetCountDown(picture);
    Pass(3.1);
    // 3.1 seconds after the reset three have been counted. Had the old countdown kept running
    // beside the new one, twice as many would be gone.
    EXPECT_EQ(HomeController::curcountDown_Game1, 43197);  // one clock, not two
    // The picture follows the three levels in sequence, while its caption counts the new pictures
    // by themselves and says 1.
    EXPECT_EQ(picture->sequence, 4);
    EXPECT_EQ(LevelState::Caption(1, picture), "关卡 1");
    EXPECT_TRUE(Shows("DailyNew"));
    // The card pops up by growing, and has to end at its full size.
    EXPECT_EQ(CellOf("new1")->node->Find("Card")->Scale().x, 1);
    EXPECT_TRUE(NewPictures::IsShowItemNewPic("new1"));
    CellOf("new1")->OnGalleryListItemCellClick();
    EXPECT_FALSE(NewPictures::IsShowItemNewPic("new1"));
    // Leaving for a level saves the time left, so the wait can go on from there.
    EXPECT_EQ(Preferences::GetInt("Game1PreviousRemainingTime"), 43197);
}

TEST_F(HomeLists, TheNoticeLeadsToTheDailyPictureAndLaterToThoseThatHaveCome) {
    SetFindLevels(60);
    *MyDataSourceMgr::game1TopUpdateList = Levels("new", 2);
    OpenHome();
    // The first round starts at the far end and the second at the top, so in both the notice has
    // to move the list a long way. Sixty levels fill 30 rows, and the pictures that have come
    // stand below them.
    for (const bool hasCome : {false, true}) {
        if (hasCome) List().ResetCountDown(MyDataSourceMgr::game1TopUpdateList->front());
        Pass(0.5);
        List().moveToIndex(hasCome ? 0 : List().LastRow());
        Pass(0.5);
        List().NoticeMoveToGame1IndexPos();
        Pass(0.5);
        EXPECT_EQ(Shows("BottomBar"), !hasCome);
        EXPECT_EQ(CellOf("new1") != nullptr, hasCome);
    }
}

TEST_F(HomeLists, AfterAStartThePictureOfTheDayIsInViewOnceItIsReady) {
    *MyDataSourceMgr::game1TopUpdateList = Levels("new", 2);
    // Level 20 would draw the list away from the top, so being at the top shows that the finished
    // wait took precedence.
    Board().currenPlayMaxLevel = 20;
    Preferences::SetInt("FirstToSetcountDownTime", 1);
    for (const int left : {600, 0}) {
        Preferences::SetInt("Game1PreviousRemainingTime", left);
        OpenHome();
        EXPECT_EQ(List().IsAtTop(), left == 0);
    }
    // The last round left the list at the top, where the first level has a cell to tap.
    CellOf("g1-1")->OnGalleryListItemCellClick();
    Board().curItemData = LevelLists::game1FreeList[19];
    OpenHome();
    EXPECT_FALSE(List().IsAtTop()) << "who comes from a level stays there";
}

TEST_F(HomeLists, TheFirstGuideFindsItsLevelBelowAnyNumberOfRewardRows) {
    // Without an interval all reward rows stand above the first level, so twelve of them push it
    // far down and the list has to scroll to it. With one or none it stays at the top.
    Board().rewardTemplateIntervalRow = 0;
    for (const int rewards : {0, 1, 3, 12}) {
        Preferences::SetInt("galleryTutorialEnableKey", 1);
        LevelLists::game1CurrentRewardList = Levels("prize", rewards);
        OpenHome();
        ASSERT_TRUE(Shows("Begin") && CellOf("g1-1")) << rewards;
        EXPECT_TRUE(ScreenReader::PlaceOf(*CellOf("g1-1")->node).pixel) << rewards;
        EXPECT_EQ(List().IsAtTop(), rewards <= 1);
    }
}

TEST_F(HomeLists, TheSpecialBannerOffersWhatIsStillLocked) {
    Board().specialTabwitch = 1;
    MyDataSourceMgr::game1NewRewardList = Levels("prize", 2);
    // The first prize is already open, so the banner has to pass over it and offer the second.
    GameDataManager::SetTemplateUnlockState("prize1", true);
    OpenHome();
    EXPECT_EQ(Part<ListBannerBar>().node->FindDeep("Number")->Get<Text>()->GetText(), "关卡 2");
    // The scene must exist before the video ends, because the reward starts the level at once.
    AddScene("GameScene1", "Level\n");
    Tap("Skip");
    ADSStateManager::RewardedCompletedCallBack.Raise(RewardType::BannerReward);
    Pass(0.1);
    EXPECT_EQ(Scenes::Active() + " " + Board().templateName, "GameScene1 prize2");

    OpenHome();
    EXPECT_TRUE(Shows("ListEmptyItem") && !Shows("BottomBar"));
}

TEST_F(HomeLists, WithoutAdvertsARewardRowOpensOnce) {
    SetFindLevels(2);
    Board().allAdsEnableState = false;
    LevelLists::game1CurrentRewardList = Levels("prize", 1);
    Game1DataManager::SetRewardMinTime("prize1", 75);
    OpenHome();
    // Drawing the row a second time must not count its level as acquired again.
    List().RefreshAllShowItem();
    EXPECT_EQ(Board().acquireLevelCount, 1);
    EXPECT_EQ(TextOf("Best"), "01:15");
    EXPECT_FALSE(Shows("Watch") || Shows("Kind"));
}

TEST_F(HomeLists, StoryAndFestivalLevelsFollowTheirChapter) {
    LevelLists::game4FreeList = Levels("l", 24);
    // Chapters start at indexes 0, 10 and 20, so index 23 is the fourth level of the third
    // chapter: 20 + 4 = 24, the number GetCurrentPlayLevel gives below.
    MyDataSourceMgr::StageTitleIndex = {0, 10, 20};
    const LevelPtr level = LevelLists::game4FreeList[23];
    level->stage = 3, level->level = 4, level->gameType = 5;
    EXPECT_FALSE(LevelState::GetItemUnlockState(4, level));
    // l23 stands just before the level, at index 22, and its star opens it.
    Game4DataManager::SetTemplateMaxStarNum("l23", 1, false);
    EXPECT_TRUE(LevelState::GetItemUnlockState(4, level));
    LevelStart::StartGame(4, level);
    EXPECT_TRUE(Board().storyMode);
    EXPECT_EQ(Game4DataManager::GetCurrentPlayLevel(), 24);
    EXPECT_EQ(Game4DataManager::GetGameStage2CurrentLevel(), 4);
    // With one level a row, two titles and twenty levels take rows 0 to 21, so the third title is
    // row 22.
    EXPECT_EQ(StoryRows(24, MyDataSourceMgr::StageTitleIndex, 1)[22], (ListRow{ListRow::Kind::Title, 3}));

    // The same level now stands for the festival's fourth: its name l24 isn't in this list of
    // four, and the stars on l3 open it.
    MyDataSourceMgr::gameNewYearFreeList = Levels("l", 4);
    EXPECT_FALSE(LevelState::GetItemUnlockState(8, level));
    NewYearGameDataManager::SetTemplateMaxStarNum("l3", 2);
    EXPECT_TRUE(LevelState::GetItemUnlockState(8, level));
    EXPECT_EQ(NewYearGameDataManager::GetCurrentPlayLevel(), 4);

    // Story mode is still on from the start above, so kind 6 coming first shows that a start also
    // turns it off.
    for (const auto& [kind, scene] : {std::pair{6, "GameScene1"}, {5, "GameScene4"}}) {
        AddScene(scene, "Level\n");
        level->gameType = kind;
        LevelStart::StartGame(8, level);
        Scenes::Run();
        EXPECT_EQ(Scenes::Active(), scene);
        EXPECT_TRUE(Board().newWuYiMode);
        EXPECT_EQ(Board().storyMode, kind != 6);
    }
}

TEST_F(HomeLists, ARowShowsUpToThreeStars) {
    Build("Row\n  + TemplateStarDisplayer allMaskStarList=[A, B, C]\n  A\n  B\n  C\n");
    const auto stars = Stage::Find("Row")->Get<TemplateStarDisplayer>();
    stars->DisplayStarNum(7);
    EXPECT_TRUE(Shows("C"));
    // The failing call below must leave the row as this one set it, with A alone showing.
    stars->DisplayStarNum(1);
    EXPECT_THROW(stars->DisplayStarNum(-1), std::out_of_range);
    EXPECT_TRUE(Shows("A") && !Shows("B"));
}
