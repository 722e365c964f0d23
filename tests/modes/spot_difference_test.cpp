/*
 * Plays the two-picture mode through simulated touches and checks it against its saved data, its
 * reports and what the stage shows. The fixture reaches the running level through
 * Game3Controller::Instance, so a test has to open a level before it uses the picture helpers.
 * FindUpTo touches differences until the level's own counter is reached, and expectations on
 * stars, notes and totals build on that. After zooming and dragging, both pictures must still
 * cover their windows.
 */
#include "engine/draw/image.h"
#include "engine/scene/stage.h"
#include "game/core/saves/save_store.h"
#include "game/modes/spot_difference/game3_compare_image.h"
#include "game/modes/spot_difference/game3_controller.h"
#include "game/modes/spot_difference/game3_data_manager.h"
#include "game/modes/spot_difference/game3_differentia.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "tests/support/picture_level_fixture.h"

namespace {

class DifferenceTest : public PictureLevelTest {
protected:
    void OpenTwins(size_t index = 0) { Open(HomePage::difference, LevelLists::game3FreeList.at(index)); }
    static Game3Controller& Level() { return *Game3Controller::Instance; }
    static Game3CompareImage& Upper() { return *Level().upperCompareImageComponent; }
    static Game3CompareImage& Lower() { return *Level().lowerCompareImageComponent; }
    static Vec2 MiddleOf(const Game3CompareImage& picture) {
        return picture.node->Parent()->CanvasPosition();
    }
    // A difference is drawn in just one of the two pictures, as ArePlayedToThreeStars checks. This
    // picks the node on that side, falling back to the lower picture without asking it.
    static const Node& Lit(int index) {
        return *(Upper().At(index).GetSelfImageVisibleState() ? Upper() : Lower()).At(index).node;
    }

    // In the two pictures by turns.
    void FindUpTo(int count) {
        // The count is a total for the level, not a number of further finds, and is capped at what
        // the level holds. The index walks on past differences found earlier: with one found,
        // FindUpTo(2) skips 0 and touches 1 in the upper picture. Even indices are touched in the
        // lower one.
        for (int i = 0; Level().foundDifferentiaNum < std::min(count, Level().totalDifferentiaNum); i++) {
            if (Upper().At(i).IsFound()) continue;
            Touch(*(i % 2 ? Upper() : Lower()).At(i).node);
            // Leaves the helper when a touch did not register; otherwise the counter would stand
            // still and the index run past the last difference.
            ASSERT_TRUE(Upper().At(i).IsFound() && Lower().At(i).IsFound())
                << Board().templateName << " " << i;
        }
    }
    void FindAll() { FindUpTo(Level().totalDifferentiaNum); }
    // The fingers lie on either side of the middle at the given distance, so 100 to 500 spreads
    // them from 200 to 1000 units, five times as far. Both move before each frame, in eleven
    // positions from step 0 to 10, so the middle stays fixed.
    void Pinch(Vec2 middle, float from, float to) {
        const auto place = [&](int finger, float apart) {
            return Screen::ToPixels(middle + Vec2{finger ? apart : -apart, 0});
        };
        for (const int finger : {0, 1}) Input::TouchDown(finger, place(finger, from));
        for (float step = 0; step <= 10; step++, Frame())
            for (const int finger : {0, 1})
                Input::TouchMove(finger, place(finger, Lerp(from, to, step / 10)));
        for (const int finger : {0, 1}) Input::TouchUp(finger);
        Pass(0.5);
    }
    static void ExpectBothFillTheirWindows() {
        EXPECT_EQ(Upper().node->AnchoredPosition(), Lower().node->AnchoredPosition());
        EXPECT_EQ(Upper().node->Scale(), Lower().node->Scale());
        const Rect window = Upper().node->Parent()->WorldRect();
        // An intersection cannot exceed the window, so its diagonal matches only if the picture
        // covers the window fully; the margin absorbs rounding.
        EXPECT_NEAR(Upper().node->WorldRect().Intersection(window).Size().Length(), window.Size().Length(),
                    0.01);
    }
    static int Best() { return Game3DataManager::GetTemplateStarNum(Board().templateName); }
};

class DifferenceLevels : public DifferenceTest,
                         public testing::WithParamInterface<size_t> {};  // a third of the list each
class DifferencePlayers : public DifferenceTest,
                          public testing::WithParamInterface<bool> {};  // logged in or not

}  // namespace

