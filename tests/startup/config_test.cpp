/*
 * Checks how the server's settings are read and how players are sorted into groups. Remote
 * switches are parsed and stored first, and SwitchSnapshot then carries them to the board, so the
 * two calls belong in that order. Groups are drawn by weight or derived from the player's id and
 * kept in Preferences, which the tests clear or set to bring about a new draw. Further tests cover
 * activity calendars, the limits of experiments and the server's file surviving being written and
 * read again.
 */
#include <gtest/gtest.h>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/device/device.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/tools/dates.h"
#include "game/startup/config/ab_data.h"
#include "game/startup/config/ab_test.h"
#include "game/startup/config/config_json.h"
#include "game/startup/config/config_save.h"
#include "game/startup/config/dated_activities.h"
#include "game/startup/config/main_url.h"
#include "game/startup/config/remote_config.h"
#include "game/startup/config/switch_snapshot.h"
#include "tests/support/core_fixture.h"

// What the server may tune, and which group of players one falls into.
using ConfigTest = CoreTest;

TEST_F(ConfigTest, SwitchesHaveBuiltInValues) {
    // The last text is valid JSON but has an object where a number belongs and a number where an
    // object belongs. Each bad value has to fall back on its own.
    for (const char* broken : {"", "not json", "[1]", R"({"inter_cd_time": {"a": 1}, "fcm_switch": 3})"}) {
        RemoteConfig::ParseRemoteConfigCoroutine(broken);
        SwitchSnapshot::Init();
        EXPECT_EQ(Board().interstitialCDTime, 60) << broken;
        EXPECT_EQ(Board().room2_Unlock, 25);
        EXPECT_EQ(Board().finishiType, 1);
        EXPECT_EQ(Board().systemSwitch, 1);
        EXPECT_TRUE(Board().loadConfigFinished);
    }
}

TEST_F(ConfigTest, SwitchesAreKeptAndLandOnTheBoard) {
    Settings::Set("channel", "Huawei");
    // 4294967297 is 2 to the 32nd plus 1, so its low 32 bits are 1. Where a switch has values for
    // each store, "moren" serves those not listed: Huawei gets 30 for the first pause, but its own
    // 0 instead of 1 for fcm_switch.
    RemoteConfig::ParseRemoteConfigCoroutine(R"({
        "finishUI_switch": 5, "inter_cd_time": 4294967297, "scanswitch": 1, "guide_firstgarden_switch": 1,
        "inter_cd_opentime_switch": {"moren": 30}, "fcm_switch": {"moren": 1, "Huawei": 0}, "weather_switch": 1})");
    SwitchSnapshot::Init();
    EXPECT_EQ(Board().finishiType, 2);
    EXPECT_EQ(Board().interstitialCDTime, 1) << "only the low half of a large number counts";
    EXPECT_EQ(Preferences::GetInt("hasScan"), 1);
    EXPECT_EQ(Board().GardenTutor, 2);
    EXPECT_EQ(Board().firstInteristialCD, 30);
    EXPECT_EQ(Board().systemSwitch, 0);
    EXPECT_EQ(Board().weather_Switch, 1);
    // The stored text has lost its spaces but keeps the order of its keys.
    EXPECT_EQ(Preferences::GetString("fcm_switch"), R"({"moren":1,"Huawei":0})");
}

TEST_F(ConfigTest, WhoPlayedBeforeTheRulesIsLeftInPeace) {
    const std::string rules = R"({"fcm_time": "2024-06-01", "fcm_switch": {"moren": 1}})";
    // One second before the rules begin the player is exempt; midnight of that day already falls
    // under them. The rules are parsed again after the date has changed.
    Preferences::SetString("ltv0_Time", "2024-05-31 23:59:59");
    RemoteConfig::ParseRemoteConfigCoroutine(rules);
    EXPECT_FALSE(RemoteConfig::ShowsNotices());
    Preferences::SetString("ltv0_Time", "2024-06-01 00:00:00");
    RemoteConfig::ParseRemoteConfigCoroutine(rules);
    EXPECT_TRUE(RemoteConfig::ShowsNotices());
}

