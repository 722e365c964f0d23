/*
 * Plays levels to their result and checks what the result screens and the win and defeat panels
 * offer, what a video pays, and where each button leads. The usual path is to open a level, finish
 * it or make a panel directly, let its animation pass, then tap by node name. Offers are often
 * tried twice, first with the video closed early and then with it watched, so that a hint total
 * proves which of them paid. The board, the preferences and the hint total are shared by the steps
 * of a test, so their order matters.
 */
#include "engine/draw/image.h"
#include "engine/ui/button.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/home/lists/reward_to_unlock_template.h"
#include "game/level/result/result_screen.h"
#include "game/level/win/win_panel.h"
#include "tests/support/find_level_fixture.h"

namespace {

using GameDataManager::GetTotalSeekPropertyNum;

class LevelEnd : public FindLevelTest {
protected:
    void OpenFirst() { Open(LevelLists::game1FreeList.front()); }
    void Finish(int stars, bool firstPerfect = false) {
        // Answers are collected in one string, so an unexpected second answer shows up as well as
        // a wrong one.
        const auto answer = [this](FinishMsg message) {
            answers += message == FinishMsg::Next ? "next " : "home ";
        };
        ResultScreen::InUse->Show(stars, answer, firstPerfect);
    }
    void CloseVideo() {
        // Leaves the video by its close button, without the reward panel that TakeReward goes
        // through.
        Tap("CloseAdvert");
        Pass(0.5);
    }
    // Expects a video to have been asked for already. The reward panel has to be tapped away
    // before callers compare hint totals.
    void TakeReward() {
        WatchVideo();
        Tap("GetRewardPanel");
        Pass(0.3);
    }

    std::string answers;
};

class SecondResult : public LevelEnd {
protected:
    void SetUp() override {
        LevelEnd::SetUp();
        // Going on would call front() on an empty level list in OpenFirst, which is undefined
        // behaviour.
        if (HasFatalFailure()) return;  // the game didn't come home, and knows no levels
        Board().finishiType = 2;
        Board().commentDialogEnable = false;
        // The first number is the star total at which an item opens: the room at 3, the garden at
        // 13. The tests below count from these two.
        FinishUnlockManager::UnlockItemList = {{3, "", "room1", "客厅", 0, UnlockItemType::Room},
                                               {13, "", "", "花园", 2, UnlockItemType::Garden}};
        OpenFirst();
    }
    static bool IsGrey() { return Stage::Find("Card")->Find("Item")->Get<Image>()->Grey() == 1; }
};

}  // namespace

TEST_F(SecondResult, ThePresentComesFirstAndThenWhatTheStarsHaveOpened) {
    const int hints = GetTotalSeekPropertyNum();
    FindAll(0.1);
    Pass(5);
    // Five seconds on, the card is still held back, because the present has been neither taken nor
    // refused.
    EXPECT_FALSE(Shows("FinishUI2/Card"));
    Tap("Gift/Watch");
    CloseVideo();
    Tap("Gift/Watch");
    TakeReward();
    EXPECT_EQ(GetTotalSeekPropertyNum(), hints + 2);
    Pass(2.5);
    EXPECT_EQ(Says("Plate"), "客厅");
    EXPECT_FALSE(IsGrey());
    // The room at 3 stars has been reached, so the goal has moved on to the garden.
    EXPECT_EQ(FinishUnlockManager::NextGoal()->star, 13);
    Tap("GoSee");
    Frame();
    EXPECT_EQ(Scenes::Active(), "Gallery");
    EXPECT_EQ(Reported("finish_go_see_show"), 1);
}

