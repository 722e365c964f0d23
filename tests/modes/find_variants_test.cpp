/*
 * Plays the variants of find-items: special missions with a clock, a turned picture, darkness,
 * moving things or hair tufts, then pictures with riddles, and finally reward, new and festival
 * levels. Missions are sent through the level navigation with a counting mission object, which
 * shows when a win or an end is passed on. Riddle levels join a table of steps to a picture whose
 * chips are named after step and number, so finds must follow the order of the steps. Stars,
 * progress and props are read back after each run, some of them both logged in and logged out,
 * because the two keep their progress in different places.
 */
#include <set>

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/renderer.h"
#include "engine/motion/skeleton.h"
#include "engine/run/loop.h"
#include "engine/run/window.h"
#include "game/core/board/activity_data.h"
#include "game/core/board/login_state.h"
#include "game/core/progress/level_progress.h"
#include "game/level/catalogue/question_table.h"
#include "game/level/play/error_marker.h"
#include "game/modes/find_items/find_tools.h"
#include "game/modes/find_items/item_bar.h"
#include "tests/support/find_level_fixture.h"

namespace {

struct CountedMission : LevelMission {
    int completed = 0, ended = 0;
    // Counts how often it is asked and says yes each time, as the count is at least 1 by then.
    bool isComplete() override { return ++completed; }
    void endMissionLv() override { ended++; }
};

class FindMissions : public FindLevelTest {
protected:
    void Send(GameType variant) {
        // With a single picture left in the list, the mission is played on the one whose eight
        // things the tests count on.
        LevelLists::game1FreeList.resize(1);  // eight things
        LevelNavigation::PlaySpecialLevel(variant, mission);
        AwaitLevel();
    }
    // Where the light of a hint ends up, the thing must be.
    void FollowHint() {
        const size_t left = Level().activeChips.size();
        GameDataManager::GetSeekProperty(1);
        Tap("TopBar/Hint");
        // The light may be shown while the picture is still riding to the thing, so the wait is
        // for both: the light up and the movement over.
        ASSERT_TRUE(Await([] { return Shows("Spotlight") && !Level().isAnimating; }, 6));
        Pass(1.2);
        // After the ride a thing in view is preferred, with the first on the list as the fallback.
        // Touching it must count as a find, or the light pointed at the wrong place.
        Ref<Node> lit = Level().FindUnfinishedChipInView();
        if (!lit) lit = Level().FindFirstUnfinishedChip();
        Touch(*lit);
        EXPECT_EQ(Level().activeChips.size(), left - 1);
        EXPECT_FALSE(Shows("Spotlight"));
    }

    std::shared_ptr<CountedMission> mission = std::make_shared<CountedMission>();
};

struct EachMission : FindMissions, testing::WithParamInterface<GameType> {};
struct MissionPlayers : FindMissions, testing::WithParamInterface<bool> {};  // logged in or not

class FindQuestions : public FindLevelTest {
protected:
    // Its steps have 1, 2, 4 and 1 things.
    void OpenReef() { Open(MyDataSourceMgr::game1QuestionList.at(1)); }
    // Keys are the step and a number within it: 2-1 belongs to the second riddle. The chip must be
    // part of the picture.
    void Answer(const std::string& key) { TapInPicture(Level().pivot->FindChip(key)); }
    // One letter for each dot, in the order of the row: x for a step thing that is done, o for one
    // that is open.
    static std::string Dots() {
        std::string dots;
        for (const Ref<Image>& dot : Stage::Find("Dots")->GetAllInChildren<Image>(false))
            dots += dot->GetSprite().texture == Sprite::BuiltIn("UI/step_done").texture ? "x" : "o";
        return dots;
    }
    // Each name is followed by a space, the last one too, which is why the tests compare with one
    // at the end.
    static std::string Circled() {
        std::string names;
        for (const auto& element : Level().pivot->node->Children())
            if (element->Find("Circle")) names += element->name + " ";
        return names;
    }
};

struct QuestionPlayers : FindQuestions, testing::WithParamInterface<bool> {};  // logged in or not

}  // namespace