TEST(DifferenceStars, HalfEarnsOneAllButThreeTwoAllThree) {
    // The digit at position n is the stars for n finds. With ten, 5 earns one, 7 two and 10 three.
    // Half has to be reached first: 2 of 5 is all but three, yet earns nothing, and 3 of 5 goes
    // straight to two.
    const std::pair<int, std::string> levels[] = {{10, "00000112223"}, {8, "000012223"}, {7, "00002223"},
                                                  {5, "000223"},       {4, "00223"},     {1, "03"}};
    for (const auto& [all, stars] : levels)
        for (int found = 0; found <= all; found++)
            EXPECT_EQ(Game3Controller::StarsFor(found, all), stars[static_cast<size_t>(found)] - '0')
                << found << " of " << all;
}

TEST_P(DifferenceLevels, ArePlayedToThreeStars) {
    // Multiplying before dividing makes the end of one third the start of the next, so no level is
    // skipped or played twice: 20 levels would split into 0 to 5, 6 to 12 and 13 to 19.
    const size_t all = LevelLists::game3FreeList.size(), first = all * GetParam() / 3,
                 end = all * (GetParam() + 1) / 3;
    const bool isLast = end == all;
    const int count = static_cast<int>(end - first);
    OpenTwins(first);
    for (size_t i = first; i < end; i++) {
        ASSERT_EQ(Board().templateName, LevelLists::game3FreeList[i]->name);
        EXPECT_FALSE(Board().curItemData->Title().empty());
        for (int area = 0; area < Level().totalDifferentiaNum; area++)
            EXPECT_NE(Upper().At(area).GetSelfImageVisibleState(),
                      Lower().At(area).GetSelfImageVisibleState());
        ASSERT_NO_FATAL_FAILURE(FindAll());
        EXPECT_EQ(Best(), 3);
        ASSERT_NO_FATAL_FAILURE(GoOn());
        AwaitLevel();
    }
    EXPECT_EQ(Board().allStarCount, 3 * count);
    EXPECT_EQ(Board().game3FinishCount, count);
    // GoOn after the final round opens the level that follows this third, which reports a start of
    // its own; after the very last level there is none and the player lands in the Gallery.
    EXPECT_EQ(Reported("g3_start_editor"), isLast ? count : count + 1);
    EXPECT_EQ(Reported("\"g3_complete\""), count);
    EXPECT_EQ(Scenes::Active(), isLast ? "Gallery" : "GameScene3");
}
INSTANTIATE_TEST_SUITE_P(Third, DifferenceLevels, testing::Values(0, 1, 2));

TEST_P(DifferencePlayers, GoOnWhereTheyLeftAndGainNothingTwice) {
    LoginState::isLogin = GetParam();
    OpenTwins(17);
    Restart();
    EXPECT_FALSE(DB::inst->hislist.Find("g3-00-023"))
        << "a level that was never played stays out of the index";
    FindUpTo(5);
    // The notes count from one, so the indices 0 to 4 are written as 1 to 5, whereas findedItems
    // below holds a flag for each of the ten.
    EXPECT_EQ(Files::Read(Files::Persistent() + "/Game3/TemplateProgress/g3-00-023.prog"), "1\n2\n3\n4\n5\n");
    Reopen();
    EXPECT_EQ(Says("Progress/Count"), "5 / 10");
    EXPECT_NEAR(Stage::Find("Progress")->FindDeep("Fill")->Get<Image>()->Fill(), 0.5f, 0.01f);
    EXPECT_EQ(Level().findedItems, "1,1,1,1,1,0,0,0,0,0");
    EXPECT_EQ(Board().allStarCount, 1);
    FindAll();
    EXPECT_TRUE(Game3DataManager::GetTemplatePerfectCompletedState("g3-00-023"));

    // A finished level comes back as won but without its result. After a restart one find is worth
    // no star in this run, while the record stays at three, and finding everything again adds
    // neither stars nor a finish to the totals.
    Reopen();
    EXPECT_EQ(Game3DataManager::currentGameState, Game3GameState::Win);
    EXPECT_FALSE(ShowsResult());
    Restart();
    FindUpTo(1);
    EXPECT_EQ(Level().currentTemplateStarNum, 0);
    EXPECT_EQ(Best(), 3);
    FindAll();
    EXPECT_EQ(Board().allStarCount, 3);
    EXPECT_EQ(Board().game3FinishCount, 1);
    LoginState::isLogin = !GetParam();
    EXPECT_EQ(Best(), 3);
}
INSTANTIATE_TEST_SUITE_P(LoggedIn, DifferencePlayers, testing::Bool());

