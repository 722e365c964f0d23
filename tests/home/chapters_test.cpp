#include "engine/draw/image.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "engine/ui/list_view.h"
#include "engine/web/bundle.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/level_progress.h"
#include "game/events/prompts/advice_panel.h"
#include "game/home/chapters/content_stage_title.h"
#include "game/home/chapters/content_title.h"
#include "game/home/chapters/list_chapter_cell.h"
#include "game/home/chapters/lock_popup.h"
#include "game/home/chapters/story_unlock_ad_button.h"
#include "game/home/lists/gallery_list.h"
#include "game/home/screen/special_title_button.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/phone/native_app.h"
#include "game/story/catalogue/story_loader.h"
#include "tests/support/chapters_fixture.h"
#include "tests/support/friends_fixture.h"
#include "tests/support/zip_maker.h"

namespace {

class ChaptersTest : public FriendsTest {
protected:
    void SetUp() override {
        FriendsTest::SetUp();
        LoadTestChapters();
        // A level that starts switches to one of these scenes, so they must exist for
        // Scenes::Active() to name them.
        for (const char* scene : {"GameScene2", "GameScene3", "GameScene4"}) AddScene(scene, "Level\n");
    }
    void OpenStory() {
        OpenHome();
        Go("StoryTab/Face");
    }
    void Go(const std::string& name) {
        Tap(name);
        Pass(0.45);
    }
    // The thing on the screen that shows these words, or the nearest around it that takes taps.
    static Ref<Node> Showing(const std::string& words) {
        // The words must match the whole text of a label; the first match wins.
        for (const Ref<Text>& text : Stage::Scene()->GetAllInChildren<Text>(false))
            if (text->GetText() == words) return text->node;
        return nullptr;
    }
    void Choose(const std::string& words) {
        // A failed ASSERT leaves just this helper, not the test that called it. It keeps the next
        // line from using an empty Ref.
        ASSERT_TRUE(Showing(words)) << words;
        // Presses the button itself and not a point on the screen, so it works even where
        // something lies on top. Whether a tap would get through is asked of ScreenReader.
        Showing(words)->GetInParents<Button>()->Press();
        Pass(0.45);
    }
    static bool TabsCanBeReached() {
        // A tab that is covered or hidden has no pixel left to tap.
        return ScreenReader::PlaceOf(*Stage::Find("FindTab/Face")).pixel.has_value();
    }
    static void EndVideo(bool watched) {
        auto& end =
            watched ? ADSStateManager::RewardedCompletedCallBack : ADSStateManager::RewardedClosedCallBack;
        end.Raise(ADSStateManager::currentADSRewardType);
    }
};

}  // namespace

TEST_F(ChaptersTest, TabsOpenWithStarsAndTrips) {
    // One star short: the friends answer with a tip, and the trips leave the story's chapters on
    // the screen.
    Board().allStarCount = 14;
    OpenStory();
    Go("FriendKind");
    EXPECT_EQ(TextOf("Tip"), GPLocalizeMgr::GetLocalizedValue("ID_RoleStory_Lock_info"));
    Go("TravelKind");
    EXPECT_TRUE(Shows("StoryChapters") && Shows("FriendKind/Lock") && Shows("TravelKind/Lock"));

    Board().allStarCount = 15;
    RoleManager::SetRoleState(1, 1);
    Game4Story::favourLevelOf = [](int role) { return role == 1 ? 4 : 0; };
    Game4Story::travelPassesOf = [](int destination) { return destination == 3 ? 1 : 0; };
    Go("StoryKind");
    EXPECT_TRUE(Shows("FriendKind/Dot") && Shows("TravelKind/Dot") && !Shows("FriendKind/Lock"));
    Go("FriendKind");
    // Opening the tab clears its dot.
    EXPECT_TRUE(Showing("已解锁：2/2") && !Shows("FriendKind/Dot"));
    Choose(" ? ? ? ");
    EXPECT_EQ(Logged("角色等级不够，无法解锁！"), 1);

    Go("TravelKind");
    const Ref<ListView> destinations = Stage::Find("TravelChapters")->Get<ListView>();
    EXPECT_NEAR(destinations->OffsetOf(2), destinations->TopOf(0), 1);
    EXPECT_EQ(Preferences::GetInt("FisterEnterTrvael"), 1);
    Choose("热带雨林");
    EXPECT_TRUE(Shows("TravelLevels"));
}