TEST_F(ConfigTest, GroupsAreDrawnOnceByWeight) {
    // The last group gets what is missing to 100, here 20, and never less than 0, as with 120.
    EXPECT_EQ(ABTest::ParseABTestWeight("50_30"), (std::vector{50, 30, 20}));
    EXPECT_EQ(ABTest::ParseABTestWeight("120"), (std::vector{120, 0}));
    EXPECT_THROW(ABTest::ParseABTestWeight(""), std::runtime_error);

    const Json all = {{"GardenABTest", 100}, {"newestABTest", 100}},
               none = {{"GardenABTest", 0}, {"newestABTest", 0}};
    // The same weight of 100 gives group 1 for GardenAB and group 0 for noticeABTest, so the two
    // read it in opposite ways.
    for (const char* group : {"GardenAB", "noticeABTest"}) ABTest::DrawGroup(group, all);
    EXPECT_EQ(Preferences::GetInt("GardenAB", -1), 1);
    EXPECT_EQ(Preferences::GetInt("noticeABTest", -1), 0);
    ABTest::DrawGroup("GardenAB", none);
    EXPECT_EQ(Preferences::GetInt("GardenAB", -1), 1) << "who has a group keeps it";

    int first = 0;
    for (int i = 0; i < 2000; i++) {
        // The stored group is deleted so that each of the 2000 rounds starts without one. 70
        // percent of them is 1400, and the tolerance of 100 is almost five standard deviations, so
        // chance hardly ever breaks the test.
        Preferences::Delete("group");
        first += ABTest::CalcABTestType("70", "group") == 0;
    }
    EXPECT_NEAR(first, 1400, 100);
}

TEST_F(ConfigTest, OnlyListedStoresTryOutOtherConfigurations) {
    // Weights belong to the stores by position. Oppo has "100" and always gets group 0. Vivo has
    // "0_0", which leaves 100 for a third group, number 2. Meizu is listed but has no weight and
    // gets -1, like the stores not listed, while apple gets 0 without being in the list.
    const Json tests = {{"test_channelname", "Oppo|Vivo|Meizu"}, {"ab_remote_config_weight", "100|0_0"}};
    for (const auto& [store, group] : std::initializer_list<std::pair<const char*, int>>{
             {"Oppo", 0}, {"Vivo", 2}, {"Meizu", -1}, {"Huawei", -1}, {"", -1}, {"apple", 0}}) {
        Preferences::Delete("RemoteConfigABTestType");
        Settings::Set("channel", store);
        EXPECT_EQ(ABTest::DrawRemoteConfigGroup(tests), group) << store;
    }
}

TEST_F(ConfigTest, TheFirstCalendarThatIsOnTodayCounts) {
    // Only the first ten characters are kept, which is the date without the time.
    const auto day = [](int fromToday) {
        return Dates::ToText(Dates::AddSeconds(Clock::Now(), fromToday * 86400)).substr(0, 10);
    };
    const auto calendar = [&](int first, int last, const char* name) {
        return Json{{"opentime", day(first)}, {"closetime", day(last)}, {"descrption", name}};
    };
    for (const char* broken : {"", "[]", "7", R"([{"opentime": "soon"}])"}) {
        DatedActivities::SetDailyActivity(broken);
        EXPECT_FALSE(Board().DailyActivity) << broken;
    }
    DatedActivities::SetDailyActivity(
        JsonText(Json::array({calendar(-9, -1, "over"), calendar(1, 9, "to come"), calendar(0, 0, "today"),
                              calendar(-9, 9, "long")})));
    ASSERT_TRUE(Board().DailyActivity);
    EXPECT_EQ(Board().DailyActivity->descrption, "today");
}

TEST_F(ConfigTest, ExperimentsFollowThePlayersId) {
    ABData test;
    test.arg = "50,50";
    ABData::device.uid = "u-58a3";
    EXPECT_EQ(ABData::getNewEnd(ABKeys::playWay, 83), 26);
    EXPECT_EQ(test.clcABData(ABKeys::playWay, "1.0.0"), 0);
    // A version entry for exactly this version overrides the shares: the same id moves from group
    // 0 to group 1.
    test.ver_ab = "1.0.0_B";
    EXPECT_EQ(test.clcABData(ABKeys::playWay, "1.0.0"), 1);

    std::map<std::string, std::string> properties;
    test.init(ABKeys::playWay, "1.0.0", properties);
    // The second call must change nothing: one property, with the comma of the shares written as a
    // dash, and the same group.
    test.init(ABKeys::playWay, "1.0.0", properties);
    EXPECT_EQ(properties, (std::map<std::string, std::string>{{"ab_playWay_50-50", "b"}}));
    EXPECT_EQ(ABData::getAB(ABKeys::playWay), ABNums::b);
}

