/*
 * Checks which reports the game sends, when, and with what text. The key event tests load rules
 * through JsonDecoder, give the time of installation through setReqTime, and then feed values to
 * KeyEvents; without both the rules and that time nothing is reported. Other tests move the clock
 * over several days to see returning players and counted days, and compare analytics events word
 * for word. What must outlast a start is kept in Preferences, so many tests set or read it
 * directly.
 */
#include "engine/scene/scenes.h"
#include "game/platform/reports/adjust_log.h"
#include "game/platform/reports/key_event_mgr.h"
#include "game/platform/reports/loading_days.h"
#include "game/platform/reports/om_common_data.h"
#include "game/platform/reports/tga_event.h"
#include "tests/support/platform_fixture.h"

namespace {

class KeyEventTest : public PlatformTest {
protected:
    void SetUp() override {
        PlatformTest::SetUp();
        Build("Phone\n  + KeyEventMgr\n");
        Preferences::SetString("reyunTracker", "net");
        Read(R"({"eventname":"ret_1","eventoperators":"=","eventnum":1,"limit_num":-1},
                {"eventname":"reward_ecpm","eventoperators":">=","eventnum":50,"limit_num":3})");
    }
    void TearDown() override {
        // The instance goes before the base fixture is taken down; the next SetUp builds its own.
        KeyEventMgr::instance->node->Destroy();
        PlatformTest::TearDown();
    }
    // Wraps the given rules in a full reply. The number 7 and the entry of another package stand
    // before the right one, so the decoder must pass over both. Doubled braces become single ones
    // in Format, and the two empty pairs take the hours and the rules. The inner id 9 is the one
    // that KeyEventTrigger reports later.
    static void Read(const std::string& events, int hours = 2) {
        KeyEventMgr::instance->JsonDecoder(Format(
            R"([7,{{"id":1,"packageName":"other","net":{{}}}},{{"id":2,"packageName":"com.example.game",
                   "net":{{"id":9,"eventHourTime":{},"events":[{}]}}}}])",
            hours, events));
    }
    void Installed(const std::string& time) {
        DateTime parsed;
        ASSERT_TRUE(Dates::Parse(time, parsed));
        KeyEventMgr::instance->setReqTime(parsed);
    }
};

}  // namespace

TEST_F(KeyEventTest, TheWindowOpensEveryDay) {
    ItIs("2026-01-28 10:00:00");
    // With eventHourTime 2 the full hours since installation, counted anew every 24, must be at
    // most 2. Installed at 07:00:01, 2:59:59 have passed, which is 2 full hours and open; at
    // 07:00:00 it is 3 and closed. Installed the day before at 09:00, 25 hours have passed, which
    // leaves 1 and is open again; 27 hours leave 3.
    const std::pair<const char*, bool> cases[] = {
        {"2026-01-28 10:00:00", true},  {"2026-01-28 07:00:01", true}, {"2026-01-28 07:00:00", false},
        {"2026-01-27 10:00:01", false}, {"2026-01-27 10:00:00", true}, {"2026-01-27 09:00:00", true},
        {"2026-01-27 07:00:00", false},
    };
    for (const auto& [installed, open] : cases) {
        Preferences::SetString("KeyEventsName", "|old_ret_1");  // another rule's name doesn't count
        events.clear();
        Installed(installed);
        KeyEventMgr::KeyEvents("ret_1", 1, -1);
        // The second identical call must add nothing, since a rule that was met is reported once.
        KeyEventMgr::KeyEvents("ret_1", 1, -1);
        EXPECT_EQ(Told("BaseEventTrigger"), open ? 1 : 0) << installed;
    }
}