TEST_F(ChaptersTest, AChapterTakesTheScreenAndEveryWayBackReturnsIt) {
    Game4DataManager::SetTemplateMaxStarNum("g4-01-01", 1, false);
    OpenStory();
    // The bar is fuller than the plain fraction: 1/15 would be about 0.067.
    EXPECT_FLOAT_EQ(Showing("1/15")->Parent()->Find("Fill")->Get<Image>()->Fill(), 0.15f);
    // The button on the page, the phone's back key and the title's own handler must all have the
    // same effect.
    const std::function<void()> waysBack[] = {[] { Tap("ChapterBack"); },
                                              [] { AndroidPluginsMrg::OnBackClickEvent.Raise(); },
                                              [] { Part<SetContentTitle>().OnBackButton(); }};
    for (const auto& back : waysBack) {
        // Cleared for each way, so that the counts below speak of one visit: one call on the way
        // in and one on the way out.
        calls.clear();
        Choose("搬来新家");
        EXPECT_EQ(Stage::Find("StoryLevels")->GetInChildren<ListView>()->Count(), 4);
        EXPECT_TRUE(Showing("3- ? ? ?") && !Shows("Header") && !TabsCanBeReached() && !Shows("ChapterKinds"));
        back();
        Pass(0.45);
        AndroidPluginsMrg::OnBackClickEvent.Raise();  // nobody is left to hear it
        EXPECT_TRUE(Shows("Header") && TabsCanBeReached() && Shows("StoryChapters") && !Shows("StoryLevels"));
        EXPECT_EQ(std::pair(Called("SetCurrentType true"), Called("SetCurrentType false")), std::pair(1, 1));
    }
    // At height 2760 the three points lie on a line from 19 to 181: (100 - 19) / 162 = 0.5. On the
    // taller screen the same scroll gives half of that.
    for (const auto& [height, scrolled, opacity] :
         {std::tuple{2760.f, 19.f, 0.f}, {2760, 100, 0.5f}, {2760, 181, 1}, {2960, 100, 0.25f}})
        EXPECT_FLOAT_EQ(ContentStageTitle::Opacity(height, scrolled), opacity);
}

TEST_F(ChaptersTest, AVideoOpensALevelForGood) {
    OpenStory();
    Choose("热闹的小街");
    EXPECT_EQ(Logged("storyunlock"), 1);
    Part<StoryUnlockADButton>().Show();
    Pass(0.4);
    Go("Unlock");
    // A video closed too early leaves the level locked and the offer open, so Unlock can be tapped
    // again.
    EndVideo(false);
    Pass(0.5);
    EXPECT_FALSE(LevelNavigation::GetAdStoryState(2, 1));
    Go("Unlock");
    EndVideo(true);
    EXPECT_TRUE(LevelNavigation::GetAdStoryState(2, 1));
    Pass(0.5);
    EXPECT_EQ(Scenes::Active(), "GameScene4");
    EXPECT_EQ(Game4DataManager::GetCurrentPlayLevel(), 6);
    EXPECT_EQ(Logged("505"), 0) << "the offer was taken";

    // Any other locked level may be tried after a video too; a double tap asks for one.
    OpenHome();
    Choose("搬来新家");
    Showing("4- ? ? ?")->GetInParents<Button>()->Press();
    Choose("4- ? ? ?");
    EXPECT_EQ(Called("showRewardVideo "), 1);
    EndVideo(true);
    Pass(0.1);
    EXPECT_EQ(Scenes::Active(), "GameScene3");
    EXPECT_EQ(Names(LevelLists::game1HasUpdateList), "g4-01-04 ");
    OpenHome();
    Choose("搬来新家");
    // The video opened level 4 alone; level 3 before it still hides its name.
    EXPECT_TRUE(Showing("3- ? ? ?") && !Showing("4- ? ? ?"));
}

