/*
 * Checks the rules for players under age: when they may play, when their name and number are asked
 * for, and how server answers change both. Tests set the clock, the stored age and the switches,
 * then call AntiAddictionMgr, ComplianceGate, IdentityCheck or Attribution and read the outcome
 * through Shown, which names the visible part of the dialog. The manager and the switches are
 * shared, so tables of cases set what they need anew and usually destroy the dialog in between.
 * Identity and attribution replies come from a small server inside the test.
 */
#include "engine/ui/input_field.h"
#include "game/platform/rules/addiction_data.h"
#include "game/platform/rules/anti_addiction_mgr.h"
#include "game/platform/rules/attribution.h"
#include "game/platform/rules/compliance_gate.h"
#include "game/platform/rules/identity_check.h"
#include "game/platform/rules/real_name_panel.h"
#include "tests/support/platform_fixture.h"
#include "tests/support/small_server.h"

namespace {

class MinorsTest : public PlatformTest {
protected:
    void SetUp() override {
        PlatformTest::SetUp();
        Preferences::SetString("fcmNetWork", "organic");
        Build("Law\n  + AntiAddictionMgr cetifictionPrefeb=Platform/RealName\n");
        AntiAddictionMgr::holidaySwitch = 1;
    }
    static Ref<CertifictionPanel> Dialog() {
        const Ref<Node> node = Stage::Find("RealName", true);
        return node ? node->Get<CertifictionPanel>() : nullptr;
    }
    // What the player sees of the dialog.
    static std::string Shown() {
        // The order decides: a tip is reported even if the form is on the stage too, and the form
        // counts only when no tip is found.
        for (const char* part : {"WrongTip", "NoMoreTip", "NotDoneTip", "MinorTip", "Form"})
            if (Stage::Find(part)) return part;
        return "nothing";
    }
    // Needs an open dialog, since neither lookup is checked for null. The half second gives the
    // reply time to come in and is part of the timing in NoMinorSlipsThroughAtNine.
    void Submit(const std::string& id) {
        Stage::Find("Number")->Get<InputField>()->SetText(id);
        Dialog()->submit();
        Pass(0.5);
    }
};

constexpr const char* someId = "11010119900307793X";

}  // namespace

TEST_F(MinorsTest, TheHourAndItsDays) {
    // The hour includes 20:00:00 and excludes 21:00:00. It applies on Friday, Saturday and Sunday
    // and on holidays, so the same 20:30 is refused on Monday 2026-02-02 and allowed on Tuesday
    // 2026-01-27.
    const std::pair<const char*, bool> cases[] = {
        {"2026-01-30 19:59:59", false},  // a Friday
        {"2026-01-30 20:00:00", true},  {"2026-01-30 20:59:59", true},  {"2026-01-30 21:00:00", false},
        {"2026-01-30 23:59:59", false}, {"2026-01-31 00:00:00", false}, {"2026-01-31 20:30:00", true},
        {"2026-02-01 20:30:00", true},  {"2026-02-02 20:30:00", false}, {"2026-02-05 20:30:00", false},
        {"2025-10-02 20:30:00", true},  // holidays on a Thursday,
        {"2026-01-27 20:30:00", true},  // a Tuesday
        {"2026-01-28 20:30:00", false}, {"2024-02-29 20:30:00", false},
    };
    Preferences::SetInt("Adult", addictionData::Minor);
    for (const auto& [text, may] : cases) {
        AntiAddictionMgr::instance->TimeSpan(text, false);
        EXPECT_EQ(Shown(), may ? "nothing" : "MinorTip") << text;
        Dialog()->node->Destroy();
    }
}

TEST_F(MinorsTest, WhoSeesWhat) {
    struct Case {
        const char* time;
        int age, rules, holidays;
        const char* shown;
    };
    // Friday half past eight is inside the hour, so the fourth case gets the tip only because the
    // holiday switch is off. With the rules off an unknown player is not asked, and an adult sees
    // nothing outside the hour either.
    const Case cases[] = {
        {"2026-01-30 20:30:00", addictionData::Unknown, 1, 1, "Form"},
        {"2026-01-30 20:30:00", addictionData::Unknown, 0, 1, "nothing"},
        {"2026-01-30 20:30:00", addictionData::Minor, 1, 1, "nothing"},
        {"2026-01-30 20:30:00", addictionData::Minor, 1, 0, "MinorTip"},
        {"2026-01-30 19:30:00", addictionData::Minor, 1, 1, "MinorTip"},
        {"2026-01-30 19:30:00", addictionData::Adult, 1, 1, "nothing"},
    };
    for (const Case& one : cases) {
        ItIs(one.time);
        Preferences::SetInt("Adult", one.age);
        ScenePath::Instance->systemSwitch = one.rules;
        AntiAddictionMgr::holidaySwitch = one.holidays;
        AntiAddictionMgr::instance->CheckCertifiction();
        EXPECT_EQ(Shown(), one.shown) << one.time << " " << one.age << one.rules << one.holidays;
        if (Dialog()) Dialog()->node->Destroy();
    }
}