TEST_F(KeyEventTest, AveragesAreLookedAtOnce) {
    KeyEventMgr::KeyEvents("ret_1", 1, -1);
    EXPECT_EQ(Told(""), 0) << "not before the day of installation is known";
    KeyEventMgr::instance->setReqTime(Fun::GetServerDate());
    // Equality has no tolerance here: 0.9999 is not 1.
    KeyEventMgr::KeyEvents("ret_1", 0.9999f, -1);
    // The third argument is how many adverts make up the total, and the rule asks for exactly 3.
    // 900 over 2 or over 4 would be well above 50, but the count is wrong. Below, 150 over 3 is
    // exactly 50, which ">=" accepts.
    KeyEventMgr::KeyEvents("reward_ecpm", 900, 2);
    KeyEventMgr::KeyEvents("reward_ecpm", 900, 4);
    EXPECT_EQ(Told(""), 0);
    KeyEventMgr::KeyEvents("reward_ecpm", 150, 3);
    EXPECT_EQ(Told("BaseEventTrigger"), 1);
    EXPECT_EQ(Told("KeyEventTrigger"), 0);
    // Only when the last open rule is met does KeyEventTrigger follow, after the single reports.
    // The duration is 0 because installation was set to the present time.
    KeyEventMgr::KeyEvents("ret_1", 1, -1);
    EXPECT_EQ(events.back(), R"(KeyEventTrigger {"event_id":9,"event_duration":0})");
}

TEST_F(KeyEventTest, BrokenRulesAreSkipped) {
    KeyEventMgr::instance->setReqTime(Fun::GetServerDate());
    // The first entry lacks its fields, the second is no object and the third has an unknown
    // operator. The fourth is sound and must still work.
    Read(
        R"({"eventname":"ret_1"},5,{"eventname":"inter_num","eventoperators":"~","eventnum":1,"limit_num":-1},
            {"eventname":"reward_num","eventoperators":">","eventnum":1,"limit_num":-1})");
    // Text that cannot be parsed leaves the rules read before it in force, as the reward report
    // below shows.
    KeyEventMgr::instance->JsonDecoder("[{]");
    KeyEventMgr::KeyEvents("inter_num", 1, -1);
    ScenePath::Instance->newUser = true;
    // The rule wants more than 1, so the first reward is not enough and the second is.
    AdjustLog::rewardReport();
    EXPECT_EQ(Told("BaseEventTrigger"), 0);
    AdjustLog::rewardReport();
    EXPECT_EQ(Told("BaseEventTrigger"), 1);
}

TEST_F(KeyEventTest, AnAdultIsReportedOnceTheRulesAreThere) {
    KeyEventMgr::instance->setReqTime(Fun::GetServerDate());
    Preferences::SetInt("auth_complete_event", 1);
    Pass(15);
    Read(R"({"eventname":"authentication_complete","eventoperators":"=","eventnum":0,"limit_num":-1})");
    // The rule is there from second 15, yet at 19 nothing has been sent; by 21 it must have been,
    // and the stored flag is back at 0.
    Pass(4);
    EXPECT_EQ(Told("BaseEventTrigger"), 0);
    Pass(2);
    EXPECT_EQ(Told("BaseEventTrigger"), 1);
    EXPECT_EQ(Preferences::GetInt("auth_complete_event"), 0);
}

TEST_F(KeyEventTest, PlayersWhoComeBack) {
    ItIs("2026-01-28 23:59:00");
    AdjustLog::UserRemainReport();
    EXPECT_TRUE(ScenePath::Instance->newUser);
    Preferences::SetInt("galleryTutorialEnableKey", 0);
    ScenePath::Instance->installChannelName = "fenbao2";
    // Calendar days count, not hours: one minute after the first report it is already the next
    // day. remain7 belongs to 3 February, six dates after 28 January, and remain14 to 10 February,
    // thirteen dates after. On 4 February no mark is due, so "nothing" is a key that must stay
    // absent.
    const std::pair<const char*, const char*> days[] = {{"2026-01-28 23:59:30", ""},
                                                        {"2026-01-29 00:00:00", "remain1"},
                                                        {"2026-02-03 12:00:00", "remain7"},
                                                        {"2026-02-04 12:00:00", "nothing"},
                                                        {"2026-02-10 12:00:00", "remain14"}};
    for (const auto& [day, mark] : days) {
        ItIs(day);
        EXPECT_FALSE(Preferences::Has(mark));
        AdjustLog::UserRemainReport();
        EXPECT_EQ(ScenePath::Instance->newUser, !*mark) << day;
        EXPECT_EQ(Preferences::Has(mark), std::string_view(mark).starts_with("remain")) << day;
    }
}