TEST_F(ChaptersTest, TheGuideLeadsFromTheTabIntoTheFirstLevel) {
    Board().storyGuideSwitch = 1;
    // The guide is for newcomers, so the account is made to begin now. Both values must be there
    // before the home opens.
    Preferences::SetString("NewUser_ReqTime", Dates::ToText(Clock::Now()));
    OpenHome();
    Pass(0.6);
    Tap("StoryTab/Face");
    Pass(0.2);
    Choose("热闹的小街");  // before the guide has closed in
    Pass(0.7);
    // The early press on the other chapter has not led away from the guide, and from now on that
    // chapter cannot be reached by a tap.
    EXPECT_EQ(TutorMgr::Get().currentTutorIndex, TutorMgr::chapterShown);
    EXPECT_FALSE(ScreenReader::PlaceOf(*Showing("热闹的小街")).pixel);
    Choose("搬来新家");
    // The back key must not leave the chapter while the guide leads; its next step still comes.
    AndroidPluginsMrg::OnBackClickEvent.Raise();
    Pass(0.8);
    EXPECT_EQ(TutorMgr::Get().currentTutorIndex, TutorMgr::storyLevelShown);
    Go("Cell1");
    EXPECT_EQ(Board().templateName, "g4-01-01");
    // Entering the level ends the guide and gives up the flag that holds other windows back.
    EXPECT_FALSE(HomeController::isInTutorial || TutorMgr::Get().show);
}

TEST_F(ChaptersTest, TheLockPopUpNamesTheFavourThatIsWanted) {
    // The popup counts these 25 as 15/30 on the way to level 2, not as the raw number.
    RoleManager::SetRoleFavorable(1, 25);
    OpenStory();
    const ChapterItemData& chapter = Game4Story::game4CharacterList[0];
    // The popup is opened directly on the chapter's second level, so the test data needs at least
    // two there.
    PopupPanel::Instance->InitPanel(chapter, *chapter.jigSawItemData[1], contentType::character);
    Pass(0.5);
    EXPECT_TRUE(Showing("和橘子的亲密度等级达到\n<color=#FD5BA7>2级</color>才能获取哦～") &&
                Showing("15/30"));
    EXPECT_FALSE(ScreenReader::PlaceOf(*Stage::Find("FriendKind")).pixel);
    Go("LockPopup/Root/Panel/Close");
    Go("FindTab/Face");
    EXPECT_EQ(Board().curGameIndex, 1);
}

TEST_F(ChaptersTest, TheWholeStoryCanStandInOneList) {
    OpenStory();
    // The list is inactive at first, so the search has to include hidden nodes.
    const Ref<Node> list = Stage::Find("StoryList", true);
    list->SetActive(true);
    list->Get<GalleryList>()->Open();
    Pass(0.5);
    EXPECT_TRUE(Showing("第一章"));
    // Puts a row's layout into one text: the x of the cell, the x of its caption, then the parts
    // that are switched on. Rows 1 and 2 mirror each other, with cell and caption on opposite
    // sides.
    const auto layout = [&](int row) {
        const Ref<Node> cell = list->Get<ListView>()->ShownRow(row)->Child(0);
        std::string parts =
            Format("{} {}", cell->AnchoredPosition().x, cell->Find("Caption")->AnchoredPosition().x);
        for (const char* part : {"PathLeft", "PathRight", "Glow"})
            if (cell->Find(part)->IsActive()) parts += Format(" {}", part);
        return parts;
    };
    EXPECT_EQ(layout(1), "-80 470 PathLeft Glow");
    EXPECT_EQ(layout(2), "80 -470 PathRight");

    list->Get<GalleryList>()->moveToIndex(list->Get<GalleryList>()->LastRow());
    Pass(0.5);
    EXPECT_TRUE(Shows("Respond"));

    // The tab opens on the level played last: the second chapter's first, below two titles.
    Game4DataManager::SetCurrentPlayLevel(6);
    Go("FindTab/Face");
    Go("StoryTab/Face");
    EXPECT_NEAR(list->Get<ListView>()->OffsetOf(7), 0, 1);
}

TEST_F(ChaptersTest, AdviceIsThankedForAndItsButtonRestsAMinute) {
    SetFindLevels(2);
    OpenHome();
    Go("Respond");
    EXPECT_FALSE(Stage::Find("Submit")->Get<Button>()->IsInteractable());
    Tap("Field");
    // The limit of 100 counts letters, not bytes: each of these takes three bytes in UTF-8.
    for (int letter = 0; letter < 120; letter++) Part<InputField>().OnTyped("好");
    Pass(0.4);
    EXPECT_EQ(TextOf("Length"), "100/100");
    EXPECT_EQ(Stage::Find("Form")->AnchoredPosition().y, 280);
    Tap("Submit");
    // A single frame, so that the countdown is still at its full 60 seconds.
    Frame();
    EXPECT_TRUE(Showing("60s") && Showing("谢谢你的建议！") && !Shows("Form"));
    Pass(60.1);
    EXPECT_FALSE(Shows("Wait") || Showing("谢谢你的建议！"));

    // Opened this way the form reports another channel, and sending it starts no rest for the
    // button.
    Panels::ShowAdvice();
    Pass(0.5);
    EXPECT_EQ(Stage::Find("Form")->GetInParents<AdvicePanel>()->Channel(), 5);
    Stage::Find("Field")->Get<InputField>()->SetText("好玩");
    Frame();
    Go("Submit");
    EXPECT_FALSE(Shows("Wait"));
}