TEST_F(MinorsTest, TheHourEndsToTheSecondDuringPlayAndInTheBackground) {
    for (const bool away : {false, true}) {
        ItIs("2026-01-30 20:00:00");
        Preferences::SetInt("Adult", addictionData::Minor);
        AntiAddictionMgr::instance->CheckCertifiction();
        // Both ways lead to 20:59:59.5: the background jumps there at once, play takes 215970
        // frames at 60 a second. The second passed afterwards crosses nine o'clock.
        if (away)
            Clock::SkipBackground(3599.5);
        else
            for (int frame = 0; frame < 3599.5 * 60; frame++) Clock::Advance(), Stage::RunFrames();
        Frame();
        EXPECT_EQ(Shown(), "nothing");
        Pass(1);
        EXPECT_EQ(Shown(), "MinorTip");
        Dialog()->node->Destroy();
    }
}

TEST_F(MinorsTest, WhoWasToldToRestPlaysOnWhenTheNextHourBegins) {
    constexpr double day = 86400;
    ItIs("2026-01-29 21:30:00");  // a Thursday
    Preferences::SetInt("Adult", addictionData::Minor);
    AntiAddictionMgr::instance->CheckCertifiction();
    // Each sleep starts where the last one ended: Friday 19:59:59, 20:00:00 and 21:00:00, then
    // 20:30 on Saturday, Sunday and Monday, which has no hour.
    for (const auto& [asleep, shown] : {std::pair{day - 5401, "MinorTip"},  // Friday, a second before eight
                                        {1., "nothing"},
                                        {3600., "MinorTip"},
                                        {day - 1800, "nothing"},  // in the middle of Saturday's hour
                                        {day, "nothing"},         // and of Sunday's
                                        {day, "MinorTip"}}) {
        Clock::SkipBackground(asleep);
        Pass(0.4);
        EXPECT_EQ(Shown(), shown) << Dates::ToText(Clock::Now());
    }
}

TEST_F(MinorsTest, NoMinorSlipsThroughAtNine) {
    const SmallServer service([](const std::string&) {
        return Reply("200 OK", R"({"code":"6000","records":{"valid":1,"adult":0}})");
    });
    Settings::Set("identity", service.Url(""));
    // Two seconds are left each time. The first form is sent at 21:00:01; the second at
    // 20:59:59.9, with Submit's own half second running past nine; in the third the clock has only
    // reached 20:59:58.5 when TimeSpan is handed nine o'clock.
    const std::pair<const char*, std::function<void()>> stories[] = {
        {"the form was opened in time",
         [&] {
             Pass(3);
             Submit(someId);
         }},
        {"the form is just leaving",
         [&] {
             Pass(1.9);
             Submit(someId);
         }},
        {"the home screen asks before the countdown has noticed",
         [&] {
             Submit(someId);
             AntiAddictionMgr::instance->CheckCertifiction();
             AntiAddictionMgr::instance->TimeSpan("2026-01-30 21:00:00", false);
         }},
    };
    for (const auto& [story, goesOn] : stories) {
        // The reply in the story before has made the player a minor, so the age goes back to
        // unknown, or no form would open.
        Preferences::SetInt("Adult", addictionData::Unknown);
        ItIs("2026-01-30 20:59:58");
        AntiAddictionMgr::instance->CheckCertifiction();
        goesOn();
        Pass(1);
        EXPECT_EQ(Shown(), "MinorTip") << story;
        if (Dialog()) Dialog()->node->Destroy();
    }
}

