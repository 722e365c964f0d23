/*
 * Checks how a present's text becomes entries with counts and how these are handed out.
 * getPresent() splits the text, Unwrap() turns the entries into a bundle to show and unlocks
 * furniture on the way, and OwedPrize holds a bundle back until later. What is owned or owed
 * carries over between a test's steps, so their order matters.
 */
#include "app/features.h"
#include "game/events/festival/owed_prize.h"
#include "game/events/festival/present_bundle.h"
#include "game/homescene/rooms/decorate_data_manager.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "tests/support/events_fixture.h"

using PresentsTest = EventsTest;

static Presents Gift(const std::string& text) { return ChrismasPresentData{"1", text}.getPresent(); }

TEST_F(PresentsTest, ADayShowsACountOnlyForOneItem) {
    // One entry with a missing count, or with a count that is not a plain number, empties the
    // whole present: coin_5|scan_2x gives nothing, not five coins.
    const struct {
        const char* text;
        size_t entries;
        int count;
        bool shown;
    } days[] = {{"coin_50", 1, 50, true},          {"coin_50|magnifier_2", 2, 50, false},
                {"room1-bed-bed2_1", 1, 1, false}, {"coin", 0, 0, false},
                {"coin_5|scan_2x", 0, 0, false},   {"", 0, 0, false}};
    for (const auto& wanted : days) {
        NationDaySignCellData day;
        day.present = wanted.text;
        EXPECT_EQ(day.getPresent().size(), wanted.entries) << wanted.text;
        EXPECT_EQ(day.ShowCount, wanted.count) << wanted.text;
        EXPECT_EQ(day.CanShowCount(), wanted.shown) << wanted.text;
    }
}

TEST_F(PresentsTest, ADrawWritesOutfitsAndThemesWithoutACount) {
    NewYearPresent prize;
    prize.present = "role1-coat-red|weather_snow|coin_10";
    EXPECT_EQ(prize.getPresent(), (Presents{{"role1-coat-red", 1}, {"weather_snow", 1}, {"coin", 10}}));
    EXPECT_EQ(Logged("temp: "), 1);
    const auto bundle = Unwrap(prize.getPresent(), 2);
    EXPECT_EQ(bundle->rewards, (OrderedCounts{{ItemCode::Coins, 20}}));
    EXPECT_EQ(bundle->armoireAry, std::vector<std::string>{"role1-coat-red"});
    EXPECT_EQ(bundle->appearanceAry, std::vector<std::string>{"weather_snow"});
}

TEST_F(PresentsTest, FurnitureIsUnlockedOnceAndThenPaidInCoupons) {
    LoadFurniture();
    OpenHome();
    const auto owned = [] {
        return DecorateDataManager::getItemSkinUnlock(*RoomManager::instance->FindStyle("room1", "window4"));
    };
    // The window alone could be unlocked, but the sofa's entry is refused and takes the whole gift
    // with it, as owned() shows below.
    EXPECT_FALSE(Unwrap(Gift("room1-window-window4_1|room1-sofa-none_1")));
    EXPECT_FALSE(Unwrap(Gift("room1-bed-window4_1")));
    EXPECT_FALSE(owned());

    const Presents gift = Gift("coupon_3|room1-window-window4_1");
    EXPECT_EQ(Unwrap(gift, 1, OwnedFurniture::PaidInCoupons)->decorateAry,
              std::vector<std::string>{"window4"});
    EXPECT_TRUE(owned() && !GetDecorateWindow::instance->unlockItem) << "the rewards show it, nobody else";
    // The same gift again: 3 coupons of its own and 10 in place of the window, which is owned by
    // now.
    const auto again = Unwrap(gift, 1, OwnedFurniture::PaidInCoupons);
    EXPECT_TRUE(again->decorateAry.empty());
    EXPECT_EQ(again->rewards, (OrderedCounts{{ItemCode::Coupons, 13}}));
}

TEST_F(PresentsTest, AnOwedPrizeComesOnceAndIsNeverReplaced) {
    RegisterFeatures();
    OwedPrize::Promise({.rewards = {{ItemCode::Coins, 7}}});
    EXPECT_EQ(CurrencyMgr::getCoin(), 0);
    // A second promise pays out the first, 7 coins; its own 100 wait for the next visit, and the
    // visit after that adds nothing.
    OwedPrize::Promise({.rewards = {{ItemCode::Coins, 100}}});
    EXPECT_EQ(CurrencyMgr::getCoin(), 7);
    for (int visit = 0; visit < 2; visit++) {
        OpenHome();
        Pass(1);
        EXPECT_EQ(CurrencyMgr::getCoin(), 107);
    }
}