TEST_F(SecondResult, ItTellsWhatIsMissingAndCanBeShownAgain) {
    Board().allStarCount = 3;
    FinishUnlockManager::SequenceUnlockList();
    Finish(1);
    Finish(2);
    Pass(3);
    EXPECT_EQ(Preferences::GetInt("specialTimes"), 1) << "the second call is ignored";
    // With 3 stars in all the room is already open and the garden is next: 13 - 3 = 10 stars to
    // go. The item stays grey and there is nothing to go and see yet.
    EXPECT_EQ(Says("Missing"), "还差10       升级");
    EXPECT_EQ(Says("Card/Level"), "Lv.2");
    EXPECT_TRUE(IsGrey());
    EXPECT_FALSE(Shows("GoSee"));
    // The screen has to be closed first, since a call made while it is up is ignored.
    Tap("FinishUI2/Close");
    Pass(1.2);

    // With no goals left the card must say that everything is open instead of counting missing
    // stars.
    FinishUnlockManager::UnlockItemList.clear();
    Finish(3, true);
    Tap("Refuse");
    Pass(3);
    EXPECT_TRUE(Shows("AllOpen"));
    EXPECT_FALSE(Shows("Missing"));
    Tap("FinishUI2/Next");
    // Three calls to Finish end in a single answer: the ignored one gives none, and neither does
    // closing the screen.
    EXPECT_EQ(answers, "next ");
}

TEST_F(SecondResult, FurnitureShowsWhenItsPictureHasComeOrFailedTo) {
    // One picture exists and one doesn't. In both cases the loading sign must give way to an item,
    // or the card would wait forever on a failed load.
    for (const auto& [name, isKnown] : {std::pair{"bed1", true}, {"no_such_piece", false}}) {
        FinishUnlockManager::UnlockItemList = {{9, "room1", name, "床", 0, UnlockItemType::Decorate}};
        Finish(1);
        Pass(3);
        ASSERT_TRUE(Shows("Card/Item")) << name;
        EXPECT_FALSE(Shows("Card/Loading"));
        const Sprite shown = Stage::Find("Card")->Find("Item")->Get<Image>()->GetSprite();
        // A piece without a picture of its own falls back to the large gift, so the sprite differs
        // from the gift exactly when the name is known.
        EXPECT_EQ(shown.name != Sprite::BuiltIn("UI/gift_large").name, isKnown);
        Tap("FinishUI2/Close");
        Pass(1.2);
    }
}

TEST_F(LevelEnd, EverySixthResultOffersTheFirstLockedRiddles) {
    Board().specialTabwitch = 1;
    Board().commentDialogEnable = false;
    GameDataManager::SetTemplateUnlockState("g1-09-001", true);
    // Both result screens are tried. The first round unlocks g1-09-002, so the second must offer
    // g1-09-003.
    for (const auto& [screen, offered] : {std::pair{1, "g1-09-002"}, {2, "g1-09-003"}}) {
        Board().finishiType = screen;
        // Set anew each round, because the first round ends inside a riddle and the second has to
        // start from a normal level.
        Board().gameType = GameType::Normal;
        // Each result adds one to this count: from 4 the first makes 5 and shows no tab, the
        // second makes 6 and does.
        Preferences::SetInt("specialTimes", 4);
        for (const bool due : {false, true}) {
            OpenFirst();
            Finish(1);
            Pass(3);
            EXPECT_EQ(Shows("SpecialTab"), due);
        }
        Tap("SpecialTab");
        CloseVideo();
        // A video closed early must leave the riddle locked, and the tab usable for a second try.
        EXPECT_FALSE(GameDataManager::GetTemplateUnlockState(offered, false));
        Tap("SpecialTab");
        WatchVideo();
        AwaitLevel();
        EXPECT_EQ(Board().templateName, offered);
        EXPECT_TRUE(Shows("QuestionTip"));
    }
    // Two screens with two taps each make four clicks, but only the watched videos count as
    // riddles gained.
    EXPECT_EQ(Reported("special_level_finishclick"), 4);
    EXPECT_EQ(Reported("special_level_get"), 2);
}

TEST_F(LevelEnd, AfterRiddlesTheWayOnIsAVideoWhileTheNextAreLocked) {
    Board().specialTabwitch = 1;
    GameDataManager::SetTemplateUnlockState("g1-09-001", true);
    // This starts from a riddle instead of a normal level, so the way on is the NextRiddle button
    // and the special tab's click event must stay at zero.
    Open(MyDataSourceMgr::game1QuestionList.front());
    Finish(1);
    Pass(2);
    Tap("NextRiddle");
    WatchVideo();
    AwaitLevel();
    EXPECT_EQ(Board().templateName, "g1-09-002");
    EXPECT_EQ(Reported("special_level_finishclick"), 0);
}