TEST_P(EachMission, IsGivenUpThenWonAndEarnsNoStars) {
    Send(GetParam());
    TapInPicture(Level().activeChips.front());
    Pass(1.3);
    Tap("MissionBack");
    EXPECT_EQ(Says("SpecialFinish/Title"), "暂停");
    Tap("Resume");
    Pass(0.4);
    Tap("MissionBack");
    Tap("Restart");
    AwaitLevel();
    // The find made before the pause is gone after a restart, and giving up hasn't asked the
    // mission whether it is complete.
    EXPECT_TRUE(Level().finishedChips.empty());
    EXPECT_EQ(mission->completed, 0);

    FindAll(2.5);
    EXPECT_EQ(Says("SpecialFinish/Title"), "闯关成功");
    EXPECT_FALSE(Shows("Restart"));
    EXPECT_EQ(mission->completed, 1);
    EXPECT_EQ(Board().allStarCount, 0);
    // A mission writes nothing to the picture's ordinary progress, even when all of its things
    // were found.
    EXPECT_TRUE(Game1DataManager::getProgress(Board().templateName).empty());
    Tap("BackHome");
    EXPECT_EQ(mission->ended, 1);
    EXPECT_EQ(Board().curGameIndex, 7);
    Pass(0.2);
    EXPECT_EQ(Board().gameType, GameType::Normal) << "the next level is an ordinary one";
}

INSTANTIATE_TEST_SUITE_P(Find, EachMission,
                         testing::Values(GameType::CountDown, GameType::RotateLevel, GameType::DarkMode,
                                         GameType::ChangePos, GameType::FindHair));

TEST_P(MissionPlayers, KeepWhatTheyFoundInTheSamePictureOfTheList) {
    // Progress is kept on the device or in the account, so both stores have to withstand the
    // mission.
    LoginState::isLogin = GetParam();
    const LevelPtr level = LevelLists::game1FreeList.front();
    Open(level);
    // Half of the eight things: this leaves one star and four names in the store, which the
    // mission must neither clear nor add to.
    for (int finds = 0; finds < 4; finds++) TapInPicture(Level().activeChips.back());
    Pass(1.5);
    const std::vector<std::string> found = Level().finishedChips;

    Send(GameType::DarkMode);
    EXPECT_EQ(Level().activeChips.size(), 8u);
    FindAll(0.1);
    Pass(1.5);
    EXPECT_EQ(mission->completed, 1);
    // All eight were found in the mission, yet the list, the best result and the total are still
    // those of the ordinary game.
    EXPECT_EQ(Game1DataManager::getProgress(level->name), found);
    EXPECT_EQ(Game1DataManager::GetTemplateMaxStarNum(level->name), 1);
    EXPECT_EQ(Board().allStarCount, 1);
}
INSTANTIATE_TEST_SUITE_P(LoggedIn, MissionPlayers, testing::Bool());

TEST_F(FindMissions, TheClockWaitsForAVideoAndALossIsFinal) {
    Send(GameType::CountDown);
    ASSERT_EQ(Level().activeChips.size(), 8u);
    EXPECT_EQ(Says("TimeLeft"), "01:04");
    GameDataManager::setClockCount(-GameDataManager::getClockCount());
    // The stock of clocks is empty, so this tap leads to a video instead of adding time.
    Tap("TopBar/Clock");
    const std::string before = Says("TimeLeft");
    WatchVideo();
    EXPECT_EQ(Says("TimeLeft"), before);
    Tap("GetRewardPanel");
    // Now the clock just won is spent, which takes the stock back to 0.
    Tap("TopBar/Clock");
    EXPECT_TRUE(Shows("AddTime"));
    Pass(1.1);
    EXPECT_FALSE(Shows("AddTime"));
    // Both texts have two digits on each side, so comparing them as text compares the times. More
    // than 98 seconds are left out of 64, although some have already run down.
    EXPECT_GT(Says("TimeLeft"), "01:38");
    EXPECT_EQ(GameDataManager::getClockCount(), 0);

    while (Level().activeChips.size() > 2) TapInPicture(Level().activeChips.front());
    EXPECT_FALSE(Shows("Warning/Glow"));
    // Two things are left so that the level can't be won while the time runs out.
    ASSERT_TRUE(Await([] { return Says("TimeLeft") == "00:01"; }, 120));
    EXPECT_TRUE(Shows("Warning/Glow"));
    Pass(0.5);
    // This find still comes in time and leaves one thing. The tap on that last one after the loss
    // must not turn it into a win.
    TapInPicture(Level().activeChips.front());
    Pass(2);
    EXPECT_EQ(Says("SpecialFinish/Title"), "闯关失败");
    TapInPicture(Level().activeChips.front());
    Pass(2);
    EXPECT_EQ(mission->completed, 0);
    Tap("Restart");
    AwaitLevel();
    // The time added by the clock doesn't carry over into the new try.
    EXPECT_EQ(Says("TimeLeft"), "01:04");
}

