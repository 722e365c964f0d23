/*
 * Plays the first find-items level and watches the bar above it: the way on, the hint and scan
 * props, the finger that points to the hint, and the videos offered when props run out. Most tests
 * start without props, so a tap on one leads to an offer instead of being paid from stock. Finds
 * and misses are made by real touches, and their effects are read from the labels shown, the
 * stored counts and the log. Many checks depend on how much time has passed, so the waits between
 * the steps are part of what is tested.
 */
#include "game/level/play/level_report.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/modes/find_items/item_bar.h"
#include "tests/support/find_level_fixture.h"

namespace {

using namespace GameDataManager;

// The first level, for a player who has no props.
class TopBar : public FindLevelTest {
protected:
    void OpenFirst() {
        // Both counts are emptied before the level opens, so it starts with nothing to spend.
        SetTotalSeekPropertyNum(0);
        setScanBtnNum(0);
        Open(LevelLists::game1FreeList.front());
    }
    void Find(int things) {
        // The last chip is looked up anew each round because a find takes its chip off the list.
        // At least as many chips as are asked for must be left.
        for (; things > 0; things--) TapInPicture(Level().activeChips.back());
    }
    void Miss() {
        Touch(Screen::ToPixels({-690, 980}));
        ASSERT_TRUE(Shows("ErrorMarker"));
        Pass(1.05);
    }
    // How often a video was offered at a position, and how often an offer ended without one.
    std::pair<int, int> Offers(const std::string& position) const {
        const auto count = [&](const char* event) {
            return static_cast<int>(std::ranges::count_if(log, [&](const std::string& line) {
                return line.find(event) != line.npos && line.find('"' + position + '"') != line.npos;
            }));
        };
        return {count("==>reward_location"), count("\"505\"")};
    }
};

}  // namespace

TEST_F(TopBar, TheWayOnOpensWithTheFirstStar) {
    OpenFirst();
    Tap("TopBar/Next");
    const std::string notYet = Says("TopBar/Tip");
    Pass(1.5);
    Tap("TopBar/Next");
    // The first tap is now 2.6 seconds old but the second only 1.1, so a tip that started afresh
    // with each tap would still have to be counted from the second.
    Pass(1.1);
    EXPECT_FALSE(Shows("TopBar/Tip")) << "a second tap doesn't keep it up";
    EXPECT_EQ(Reported("level_next_step"), 0);

    // Four of the eight things are the half that earns the first star.
    Find(4);
    EXPECT_EQ(std::ranges::count(LevelReport::FoundFlags(), 1), 4) << "what still flies is found";
    ASSERT_TRUE(Await([] { return Shows("TopBar/Tip"); }, 2));
    EXPECT_NE(Says("TopBar/Tip"), notYet);
    EXPECT_EQ(Preferences::GetInt("Game1CurrentLocalLevel"), 2);
    Pass(3.1);
    // Seven of eight is 87.5 percent, above the four fifths that earn the second star but short of
    // the third.
    Find(3);
    Pass(1.5);
    EXPECT_TRUE(Shows("TopBar/Lit2"));
    EXPECT_FALSE(Shows("TopBar/Tip")) << "it is said once";
    Tap("TopBar/Next");
    EXPECT_EQ(Reported("level_next_step"), 1);
    EXPECT_EQ(Reported("showPlayOverDialog"), 1);
}

TEST_F(TopBar, ItPointsOutTheHintToWhoSeemsStuck) {
    const auto nudges = [] { return Shows("TopBar/Finger"); };
    OpenFirst();
    EXPECT_FALSE(Await(nudges, 4));
    // Together with the line above, this puts the finger between 4 and 6.1 seconds after the
    // opening.
    EXPECT_TRUE(Await(nudges, 2.1));
    const Ref<Node> bulb = Stage::Find("TopBar/Hint/Icon");
    const auto swings = [&] { return bulb->Rotation() != 0; };
    EXPECT_TRUE(Await(swings, 0.2));
    Pass(0.7);
    // The bulb is seen swinging first, so this long stretch without rotation shows that the swing
    // has ended and doesn't repeat.
    EXPECT_FALSE(Await(swings, 1.5)) << "once is enough";
    Find(1);
    EXPECT_FALSE(Await(nudges, 1.1));
    // One miss isn't enough to bring the finger back; the second is, well before the waiting time
    // of the opening.
    Miss();
    EXPECT_FALSE(nudges());
    Miss();
    EXPECT_TRUE(nudges());

    Board().allAdsEnableState = false;
    OpenFirst();
    // Eight seconds is longer than the 6.1 within which the finger came above.
    EXPECT_FALSE(Await(nudges, 8));
    EXPECT_EQ(Says("HintCount"), "99");
}