TEST_F(ConfigTest, TheServersFileSurvivesBeingKept) {
    // The version code is a string here and the address is null; both must be accepted. Oppo has
    // no entry of its own and takes the one under "0".
    const auto config = ConfigJson::Parse(
        R"({"state":"suc","pkg":{"json":12},"apk_channel":{"0":{"apkvercode":"7","apkurl":null}},
            "ABTest":{"playWay":{"open":1,"arg":"30,70"}}})");
    ASSERT_TRUE(config);
    config->ChooseChannel("Oppo");
    EXPECT_EQ(config->apkvercode, 7);
    const auto kept = ConfigJson::Parse(config->ToString());
    EXPECT_EQ(kept->pkg->at("json"), 12);
    EXPECT_EQ(kept->ABTest.at("playWay").arg, "30,70");
    // Writing, reading and writing again must give the same text, or a kept file would drift from
    // the server's.
    EXPECT_EQ(kept->ToString(), config->ToString());
    // The word "suc" alone is not enough; the text must also be JSON.
    EXPECT_FALSE(ConfigJson::Parse("<html>\"suc\"</html>"));
    EXPECT_FALSE(ConfigJson::Parse(R"({"state":"suc","pkg":null})")->pkg);
}

TEST_F(ConfigTest, AnExperimentIsOpenWithinAllItsLimits) {
    Settings::Set("channel", "Oppo");
    // Each limit given must hold for version 1.2 and store Oppo, and one left out does not
    // restrict. Lists are compared by whole entries: 1.2.1 and Oppo2 do not match.
    for (const auto& [limits, isOpen] : std::initializer_list<std::pair<const char*, bool>>{
             {R"("open": 0)", false},
             {R"("open": 1)", true},
             {R"("open": 1, "newuser": 1)", false},
             {R"("open": 1, "ver": "1.1,1.2", "channel": "Vivo,Oppo")", true},
             {R"("open": 1, "ver": "1.2.1")", false},
             {R"("open": 1, "channel": "Oppo2")", false},
             {R"("open": 1, "stime": "2000-01-01", "etime": "2999-01-01")", true},
             {R"("open": 1, "stime": "2999-01-01")", false},
             {R"("open": 1, "etime": "2000-01-01")", false}}) {
        const ABData test = ABData::FromJson(ParseJson(std::string("{") + limits + "}"));
        EXPECT_EQ(test.isOpen(ABKeys::playWay, "1.2"), isOpen) << limits;
    }
}

TEST_F(ConfigTest, TravelAndScansAreDrawnByWhatIsStoredOfTheirWeight) {
    Preferences::SetInt("travelABtest", 50);
    // With an empty configuration no group is drawn, although a weight is stored.
    ABTest::DrawGroup("travelAB", {});
    EXPECT_FALSE(Preferences::Has("travelAB"));

    // The order of the pairs matters: weight 0 gives group 1 in the first round but 0 in the
    // third, because what earlier rounds stored is not cleared in between.
    for (const auto& [weight, group] : {std::pair{0, 1}, {100, 0}, {0, 0}}) {
        ABTest::DrawGroup("hasScan", {{"scanABTestValue", weight}});
        EXPECT_EQ(Preferences::GetInt("hasScan", -1), group);
    }
}

TEST(ConfigSave, TakesItsNumbersFromTheEndOfItsId) {
    ConfigSave save;
    save.ver1();
    // Asserted first because the next line cuts at position 32. The four characters left are two
    // bytes in hex, each padded to two digits, with iLastGUIDNum2 before iLastGUIDNum: 10 and 255
    // would read "0aff".
    ASSERT_EQ(save.gameGUID.size(), 36u);
    EXPECT_EQ(save.gameGUID.substr(32), Format("{:02x}{:02x}", save.iLastGUIDNum2, save.iLastGUIDNum));
}