TEST_F(MinorsTest, ThreeAttemptsADay) {
    ItIs("2026-01-28 10:00:00");
    AntiAddictionMgr::instance->CheckCertifiction();
    Submit("1234");
    EXPECT_EQ(addictionData::getVerifyTime(), 0) << "not even sent";
    // The third failure uses up the day. A fourth submission shows the same tip but is neither
    // counted nor reported, so both numbers stay at 3.
    for (const char* shown : {"WrongTip", "WrongTip", "NoMoreTip", "NoMoreTip"}) {  // there is no service
        Submit(someId);
        EXPECT_EQ(Shown(), shown);
        Dialog()->FirstConfirm();
        Dialog()->SecondConfirm();
    }
    EXPECT_EQ(addictionData::getVerifyTime(), 3);
    EXPECT_EQ(Told("fcm_smrz_submit"), 3);
    Dialog()->Hide();
    EXPECT_EQ(Shown(), "NotDoneTip");

    for (const char* day : {"2026-01-29 00:00:00", "2025-01-29 00:00:00"}) {  // the clock was a year ahead
        ItIs(day);
        Submit(someId);
        EXPECT_EQ(Shown(), "WrongTip") << day;
        EXPECT_EQ(addictionData::getVerifyTime(), 1);
        Dialog()->FirstConfirm();
        // Uses up the day again, so the next date has to clear the count itself. That date lies
        // before the first, which shows that a different day is enough and it need not be a later
        // one.
        addictionData::SetVerifyTime(3);
    }
}

TEST_F(MinorsTest, TheServiceKnowsWhoIsAnAdult) {
    std::string request;
    const SmallServer service([&](const std::string& asked) {
        request = asked;
        return Reply("200 OK", R"({"code":"6000","msg":"","records":{"valid":1,"birthday":"","adult":1}})");
    });
    Settings::Set("identity", service.Url(""));
    ItIs("2026-01-28 10:00:00");
    AntiAddictionMgr::instance->CheckCertifiction();
    Submit(someId);
    EXPECT_TRUE(request.starts_with("POST /anti/identity/check"));
    EXPECT_EQ(addictionData::getAdult(), addictionData::Adult);
    EXPECT_FALSE(Dialog());
    for (const std::string& line : log) EXPECT_EQ(line.find(someId), line.npos) << line;
}

TEST_F(MinorsTest, RequestsAreSignedAndRepliesRead) {
    Settings::Set("identityKey", "0123abcd");
    EXPECT_EQ(IdentityCheck::Body("张三", someId, "dist"),
              R"({"packageName":"com.example.game","name":"张三","cardNo":"11010119900307793X",)"
              R"("shushuDistinctId":"dist","sign":"1ee535d34d95420d0ec63aaeffceb334"})");
    // Here -1 means the reply gave no verdict. An invalid record, another code, a value besides 0
    // and 1 or missing records must leave the question open rather than pass the player as an
    // adult.
    const auto adult = [](const char* reply) { return IdentityCheck::Read(reply).adult.value_or(-1); };
    EXPECT_EQ(adult(R"({"code":"6000","records":{"valid":1,"adult":0}})"), 0);
    EXPECT_EQ(adult(R"({"code":"6000","records":{"valid":0,"adult":1}})"), -1);
    EXPECT_EQ(adult(R"({"code":"6001","records":{"valid":1,"adult":1}})"), -1);
    EXPECT_EQ(adult(R"({"code":"6000","records":{"valid":1,"adult":7}})"), -1);
    EXPECT_EQ(adult(R"({"code":"6000"})"), -1);
    EXPECT_FALSE(IdentityCheck::Read("<html>").readable);
}

TEST_F(MinorsTest, TheServerDecidesForWhomTheRulesAre) {
    struct Case {
        const char *network, *rules, *version, *since;
        int system;
        bool asked;
    };
    // A network is matched to its class, as Organic_x to Organic, and otherwise falls to moren. In
    // the version list 100 meets the running 1.0.0 and turns the rules off, while 101 does not.
    // Without a fitting entry in the rules the switch stays at 1 but nobody is asked.
    const Case cases[] = {
        {"Organic_x", R"({"Organic":0,"moren":1})", "", "", 0, true},
        {"advert", R"({"Organic":0,"moren":1})", "", "", 1, true},
        {"", R"({"Organic":0,"moren":1})", "", "", 1, true},
        {"advert", "", R"({"moren":999})", "", 1, false},
        {"advert", R"({"moren":1})", R"({"moren":100})", "", 0, true},  // version 1.0.0
        {"advert", R"({"moren":1})", R"({"moren":101})", "", 1, true},
        {"advert", R"({"other":1})", "", "", 1, false},
        {"advert", R"({"moren":1})", "", "2026-01-29", 0, false},  // who was there before is exempt
        {"advert", R"({"moren":1})", "", "2026-01-28", 1, true},
    };
    ItIs("2026-01-28 10:00:00");
    // An hour before the clock's time and on the 28th, which lies before a start on the 29th and
    // so is exempt, but not before one on the 28th.
    Preferences::SetString("ltv0_Time", "2026-01-28 09:00:00");
    for (const Case& one : cases) {
        ScenePath::Instance->systemSwitch = 1;
        ScenePath::Instance->hasFCMSwitch = false;
        ScenePath::Instance->fcmtime = one.since;
        Preferences::SetString("fcm_switch", one.rules);
        Preferences::SetString("fcm_version", one.version);
        ComplianceGate::CheckFCM(one.network, 0);
        const std::string trace = std::string(one.network) + one.rules + one.version + one.since;
        EXPECT_EQ(ScenePath::Instance->systemSwitch, one.system) << trace;
        // The asked flag counts only where the switch ends at 1: the first case carries true, yet
        // shows no form.
        EXPECT_EQ(Shown() == "Form", one.asked && one.system == 1) << trace;
        if (Dialog()) Dialog()->node->Destroy();
    }
}