TEST_F(TopBar, AnOfferIsReportedOnceAndSoIsItsEnd) {
    OpenFirst();
    Tap("TopBar/Hint");
    Tap("CloseAdvert");
    Pass(0.5);
    EXPECT_EQ(Logged("获取道具失败"), 1);
    // Closing the advert leaves the offer open: the hint can still be had for a video, so no end
    // is logged yet.
    EXPECT_EQ(Offers("levelitem"), std::pair(1, 0));

    Tap("TopBar/Scan");
    WatchVideo();
    Tap("GetRewardPanel");
    EXPECT_EQ(Reported("reward_show"), 1);
    EXPECT_EQ(Says("ScanCount"), "1");
    EXPECT_EQ(Offers("levelitem"), std::pair(2, 0)) << "hints are still on offer";

    Pass(0.3);
    for (int misses = 0; misses < 3; misses++) Miss();
    Tap("DynamicProp");
    WatchVideo();
    Tap("GetRewardPanel");
    EXPECT_EQ(Says("HintCount"), "1");
    // Leaving the level ends the hint offer, which was never taken. The scan and the bubble were
    // paid for with a video, so neither adds an end: two offers with one end, and one offer with
    // none.
    Scenes::Load("Gallery");
    Pass(0.1);
    EXPECT_EQ(Offers("levelitem"), std::pair(2, 1));
    EXPECT_EQ(Offers("levelpao"), std::pair(1, 0));
}

TEST_F(TopBar, ABubbleGivesWhatItSaysWhateverIsFoundMeanwhile) {
    OpenFirst();
    // Set before the misses bring the bubble out. The find further down happens while it is up and
    // must not change the 2 it gives.
    Board().dynamicPropWorth = 2;
    for (int misses = 0; misses < 3; misses++) Miss();
    ASSERT_TRUE(Await([] { return Shows("DynamicProp"); }));
    Find(1);
    Tap("DynamicProp");
    WatchVideo();
    Tap("GetRewardPanel");
    EXPECT_EQ(Says("HintCount"), "2");
}

TEST_F(TopBar, AScanThatIsAtWorkOrFindsNothingNewCostsNothing) {
    OpenFirst();
    Find(static_cast<int>(Level().activeChips.size()) - 6);
    setScanBtnNum(2);
    // The first tap takes the stock from 2 to 1. The second comes while the beam is still at work
    // and leaves it at 1.
    for (const int left : {1, 1}) {
        Tap("TopBar/Scan");
        EXPECT_EQ(getScanBtnNum(), left);
    }
    Pass(3.5);
    // The first tap spends the last scan. The other two find empty stocks, which would normally
    // bring up an advert, but the beam is running again.
    for (const char* prop : {"TopBar/Scan", "TopBar/Scan", "TopBar/Hint"}) Tap(prop);
    EXPECT_EQ(getScanBtnNum(), 0);
    EXPECT_FALSE(Shows("Advert")) << "it would cover the beam";
    Pass(3.5);
    setScanBtnNum(1);
    Tap("TopBar/Scan");
    EXPECT_EQ(getScanBtnNum(), 1) << "all six are ringed";
    Tap("TopBar/Hint");
    Tap("CloseAdvert");
    Pass(0.5);
}

TEST_F(TopBar, PropsWithoutEndShowNoNumberAndStaySo) {
    Preferences::SetInt("TotalSeekPropertyNum", unlimitedProps);
    Preferences::SetInt("ScanNum", unlimitedProps);
    Open(LevelLists::game1FreeList.front());
    Tap("TopBar/Scan");
    Pass(3.5);
    Tap("TopBar/Hint");
    EXPECT_EQ(Says("HintCount"), "∞");
    EXPECT_TRUE(Shows("ScanInfinity") && !Shows("ScanCount"));
    // Use is still counted for the level, though the stock doesn't shrink.
    EXPECT_EQ(std::pair(Board().consumedSeekPropNumPerTemplate, Board().consumedScanPropNumPerTemplate),
              std::pair(1, 1));
    EXPECT_EQ(Reported("use_prop"), 1);
}

TEST_F(TopBar, OnALongPhoneTheChipsBelowAreAsLargeAsOnAnyOther) {
    Screen::SetPixels({1080, 2400});
    OpenFirst();
    // Chips stand 266 apart, at 128, 394, 660 and so on; exchange hands out the present place and
    // moves on to the next. The row for eight ends 10 short of the last step, at 2118, and 128 is
    // half of a step less those 10.
    for (float x = 128; const Ref<Node>& thing : Level().activeChips) {
        const Ref<Node> chip = Level().scrollView->FindBottomChip(thing->name);
        EXPECT_EQ(chip->AnchoredPosition().x, std::exchange(x, x + 266));
        EXPECT_EQ(chip->Scale().x, 1);
        EXPECT_EQ(chip->Parent()->Size().x, 266 * 8 - 10);
    }
}