TEST_F(DifferenceTest, AMissKeepsTapsAwayUntilItsMarkHasGone) {
    OpenTwins();
    Touch(*Stage::Find("Progress"));
    EXPECT_FALSE(Shows("ErrorIndicator")) << "beside the pictures";
    FindUpTo(1);
    Touch(*Upper().At(0).node);
    EXPECT_TRUE(Shows("ErrorIndicator")) << "it was found before";
    // Falls while the mark is up and is lost. FindUpTo(2) later touches the same spot, and its
    // assertion shows that taps count again after 0.9 seconds.
    Touch(*Upper().At(1).node);
    EXPECT_EQ(Level().foundDifferentiaNum, 1);
    Pass(0.9);
    FindUpTo(2);
}

TEST_F(DifferenceTest, BothPicturesMoveAsOneAndNeverUncoverTheirWindows) {
    OpenTwins();
    Drag(MiddleOf(Upper()), MiddleOf(Upper()) + Vec2{300, 100});
    EXPECT_EQ(Upper().node->AnchoredPosition(), Vec2{}) << "there is no room at the smallest zoom";
    Pinch(MiddleOf(Lower()), 100, 500);
    EXPECT_EQ(Upper().node->Scale().x, 3);

    for (const Vec2 grip : {MiddleOf(Lower()), MiddleOf(Upper())}) {
        const Vec2 before = Upper().node->AnchoredPosition();
        Drag(grip, grip + Vec2{400, 0});
        EXPECT_GT(Upper().node->AnchoredPosition().x, before.x + 250);
        ExpectBothFillTheirWindows();
    }
    const Vec2 before = Upper().node->AnchoredPosition();
    Drag({0, -1250}, MiddleOf(Lower()));
    EXPECT_EQ(Upper().node->AnchoredPosition(), before) << "it began beside them";
    // Long pulls push the pictures to their limit, since shrinking from a corner is where a window
    // would be laid bare if the position were not corrected along with the scale.
    for (int i = 0; i < 3; i++) Drag(MiddleOf(Upper()) - Vec2{600, 400}, MiddleOf(Upper()) + Vec2{600, 400});
    ExpectBothFillTheirWindows();
    Pinch(MiddleOf(Upper()), 500, 300);
    ExpectBothFillTheirWindows();
    Pinch(MiddleOf(Upper()), 500, 100);
    EXPECT_EQ(Upper().node->Scale().x, 1);
    ExpectBothFillTheirWindows();
    EXPECT_FALSE(Shows("ErrorIndicator"));
}

TEST_F(DifferenceTest, AHintBringsItsDifferenceIntoViewAndHoldsThePicturesUntilItIsFound) {
    GameDataManager::GetSeekProperty(5);
    OpenTwins();
    Pinch(MiddleOf(Upper()) + Vec2{-300, 300}, 60, 300);
    for (int found = 1; found <= 5; found++) {
        // The second tap must not cost anything: five hints last for five finds, with one gone per
        // round.
        Tap("TopBar/Hint");
        Tap("TopBar/Hint");
        Pass(0.2);
        EXPECT_EQ(GameDataManager::GetTotalSeekPropertyNum(), 5 - found);
        ExpectBothFillTheirWindows();
        const Rect window = Upper().node->Parent()->WorldRect();
        const auto shown = Upper().GetNextUnfoundDifferentiaIndex(window.Min(), window.Min() + window.Size());
        ASSERT_TRUE(shown && shown->stateIndex == UnfoundDifferentia::inView);
        const Vec2 place = Lit(shown->innerIndex).CanvasPosition();
        Drag(place, place + Vec2{200, 200});
        EXPECT_EQ(Lit(shown->innerIndex).CanvasPosition(), place);
        Touch(Lit(shown->innerIndex));
        ASSERT_EQ(Level().foundDifferentiaNum, found);
        EXPECT_FALSE(Shows("Spotlight"));
    }
    EXPECT_EQ(Board().consumedSeekPropNumPerTemplate, 5);
}

TEST_F(DifferenceTest, TheTutorialWaitsForAFreshLevelAndPointsAtTheLargestDifference) {
    // A level with a find already in it leaves the tutorial enabled, so it is still due when an
    // untouched level opens.
    OpenTwins(1);
    FindUpTo(1);
    Game3DataManager::SetTutorialEnableState(true);
    Reopen();
    FindUpTo(2);
    EXPECT_TRUE(Game3DataManager::GetTutorialEnableState());

    OpenTwins(0);
    int largest = 0;
    const auto size = [](int index) { return Lit(index).Size().x * Lit(index).Size().y; };
    for (int i = 1; i < 5; i++) largest = size(i) > size(largest) ? i : largest;
    Pass(2);
    EXPECT_TRUE(Shows("双指张开*"));
    Touch(Lit(largest));
    Pass(4.2);
    EXPECT_FALSE(Game3DataManager::GetTutorialEnableState());
    EXPECT_NEAR((Stage::Find("Hand")->CanvasPosition() - Lit(largest).CanvasPosition()).y, -20, 0.1);
    Touch(Lit((largest + 1) % 5));
    EXPECT_EQ(Level().foundDifferentiaNum, 0) << "neither while it shows the zoom, nor in the dark";
    Touch(Lit(largest));
    EXPECT_FALSE(Shows("Spotlight") || Shows("DifferenceTutorial"));
    FindAll();
}