TEST_F(LevelEnd, TheSmallPanelsPayForTheirVideos) {
    OpenFirst();
    const int hints = GetTotalSeekPropertyNum();
    TapInPicture(Level().activeChips.front());
    // The panel is made directly, without finding everything, so the level still has one found
    // chip that the restart must clear.
    Template("WinPanel/NormalWinPanel").Make()->Get<WinPanel>()->WinPanelInit(2);
    EXPECT_EQ(Preferences::GetInt("finishedLevelCount"), 2) << "the first find, and the win";
    Tap("NormalWinPanel/Watch");
    CloseVideo();
    Tap("NormalWinPanel/Watch");
    TakeReward();
    AwaitLevel();
    // One closed and one watched video bring exactly one hint.
    EXPECT_EQ(GetTotalSeekPropertyNum(), hints + 1);
    EXPECT_TRUE(Level().finishedChips.empty()) << "the level begins anew";

    Template("WinPanel/DefeatPanel").Make();
    Tap("DefeatPanel/Watch");
    CloseVideo();
    Tap("DefeatPanel/Watch");
    TakeReward();
    // The total is still measured from the start: one hint from the win panel and one from this
    // panel. Its offer then disappears, so it can't be taken twice.
    EXPECT_EQ(GetTotalSeekPropertyNum(), hints + 2);
    EXPECT_FALSE(Shows("DefeatPanel/Watch"));
    Tap("DefeatPanel/Again");
    AwaitLevel();
    EXPECT_FALSE(Shows("DefeatPanel"));

    // With adverts off the panel drops its video button, and Next is expected at x = 0.
    Board().allAdsEnableState = false;
    Template("WinPanel/NormalWinPanel").Make();
    Pass(0.5);
    EXPECT_FALSE(Shows("NormalWinPanel/Watch"));
    EXPECT_EQ(ScreenReader::Find("NormalWinPanel/Next")->AnchoredPosition(), (Vec2{0, -350}));
    Tap("NormalWinPanel/Close");
    Frame();
    EXPECT_EQ(Scenes::Active(), "Gallery");
}

TEST_F(LevelEnd, WhenNoVideoComesEveryOfferGivesItsButtonsBack) {
    Settings::Set("adverts", "none");
    OpenFirst();
    // Taps an offer whose video never comes. The way out is locked during the wait and must be
    // usable again within six seconds, or the player would be stuck on the panel.
    const auto waitInVain = [this](const std::string& button, const std::string& wayOut) {
        const auto isUsable = [&] { return ScreenReader::Find(wayOut)->Get<Button>()->IsInteractable(); };
        Tap(button);
        EXPECT_FALSE(isUsable()) << button;
        Pass(6);
        EXPECT_TRUE(isUsable()) << button;
        Tap("ADSNotReadyPanel/Ok");
        Pass(0.5);
    };
    for (const std::string name : {"NormalWinPanel", "DefeatPanel"}) {
        const Ref<Node> panel = Template("WinPanel/" + name).Make();
        Pass(1);
        waitInVain(name + "/Watch", name + "/Close");
        // Removed before the next panel is made, so that lookups by name can't meet an old one.
        panel->Destroy();
    }

    Board().dynamicPropWaitTime = 1;
    Tap("DynamicProp");
    // Raised right after the tap: with a wait of 1 another prop could appear during the six
    // seconds and spoil the check that it has gone.
    Board().dynamicPropWaitTime = 10000;
    Pass(6);
    Tap("ADSNotReadyPanel/Ok");
    EXPECT_FALSE(Stage::Find("DynamicProp"));
    EXPECT_EQ(Board().dynamicPropWorth, 2);

    Finish(3, true);
    // waitInVain looks up Refuse at once, so the present must be on screen before it is called.
    ASSERT_TRUE(Await([] { return Shows("Refuse"); }));
    waitInVain("Gift/Watch", "Refuse");
    // None of the failed offers above may have paid a hint.
    EXPECT_EQ(GetTotalSeekPropertyNum(), 0);
}