TEST_F(PlatformTest, ReportsSayWhatAnalyticsExpects) {
    using namespace TGAEvent;
    ModelEvent level{"local", "g1-00-001", 3, 4};
    level.duration = 2.1f;
    level.obtainedPropNum = 1;
    level.findedItems = {7, 9};
    level.left_items = "_1,";
    const std::string common = R"({"template_type":"local","id":"g1-00-001","star":3,"level":4,"mode_name":)";
    // The cases run in this order and share one level by reference. The mode becomes "time" only
    // inside the fourth, so the three before it still report "normal".
    const std::pair<std::function<void()>, std::string> cases[] = {
        {[&] { TrackModelEvent("g4_complete_again", level); },
         "g4_complete_again " + common + R"("normal"})"},
        {[&] { TrackModelEvent("g2_back_menu", level); },
         "g2_back_menu " + common + R"("normal","duration":2.1})"},
        {[&] { TrackModelEvent("g4_back_menu", level); },
         "g4_back_menu " + common +
             R"("normal","duration":2.1,"left_items":"_1,","get_prop":1,"use_prop":0,"item1":7,"item2":9})"},
        {[&] {
             level.gamemode = "time";
             TrackModelEvent("g1_complete", level);
         },
         "g1_complete " + common +
             R"("time","duration":2.1,"get_prop":1,"use_prop":0,"get_clock":0,"use_clock":0,"reborn_times":0,"remainder_time":0.0})"},
        {[] { TrackCommonEvent("comment_dialog_go", 0); }, "comment_dialog_go null"},
        {[] { TrackCommonEvent("comment_dialog_go", 5); }, R"(comment_dialog_go {"comment_level":5})"},
        {[] { TrackGardenBeeEvent(); }, "garden_bee {}"},
        {[] { CommonTrackEvent("setting_click"); }, "setting_click null"},
        {[] { TrackTutorialEvent("2_1"); }, R"(guide {"id":"2_1"})"},
        {[] { TrackTravelStart("travel_start", 1, 2, 3, true); },
         R"(travel_start {"id":1,"food":2,"card":3,"money":true})"},
        {[] {
             // The interstitial request comes between the two reward calls to show that each kind
             // keeps its own position: the click must say "sign", not "enter".
             TrackRewardVideoEvent("reward_request", "sign");
             TrackInterstitialADEvent("interstitial_request", "enter");
             TrackRewardVideoClickEvent("reward_click");
         },
         R"(reward_click {"position":"sign","game":")" + Scenes::Active() + R"("})"},
    };
    for (const auto& [report, expected] : cases) {
        report();
        EXPECT_EQ(events.back(), expected);
    }
    // An event without a name must not be sent; it would have been recorded as " null".
    CommonTrackEvent("");
    EXPECT_NE(events.back(), " null");
}

TEST_F(PlatformTest, TheFirstStartAndDaysInARow) {
    struct Start {
        const char* time;
        bool first;
        int days;
    };
    // Dates count, not hours: 01:00 is only two hours after the first start but already day 1, and
    // a second start on that date adds nothing. After 1 March a day is missed, and the start on 3
    // March leaves both numbers at 2.
    for (const Start& start : {Start{"2026-02-27 23:00:00", true, 0},
                               {"2026-02-28 01:00:00", false, 1},
                               {"2026-02-28 09:00:00", false, 1},
                               {"2026-03-01 09:00:00", false, 2},
                               {"2026-03-03 09:00:00", false, 2}}) {
        ItIs(start.time);
        // The board and the components are made anew while Preferences stay, which is how a
        // restart of the game looks to the code.
        ScenePath::Reset();
        Build("Phone\n  + TrackThinkEvent\n  + OMCommonData\n");
        Frame();
        Stage::Find("Phone")->Get<OMCommonData>()->Init();
        EXPECT_EQ(ScenePath::Instance->isNewUser, start.first) << start.time;
        EXPECT_EQ(Preferences::GetString("ltv0_Time"), "2026-02-27 23:00:00");
        EXPECT_EQ(LoadingDays::LoadLoadingDays(), start.days) << start.time;
        EXPECT_EQ(LoadingDays::LoadMaxLoadingDays(), start.days) << start.time;
    }
}