TEST_F(ChaptersTest, AnOfferThatIsPassedByIsReportedOnce) {
    OpenStory();
    Choose("热闹的小街");
    // Choosing another level passes the offer by and reports it; going back afterwards must not
    // report it again. A new visit makes a new offer, hence 2 at the end.
    Choose("2- ? ? ?");
    EXPECT_EQ(Logged("505"), 1);
    Go("ChapterBack");
    EXPECT_EQ(Logged("505"), 1);
    Choose("热闹的小街");
    Go("ChapterBack");
    EXPECT_EQ(Logged("505"), 2);
}

TEST_F(ChaptersTest, TheSwitchLeadsToTheRiddlesAndAVideoIntoOne) {
    AddScene("GameScene1", "Level\n");
    Board().specialTabwitch = 1;
    MyDataSourceMgr::game1QuestionList = Levels("q", 1);
    // The half that is chosen has a pure white label.
    const auto isLit = [](const char* half) {
        return Stage::Find(half)->GetInChildren<Text>()->GetColour() == Colour{1, 1, 1};
    };
    OpenHome();
    Go("Riddles");
    EXPECT_TRUE(isLit("Riddles") && !isLit("Usual") && Board().curSpecial);
    Part<SpecialTitleButton>().OnGame1BtnClick(2);
    Choose("猜谜找一找");
    Go("QuestionsBack");
    EXPECT_TRUE(Shows("QuestionChapterList") && !Shows("QuestionLevels"));
    Go("Usual");
    EXPECT_TRUE(isLit("Usual") && !isLit("Riddles") && Shows("FindList") && !Board().curSpecial);

    Go("Riddles");
    Choose("猜谜找一找");
    Go("ListRewardItem_Special/Card");
    EndVideo(false);
    EXPECT_FALSE(GameDataManager::GetTemplateUnlockState("q1", false));
    Go("ListRewardItem_Special/Card");
    // Set after the video that was broken off, so the log gets just the arguments of the calls
    // that follow the watched one.
    Device::SetResponder([this](auto, auto, auto& arguments) {
        log.insert(log.end(), arguments.begin(), arguments.end());
        return std::string();
    });
    EndVideo(true);
    Pass(0.1);
    EXPECT_TRUE(GameDataManager::GetTemplateUnlockState("q1", false));
    EXPECT_EQ(Scenes::Active(), "GameScene1");
    EXPECT_EQ(Logged(R"("position":"list")"), 1);
}

TEST_F(ChaptersTest, ACoverThatTheAppLacksComesFromTheBundleOrKeepsLoading) {
    // A bundle with a skeleton for stage 8 and none for stage 9. It is loaded and handed to the
    // loader before the list opens, because the cells look for their covers then.
    Files::Write(folder + "/covers",
                 MakeZip({{"resources/NewChapterAnim/story_8/story_8_SkeletonData.skeleton",
                           "bone root parent=-\nanimation animation seconds=1\n"}}));
    const Task<std::shared_ptr<Bundle>> loading = Bundle::Load("file://" + folder + "/covers", 1);
    Pass(0.2);
    Node::Make("Covers")->Add<StoryLoader>()->chapterAnimBundle = loading.Result();
    Game4Story::game4StoryList[0].sortStage = 8;
    Game4Story::game4StoryList[1].sortStage = 9;
    OpenStory();
    // True when the chapter's cell holds exactly one skeleton.
    const auto moves = [](const char* chapter) {
        return Showing(chapter)
                   ->GetInParents<ListChapterCell>()
                   ->node->GetAllInChildren<Skeleton>(false)
                   .size() == 1;
    };
    EXPECT_TRUE(moves("搬来新家"));
    EXPECT_FALSE(moves("热闹的小街"));
    EXPECT_EQ(Logged("load assets is null!"), 1);
    // A missing cover does not keep the chapter from opening.
    Choose("热闹的小街");
    EXPECT_TRUE(Shows("StoryLevels"));
}