TEST_F(FindMissions, HintsFindThingsOnATurnedPicture) {
    Send(GameType::RotateLevel);
    EXPECT_NE(Level().pivot->node->Rotation(), 0);
    // Zoomed in as far as possible, little of the picture is in view, so a hint has to ride to its
    // thing and take the rotation into account.
    Level().finger->SetZoom(Level().finger->maxScale);
    for (int hints = 0; hints < 4; hints++) FollowHint();
}

TEST_F(FindMissions, TheLightWandersOnAndACandleIsSpentInTheDarkOnly) {
    Send(GameType::DarkMode);
    const Ref<Skeleton> light = Stage::Find("Darkness")->GetInChildren<Skeleton>();
    std::set<std::pair<int, int>> ninths;
    for (int second = 0; second < 150; second++) {
        Pass(1);
        const Vec2 at = light->BonePosition("light");
        // Sorts the place into one of nine fields, with -1, 0 or 1 for each direction: (400, -100)
        // gives (1, 0). The first half minute is left out, and in the remaining 119 seconds the
        // light must pass through all nine.
        if (second > 30) ninths.insert({(at.x > 340) - (at.x < -340), (at.y > 340) - (at.y < -340)});
    }
    EXPECT_EQ(ninths.size(), 9u);

    GameDataManager::setCandleCount(2);
    Tap("TopBar/Candle");
    Pass(10);
    // The first candle is still burning after ten seconds, so a second tap takes nothing: one of
    // the two is left.
    Tap("TopBar/Candle");
    EXPECT_EQ(GameDataManager::getCandleCount(), 1);
    Pass(4);
    EXPECT_FALSE(Shows("Darkness"));
    Pass(1.2);
    // 15.2 seconds have passed since the candle was lit. A second later the dark is back and the
    // light has moved on, so a candle lasts between 14 and 16.2 seconds.
    const Vec2 at = light->BonePosition("light");
    Pass(1);
    EXPECT_TRUE(Shows("Darkness"));
    EXPECT_NE(light->BonePosition("light"), at);
}

TEST_F(FindMissions, TheNightHasAHoleWhereTheLightIs) {
    // Only this test needs a real window, since it looks at drawn pixels and not at nodes.
    ASSERT_TRUE(Window::Open({180, 320, true, "test"}));
    Send(GameType::DarkMode);
    const Ref<Skeleton> light = Stage::Find("Darkness")->GetInChildren<Skeleton>();
    // The bone's place is in the skeleton's own space and has to be brought to the canvas before
    // it can be compared with the screen.
    const auto place = [&] { return light->node->ToCanvas() * light->BonePosition("light"); };
    Pass(1.5);
    // The light must be well inside the picture, so that the point tested for darkness on the
    // other side is far from it.
    ASSERT_TRUE(Await([&] { return std::abs(place().x) < 500 && std::abs(place().y) < 500; }));
    // At least one frame is drawn, then more for as long as pictures are still being loaded; a
    // shot taken sooner could lack them.
    do MainLoop::RunFrame(true);
    while (Renderer::WaitsForPictures());
    ASSERT_TRUE(Window::SaveScreenshot(folder + "/night.png"));
    const Pixels shot = PictureFile::Decode(*Files::Read(folder + "/night.png"), 4096);
    const auto greenAt = [&](Vec2 canvasPoint) {
        const Vec2 pixel = Screen::ToPixels(canvasPoint);
        // Pixels count upwards from the bottom while the rows of the file run down from the top.
        // In a shot 320 high, a pixel at 0 is in row 319.
        const int row = shot.height - 1 - static_cast<int>(pixel.y);
        // Four bytes to a pixel, the second of which is green.
        return shot.bytes[static_cast<size_t>(row * shot.width + static_cast<int>(pixel.x)) * 4 + 1];
    };
    EXPECT_GT(greenAt(place()), 60);
    // The signs are turned against those of the light, so this point lies in the opposite corner,
    // at least 650 across and 750 up or down from it.
    EXPECT_LT(greenAt({std::copysign(650.f, -place().x), std::copysign(750.f, -place().y)}), 35);
    Window::Close();
}