TEST_F(DifferenceTest, ABannerCoversNothingAndStaysOutOfTheStory) {
    Settings::Set("adverts", "");
    Board().bannerEnable = true;
    OpenTwins();
    EXPECT_GT(Stage::Find("Progress")->WorldRect().y,
              Stage::Find("Banner")->FindDeep("Strip")->WorldRect().Top());
    ADSStateManager::BannerShewCallBack.Raise();
    EXPECT_EQ(Logged("为Banner的出现调整UI布局"), 1);
    OpenInStory(StoryKind::difference);
    EXPECT_FALSE(Shows("Banner"));
}

TEST_F(DifferenceTest, AWipeTakesTheNotesAndALevelOncePerfectHasNoPresent) {
    OpenTwins();
    FindUpTo(1);
    ASSERT_TRUE(Files::Read(Files::Persistent() + "/Game3/TemplateProgress/g3-00-006.prog"));
    Game3DataManager::DeleteAllGame3Data();
    EXPECT_FALSE(Files::Read(Files::Persistent() + "/Game3/TemplateProgress/g3-00-006.prog"));

    // Set by hand before the remaining finds, so the level already counts as perfect and
    // completing it must bring no gift.
    Game3DataManager::SetTemplatePerfectCompletedState("g3-00-006", true);
    FindAll();
    Pass(5);
    EXPECT_EQ(Reported("gift_show"), 0);
}

TEST_F(DifferenceTest, InAStoryItsStarsAreTheStorysAndItIsTakenUpWhereItWasLeft) {
    OpenTwins();
    LoginState::isLogin = true;
    OpenInStory(StoryKind::difference);
    EXPECT_EQ(Reported("g4_start_editor"), 1);
    FindUpTo(1);
    for (const bool isLogin : {true, false}) {
        LoginState::isLogin = isLogin;
        Reopen();
        EXPECT_EQ(Level().foundDifferentiaNum, 1);
        const HistoryInfo account = DB::inst->getMbprogress(storyLevel);
        EXPECT_EQ(std::pair(account.FindedItems, account.progress), std::pair(std::string("1"), 1));
    }
    FindAll();
    EXPECT_EQ(Game4DataManager::GetTemplateMaxStarNum(storyLevel), 3);
    EXPECT_EQ(Best(), 0);
    EXPECT_EQ(std::tuple(Board().allStarCount, Board().game4FinishCount, Board().game3FinishCount),
              std::tuple(3, 1, 0));
}

TEST_F(DifferenceTest, ADamagedLevelLeadsHomeAndIsUnpackedAnew) {
    // In turn: JSON cut short, JSON that parses but describes only the background, an empty
    // picture and a file that is no picture.
    const std::pair<const char*, const char*> damages[] = {
        {"g3-00-007.json", "{\"skins\":"},
        {"g3-00-007.json",
         R"({"skins":{"default":{"background":{"background":{"x":1,"y":1,"width":9,"height":9}}}}})"},
        {"background.jpg", ""},
        {"3.png", "no picture"}};
    for (const auto& [file, content] : damages) {
        // Each round starts with an intact level of five differences, so from the second round on
        // this also checks that the earlier damage was undone.
        OpenTwins(1);
        ASSERT_EQ(Level().totalDifferentiaNum, 5);
        Damage(file, content);
        Reopen();
        ExpectWayHome();
    }
}

TEST_F(DifferenceTest, TenDifferencesStayWithinTheBudget) {
    OpenTwins(17);
    // Stops one short of ten, since the last find would win the level and change what is drawn.
    FindUpTo(9);
    Pass(4);
    const Renderer::Cost cost = CostOfDrawing();
    EXPECT_LE(cost.calls, 40);
    EXPECT_LE(cost.overdraw, 2.2f);
    EXPECT_GT(cost.overdraw, 1) << "nothing was measured";
    EXPECT_LE(cost.textureMegabytes, 110);
}
