/*
 * Tests the daily sign-in on the shipped calendars, from the conditions for its window to the
 * payment of a day. OpenWith() sets the stars and opens the home, Day() finds the cell to tap, and
 * a finished video pays what the tap asked for. The taken days are kept as text in a preference,
 * and the account's record counts as well while the player is logged in.
 */
#include "game/core/board/login_state.h"
#include "game/events/national_day/double_check.h"
#include "game/startup/config/dated_activities.h"
#include "tests/support/events_fixture.h"

namespace {

// On the Wednesday of an ordinary week.
class SignInTest : public EventsTest {
protected:
    void SetUp() override {
        EventsTest::SetUp();
        for (const std::string& entry : {MainURL().DailyUrl, std::string("json/sign-270301.json")})
            GlobalData::SetDictValue(entry, Shipped(entry));
        Board().SignSwitch = 1;
    }
    void OpenWith(int stars) {
        Board().allStarCount = stars;
        GameDataManager::SetAllStarCount();
        OpenHome();
        Pass(1.5);
    }
    // The id must belong to a cell that is on the scene, since the search result is dereferenced
    // directly.
    static SignCell& Day(int id) {
        const auto cells = Stage::Scene()->GetAllInChildren<SignCell>(false);
        return **std::ranges::find(cells, id, [](const Ref<SignCell>& cell) { return cell->data->id; });
    }
};

}  // namespace

TEST_F(SignInTest, EveryDayOfSevenYearsHasAPresent) {
    const Json calendars = ParseJson(Shipped(MainURL().DailyUrl));
    for (DateTime day{2026, 1, 1}; day.year <= 2032; day = Dates::AddSeconds(day, 86400)) {
        const std::string date = Dates::ToText(day).substr(0, 10);
        // Dates written as year, month and day sort as text in the order of time, so plain string
        // comparison is enough. Both ends belong to the calendar.
        const auto open = std::ranges::find_if(calendars, [&](const Json& one) {
            return one["opentime"].get_ref<const std::string&>() <= date &&
                   date <= one["closetime"].get_ref<const std::string&>();
        });
        ASSERT_NE(open, calendars.end()) << date;
        const std::string table = TextIn(*open, "activityjson");
        EXPECT_NE(Shipped(table).find(date), std::string::npos) << date;
        EXPECT_EQ(table.find("national") != table.npos, day.month == 10 && day.day <= 7) << date;
    }
}

TEST_F(SignInTest, ItWantsFifteenStarsAndWaitsForAGuideToEnd) {
    OpenWith(14);
    EXPECT_FALSE(Shows("SignIn") || Shows("SignView"));

    Board().allStarCount = 15;
    GameDataManager::SetAllStarCount();
    OpenHome();
    // Set before time passes, so that the whole wait falls within the guide.
    HomeController::isInTutorial = true;
    Pass(2);
    EXPECT_FALSE(Shows("SignView") || Preferences::Has("DailySignShowTime"));
    HomeController::isInTutorial = false;
    Pass(1);
    EXPECT_TRUE(Shows("SignView"));
    EXPECT_EQ(Told("event sign_show"), 1);
}

TEST_F(SignInTest, TheVideoDoublesTodayAndMakesUpForAMissedDay) {
    OpenWith(15);
    Day(3).ClickEvent();
    Part<DoubleCheck>().DoubleGet();
    Part<DoubleCheck>().DirectGet();  // while the dialog shrinks
    EXPECT_EQ(CurrencyMgr::getCoupon(), 0);
    EndVideo();
    EXPECT_EQ(CurrencyMgr::getCoupon(), 4);
    EXPECT_EQ(Told("event nationalday_sign", R"("nationalday":3,"doublereward":1,"replenish_sign":0)"), 1);
    EXPECT_FALSE(Shows("SignIn/redDot"));
    // Today is already taken, so asking the cell directly pays nothing more.
    Day(3).getPresent(1);
    EXPECT_EQ(CurrencyMgr::getCoupon(), 4);

    Day(1).ClickEvent();
    // A video that ends for another kind of reward must not pay for the missed day.
    EndVideo(RewardType::Slot);
    EXPECT_EQ(CurrencyMgr::getCoin(), 0);
    Day(1).ClickEvent();
    // The reward belongs to the day that was tapped, whatever day its cell shows when the video
    // ends.
    Part<SignView>().LoadJson();  // the cells go to other days meanwhile
    Pass(0.1);
    EndVideo();
    EXPECT_EQ(CurrencyMgr::getCoin(), 50);
    EXPECT_EQ(Told("event nationalday_sign", R"("nationalday":1,"doublereward":0,"replenish_sign":1)"), 1);
    // Days are appended in the order they were taken, so Wednesday stands before Monday.
    EXPECT_EQ(Preferences::GetString("nationDaySign"), "|2027-03-03|2027-03-01");

    Part<SignView>().Hide();  // Tuesday is still on offer
    EXPECT_EQ(Logged(R"("position":"sign","error_code":"505")"), 1);
}

TEST_F(SignInTest, ADayThatOnlyTheAccountKnowsIsTaken) {
    LoginState::isLogin = true;
    Record().nationDaySign = "|2027-03-03";
    EXPECT_TRUE(HomeEvents::Signed());
    LoginState::isLogin = false;
    EXPECT_FALSE(HomeEvents::Signed());
}

TEST_F(SignInTest, WithoutACalendarItSaysSoAndCanBeLeft) {
    // Later than the years up to 2032 that the calendars are checked for above.
    ItIs("2040-01-01 12:00:00");
    OpenWith(15);
    EXPECT_TRUE(Shows("NoDays"));
    TapWhenThere("SignView/Panel/Close");
    EXPECT_FALSE(Shows("SignView"));
}