TEST_F(FindMissions, ThingsSwapPlacesAndAHintWaitsForThem) {
    Send(GameType::ChangePos);
    // Maps each spot to the name of the thing on it. Positions are rounded, since a tiny
    // difference after a move would otherwise look like a new spot.
    const auto places = [] {
        std::map<std::pair<long, long>, std::string> names;
        for (const auto& element : Level().pivot->node->Children())
            if (element->Find("ChildRect") && element->name != "background")
                names[{std::lround(element->AnchoredPosition().x),
                       std::lround(element->AnchoredPosition().y)}] = element->name;
        return names;
    };
    const auto before = places();
    EXPECT_TRUE(Level().activeChips.size() == 6 || Level().activeChips.size() == 7);
    const Ref<Node> found = Level().activeChips.front();
    TapInPicture(found);
    Pass(2.6);
    EXPECT_FALSE(found->IsActive());
    const auto after = places();
    EXPECT_NE(after, before);
    EXPECT_EQ(after.size(), before.size());
    // Things may only trade spots: the names have changed, but no spot is new and, as the number
    // is equal, none is lost.
    for (const auto& [place, name] : after) EXPECT_TRUE(before.contains(place)) << name;

    TapInPicture(Level().activeChips.front());
    // The find just before sets the things moving again. The hint has to wait for them, or its
    // light would mark a spot that its thing has left.
    FollowHint();
}

TEST_F(FindMissions, OnlySomeTuftsShowAndAFoundOneIsAMiss) {
    Send(GameType::FindHair);
    EXPECT_LE(Level().pivot->node->ChildCount(), 21);
    EXPECT_GE(Level().pivot->node->ChildCount(), 18);
    EXPECT_TRUE(Level().activeChips.size() == 4 || Level().activeChips.size() == 5);
    const Ref<Node> found = Level().activeChips.front();
    TapInPicture(found);
    Pass(1.5);
    // A found tuft no longer takes the tap, so it counts as one beside everything.
    TapInPicture(found);
    EXPECT_TRUE(Shows("ErrorMarker"));
}

TEST(QuestionTable, ARecordThatLacksAKeyIsLeftOut) {
    // The first record has no text, the second isn't a record at all. The third is split at bars
    // for the numbers and at commas for the texts.
    const auto records = MyDataSourceMgr::ConvertQuestionData(ParseJson(
        R"([{"step_index":1,"step_num":"1"}, 7, {"step_index":2,"step_num":"3|2","step_info":"鸟,钥匙"}])"));
    ASSERT_EQ(records.size(), 1u);
    EXPECT_EQ(records[0].step, 2);
    EXPECT_EQ(records[0].stepNum, (std::vector{3, 2}));
    EXPECT_EQ(records[0].stepDiscription, (std::vector<std::string>{"鸟", "钥匙"}));
}

TEST_P(QuestionPlayers, GetOneRiddleAfterTheOtherAndGoOnWhereTheyLeft) {
    LoginState::isLogin = GetParam();
    OpenReef();
    Pass(0.6);
    EXPECT_TRUE(Says("Riddle").starts_with("1/4 八条腿"));
    EXPECT_FALSE(Shows("ItemBar"));
    Answer("2-1");
    EXPECT_TRUE(Shows("ErrorMarker")) << "it answers a later riddle";
    Pass(1.5);

    Answer("1-1");
    Pass(1.3);
    // The first riddle asks for a single thing, so its one dot is done. It stays up for a moment
    // before the next riddle and its two dots take over.
    EXPECT_EQ(Dots(), "x");
    Pass(0.5);
    EXPECT_EQ(Dots(), "oo");
    EXPECT_TRUE(Says("Riddle").starts_with("2/4 横着走"));
    Answer("2-2");
    Pass(0.27);
    EXPECT_EQ(Level().pivot->FindChip("2-2")->Find("Circle")->Get<Image>()->Fill(), 1);
    Pass(0.73);
    // Only the present riddle's circles remain; that of 1-1 has gone with its riddle.
    EXPECT_EQ(Circled(), "2-2 ");

    OpenReef();
    Pass(0.6);
    // Opened again, the level skips the riddle already solved and brings back the dot and circle
    // of the half-finished one.
    EXPECT_EQ(Dots(), "xo");
    EXPECT_EQ(Circled(), "2-2 ");
    EXPECT_TRUE(Says("Riddle").starts_with("2/4"));

    for (int round = 0; round < 2; round++) {
        FindAll(0.8);
        EXPECT_EQ(Dots(), "x");
        // The same numbers in both rounds: a second win of a finished level adds neither stars nor
        // to the count of finished levels.
        EXPECT_EQ(std::pair(Board().allStarCount, Board().game1FinishCount), std::pair(3, 1)) << round;
        Level().RestartLevel();
        AwaitLevel();
        EXPECT_EQ(Level().activeChips.size(), 8u);
    }
    // The best result must also be there for the other state, logged out after a login or the
    // reverse.
    LoginState::isLogin = !GetParam();
    EXPECT_EQ(Game1DataManager::GetTemplateMaxStarNum(Board().templateName), 3);
}
INSTANTIATE_TEST_SUITE_P(LoggedIn, QuestionPlayers, testing::Bool());