TEST_F(MinorsTest, TheServerMayTakeTheHourAway) {
    ItIs("2026-01-30 20:30:00");
    addictionData::setAdult(addictionData::Minor);
    Preferences::SetString("fcm_switch", R"({"moren":1})");
    // The stored network is organic. The second text has no entry for it, so moren applies and its
    // 0 takes the hour away, though it is Friday 20:30.
    for (const auto& [holiday, shown] : {std::pair{R"({"Organic":1,"moren":0})", "nothing"},
                                         {R"({"NonOrganic":1,"moren":0})", "MinorTip"}}) {
        Preferences::SetString("fcm_holiday", holiday);
        ComplianceGate::CheckAgain(Attribution::ClueList);
        EXPECT_EQ(Shown(), shown) << holiday;
    }
}

TEST_F(MinorsTest, TheFirstAnswerAboutTheNetworkStays) {
    Preferences::SetString("fcmNetWork", "");
    Attribution::OnAnswer("no json");
    EXPECT_EQ(Preferences::GetString("fcmNetWork"), "");
    Attribution::OnAnswer(R"({"info":{"result":"non_organic","spreadurl":"a-organic","spreadname":"t"}})");
    EXPECT_EQ(Preferences::GetString("fcmNetWork"), "non_organic");
    EXPECT_EQ(Preferences::GetString("adjustNetWork"), "a-or-ganic");
    Attribution::OnAnswer(R"({"info":{"result":"organic","spreadurl":"","spreadname":""}})");
    EXPECT_EQ(Preferences::GetString("fcmNetWork"), "non_organic");
    EXPECT_EQ(Preferences::GetString("adjustNetWork"), "organic-organic");
}

TEST_F(MinorsTest, WithoutAnAnswerThePlayerCameAlone) {
    Preferences::SetString("fcmNetWork", "");
    Preferences::SetString("fcm_switch", R"({"Organic":0,"moren":1})");
    // The manager from SetUp came up with a known network, so a new one is built to start waiting
    // on an empty entry. The guess falls between 5.9 and 6.1 seconds. It is stored as organic, yet
    // moren decides, since the Organic entry of 0 would have kept the form away.
    AntiAddictionMgr::instance->node->Destroy();
    Build("Law\n  + AntiAddictionMgr cetifictionPrefeb=Platform/RealName\n");
    Pass(5.9);
    EXPECT_EQ(Shown(), "nothing");
    Pass(0.2);
    EXPECT_EQ(Preferences::GetString("fcmNetWork"), "organic");
    EXPECT_EQ(Shown(), "Form") << "a guess has no class of its own";
}

TEST_F(MinorsTest, TheAttributionServiceCountsWhenItIsFirstAndMakesSense) {
    std::string request, answer;
    const SmallServer service([&](const std::string& asked) {
        request = asked;
        return Reply("200 OK", answer);
    });
    Settings::Set("attribution", service.Url(""));
    Preferences::SetString("fcmNetWork", "");
    // The order matters: two useless replies leave the entry empty, the third fills it, and the
    // fourth must not replace it.
    const std::pair<const char*, const char*> cases[] = {{"<html>", ""},
                                                         {R"({"code":"0"})", ""},
                                                         {R"({"records":{"af":"organic_x"}})", "organic_x"},
                                                         {R"({"records":{"af":"advert"}})", "organic_x"}};
    for (const auto& [reply, network] : cases) {
        answer = reply;
        Attribution::GetAttributionPostRequest();
        while (Web::Busy()) Web::Run();
        EXPECT_EQ(Preferences::GetString("fcmNetWork"), network) << reply;
    }
    EXPECT_TRUE(request.starts_with("POST /olap/dts/open/checkAf"));
    // Four requests leave one event, so the two useless replies are reported as failed just once.
    EXPECT_EQ(events, std::vector<std::string>{R"(get_attribution_post {"result":"failed"})"});
    Settings::Set("attribution", "");
}