TEST_F(LevelEnd, OnlyTheFirstPerfectWinHasAPresent) {
    // The same level is won perfectly twice; only the first time does a present stand before Next
    // and have to be refused. Both rounds must lead to the second level.
    for (const bool first : {true, false}) {
        OpenFirst();
        Template("WinPanel/PerfectWinPanel").Make()->Get<WinPanel>()->WinPanelInit(3);
        Pass(4);
        EXPECT_EQ(Shows("PerfectWinPanel/Refuse"), first);
        if (first) Tap("PerfectWinPanel/Refuse");
        Board().lastADSTime = static_cast<float>(Clock::UnscaledSeconds());  // no advert on the way
        Tap("PerfectWinPanel/Next");
        AwaitLevel();
        EXPECT_EQ(Board().templateName, "g1-00-002");
    }
}

TEST_F(LevelEnd, ALevelOpenedForTheTimedModeHasItsPropsBelow) {
    // The board is pointed at the locked level by hand, as the unlock panel is made here without
    // the list it belongs to.
    Board().curItemData = LevelLists::game1CurrentRewardList.front();
    Board().templateName = Board().curItemData->name;
    Template("Home/RewardToUnlockTemplate")
        .Make()
        ->Get<RewardToUnlockTemplate>()
        ->SetThumbnail(Board().templateName);
    Tap("RewardToUnlockTemplate/Watch");
    WatchVideo();
    AwaitLevel();
    EXPECT_TRUE(GameDataManager::GetTemplateUnlockState(Board().templateName, false));
    // The hints must be at zero, because a prop button spends a hint when there is one and offers
    // a video only when there is none.
    GameDataManager::ConsumeSeekProperty(GetTotalSeekPropertyNum());

    int hints = 0;
    for (const char* button : {"SeekProp", "TimerProp"}) {
        Tap(button);
        TakeReward();
        EXPECT_EQ(GetTotalSeekPropertyNum(), ++hints) << button;
    }
    // The two videos have left two hints, so this tap spends one at once and 2 - 1 = 1 remains.
    Tap("SeekProp");
    EXPECT_TRUE(Await([] { return Shows("Spotlight"); }, 2));
    EXPECT_EQ(GetTotalSeekPropertyNum(), 1);
}

TEST_F(LevelEnd, LooseHintButtonsEarnAndSpend) {
    OpenFirst();
    // Starting from zero makes the single hint earned below the only one there is to spend.
    GameDataManager::ConsumeSeekProperty(GetTotalSeekPropertyNum());
    const Ref<Node> offer = Template("Level/HintOffer").Make();
    Tap("HintOffer/Watch");
    CloseVideo();
    // This offer stays silent when its video is closed, whereas BottomProp further down logs the
    // failure once.
    EXPECT_EQ(Logged("获取道具失败"), 0);
    Tap("HintOffer/Watch");
    TakeReward();
    offer->Destroy();
    EXPECT_EQ(GetTotalSeekPropertyNum(), 1);

    Template("Level/BottomProp").Make();
    Tap("BottomProp");
    // Also waits for the animation to end, so that the next tap is judged by the hint's light
    // alone.
    EXPECT_TRUE(Await([] { return Shows("Spotlight") && !Level().isAnimating; }, 3));
    EXPECT_FALSE(Shows("Advert")) << "the last hint was spent, no more";
    Tap("BottomProp");
    EXPECT_FALSE(Await([] { return Shows("Advert"); }, 1)) << "no video covers the light of a hint";
    // Finding a chip ends the hint. Only after that may the same button, with no hints left, ask
    // for a video.
    Touch(*Level().FindUnfinishedChipInView());
    EXPECT_TRUE(Await([] { return !Level().IsUsingProp(); }, 3));
    Tap("BottomProp");
    CloseVideo();
    EXPECT_EQ(Logged("获取道具失败"), 1);
    Tap("BottomProp");
    TakeReward();
    EXPECT_EQ(GetTotalSeekPropertyNum(), 1);
    EXPECT_EQ(Reported("levelitem"), 0) << "among the chips a video goes by what it brings";
}