TEST_F(FindQuestions, PropsShowOnlyWhatAnswersThePresentRiddle) {
    OpenReef();
    std::ranges::reverse(Level().activeChips);  // as in a package that lists the last riddle's things first
    // The first riddle has one thing, so a scan that went by the order of the chips alone would
    // now ring those of the last riddle.
    Level().ScanItemClick();
    Pass(3.5);
    EXPECT_TRUE(FindPicture::ScanRingOf(*Level().pivot->FindChip("1-1")));
    EXPECT_FALSE(Shows("ScanRing[2]"));
    GameDataManager::GetSeekProperty(1);
    Tap("TopBar/Hint");
    Pass(1.5);
    ASSERT_TRUE(Shows("Spotlight"));
    Touch(*Level().pivot->FindChip("1-1"));
    EXPECT_EQ(Level().finishedChips, std::vector<std::string>{"1-1"});
}

TEST_F(FindQuestions, RiddlesThatDontFitTheirPictureLeadHome) {
    // A table with no steps for the picture, one whose steps ask for 3 things where the picture
    // has 8, and one with a count that is no number.
    for (const char* table :
         {"[]", R"({"g1-09-002":[{"step_index":2,"step_num":"1|2","step_info":"a,b"}]})",
          R"({"g1-09-002":[{"step_index":4,"step_num":"1|2|x|1","step_info":"a,b,c,d"}]})"}) {
        MyDataSourceMgr::LoadQuestionData(table);
        OpenReef();
        EXPECT_TRUE(Shows("NetworkErrorPanel")) << table;
        EXPECT_EQ(Board().allStarCount, 0);
    }
}

TEST_F(FindLevelTest, ABannerCoversNeitherChipsNorRiddleAndWaitsForTheGuide) {
    Board().bannerEnable = true;
    // Looked up at each call, because opening a level builds a new banner.
    const auto top = [] { return Stage::Find("Banner")->FindDeep("Strip")->WorldRect().Top(); };
    Open(MyDataSourceMgr::game1QuestionList.front());
    EXPECT_GT(Stage::Find("Dots")->WorldRect().y, top());
    Open(LevelLists::game1FreeList.front());
    EXPECT_GT(Level().scrollView->FindBottomChip("2")->WorldRect().y, top());
    // Kept from a level with a banner, to be compared with one without, which should be taller by
    // just the banner's height.
    const float window = Level().finger->Window().height;

    // Marks the guide as not yet done. The banner then stays away until the thing the guide points
    // to has been touched.
    Preferences::SetInt("game1_tuto_finished", 0);
    Open(LevelLists::game1FreeList.front());
    EXPECT_GT(Stage::Find("ZoomTip")->WorldRect().y, Level().scrollView->node->WorldRect().Top());
    ASSERT_TRUE(Await([] { return Shows("TapTip"); }));
    Tap("ItemBar/2");
    ASSERT_TRUE(Await([] { return Shows("TapHand"); }));
    EXPECT_FALSE(Shows("Banner"));
    Touch(*Level().pivot->FindChip("2"));
    Pass(0.1);
    EXPECT_TRUE(Shows("Banner"));

    Board().bannerEnable = false;
    Open(LevelLists::game1FreeList.front());
    EXPECT_NEAR(Level().finger->Window().height, window + Board().bannerHeight, 0.1);
    EXPECT_FALSE(Shows("Banner"));
}

TEST_F(FindLevelTest, OnlyABetterTimeIsKeptAndAWipeTakesAllNotes) {
    const LevelPtr level = LevelLists::game1FreeList.front();
    Open(level);
    for (const int seconds : {90, 75, 80}) Level().UpdateRewardMinTime(seconds);
    EXPECT_EQ(Game1DataManager::GetRewardMinTime(level->name), 75);

    const std::string note = Files::Persistent() + "/Game1/" + level->name + ".prog";
    // The two wipes have the same name but belong to different owners. A find before each makes
    // sure there is a file for it to remove.
    for (const auto wipe : {Game1Controller::DeleteAllGame1Data, Game1DataManager::DeleteAllGame1Data}) {
        TapInPicture(Level().FindRandomChip());
        ASSERT_TRUE(Files::Read(note));
        wipe();
        EXPECT_FALSE(Files::Read(note));
    }
    FindAll(0.05);
    // With everything found there is no chip left to pick, and the answer is empty.
    EXPECT_FALSE(Level().FindRandomChip());
}

TEST_F(FindLevelTest, EachRewardAndQuestionLevelIsPlayedToThreeStars) {
    // A copy, so the loop and the count below don't depend on what playing does to the list
    // itself.
    const auto levels = LevelLists::game1CurrentRewardList;
    ASSERT_FALSE(levels.empty());
    for (const LevelPtr& level : levels) PlayToThreeStars(level);
    EXPECT_EQ(Board().allStarCount, 3 * std::ssize(levels));
}

TEST_F(FindLevelTest, EachNewPictureIsPlayedToThreeStars) {
    // Copied for the same reason as the reward list above.
    const auto levels = *MyDataSourceMgr::game1TopUpdateList;
    ASSERT_FALSE(levels.empty());
    for (const LevelPtr& level : levels) PlayToThreeStars(level);
    EXPECT_EQ(Board().allStarCount, 3 * std::ssize(levels));
}

TEST_F(FindLevelTest, ATapThatFollowsAFindAtOnceIsNoMistake) {
    Open(LevelLists::game1FreeList.front());
    const auto tapBeside = [&] {
        Vec2 place;  // up from the middle, where nothing lies
        const auto isTaken = [&](const std::string& name) {
            return FindPicture::IsHit(*Level().pivot->FindChip(name), place);
        };
        const auto lies = [&](const Ref<Node>& chip) { return isTaken(chip->name); };
        // Climbs in steps of 20 until neither a found nor an open thing lies under the point.
        // Found ones are checked as well, so that the tap lands beside everything.
        while (std::ranges::any_of(Level().finishedChips, isTaken) ||
               std::ranges::any_of(Level().activeChips, lies))
            place.y += 20;
        Touch(Screen::ToPixels(place));
    };
    TapInPicture(Level().AskedNow().back());
    ASSERT_EQ(Level().finishedChips.size(), 1u);
    Pass(0.1);
    // A tenth of a second after the find this tap is overlooked. The same kind of tap a second
    // later is a mistake like any other.
    tapBeside();
    EXPECT_FALSE(ErrorMarker::isShowing);
    Pass(1);
    tapBeside();
    EXPECT_TRUE(ErrorMarker::isShowing);
}

TEST_F(FindLevelTest, AFestivalsOddOneOutBringsSnowmenAndNoStars) {
    for (int number = 1; number <= 6; number++) {
        const auto level = std::make_shared<ActivityLevelData>();
        level->name = Format("g1-08-00{}", number);
        // Odd numbers are played as the odd one out and even ones as silhouettes, which the text
        // of the rule confirms.
        level->gametype = number % 2 ? 2 : 3;
        level->snowManCount = 2;
        LevelNavigation::PlayChainLevel(level);
        AwaitLevel();
        EXPECT_EQ(Says("Rule"), number % 2 ? "找出图中姿态不同的物品" : "在图中找到正确的剪影");
        EXPECT_FALSE(Shows("ItemBar"));
        FindAll(1.2);
        EXPECT_EQ(Says("SnowmanGain"), "+2");
    }
    // Six levels with two snowmen each.
    EXPECT_EQ(GameDataManager::getSnowManCount(), 12);
    EXPECT_EQ(Board().allStarCount, 0);
    // The scene is loaded directly, without choosing a level, so it opens the last one again,
    // which is already finished.
    Scenes::Load("GameScene1");
    AwaitLevel();
    EXPECT_TRUE(Shows("Circle")) << "a finished level shows its answer";
    Scenes::Load("Gallery");
    Pass(0.2);
    EXPECT_FALSE(Board().ActivityMode);
}
