/*
 * Runs the boot object against a small local server whose answer each test sets beforehand.
 * Requests are tasks that advance only while frames run, so Await keeps running frames until a
 * result is there. The tests cover how a configuration comes into force, what remains of it after
 * failed or broken replies, which files and activities are kept, and how the device's record is
 * first filled.
 */
#include <mutex>

#include "engine/device/device.h"
#include "engine/scene/node.h"
#include "engine/scene/stage.h"
#include "engine/web/web.h"
#include "game/core/spare/former_records.h"
#include "game/startup/boot/game_main.h"
#include "game/startup/config/dated_activities.h"
#include "game/startup/config/main_url.h"
#include "tests/support/core_fixture.h"
#include "tests/support/small_server.h"

// The boot object, and a resource server that gives one answer to everything.
class BootTest : public CoreTest {
protected:
    void SetUp() override {
        CoreTest::SetUp();
        Settings::Set("resource", server.Url(""));
        boot = Node::Make("Resources")->Add<GameMain>();
        boot->SetEnabled(false);  // the test asks, not its start
    }

    // Runs frames until the task is done and hands back its result. Frames drive the work, so
    // asking for the result without them would find it unfinished.
    template <class T>
    T Await(Task<T> task) {
        while (!task.IsDone()) Frame();
        return task.Result();
    }
    // The server's handler reads the answer under the same mutex, so a change never meets a reply
    // that is half copied.
    void Answer(const std::string& status, const std::string& body) {
        const std::lock_guard lock(mutex);
        answer = Reply(status, body);
    }

    std::mutex mutex;
    std::string answer;
    // Declared after the mutex and the answer that its handler uses, so it is destroyed before
    // them.
    SmallServer server{[this](const std::string&) {
        const std::lock_guard lock(mutex);
        return answer;
    }};
    Ref<GameMain> boot;
};

TEST_F(BootTest, APackageAsksAgainUntilTheServerHasAnswered) {
    Answer("503 Busy", "");
    // With no configuration at all, loading gives 0 and a package counts as version 1.
    EXPECT_EQ(Await(boot->LoadCdnConfig()), 0);
    EXPECT_EQ(Await(boot->pkgVersion("park")), 1);

    Answer("200 OK",
           R"({"state":"suc","saveTime":10,"pkg":{"park":4},"apk_channel":{"0":{"apkvercode":7}}})");
    // Asking for a package loads the configuration again by itself, since the earlier attempt
    // failed.
    EXPECT_EQ(Await(boot->pkgVersion("park")), 4);
    EXPECT_EQ(ConfigJson::gAutoSaveTime, 10);
    EXPECT_EQ(boot->config->apkvercode, 7);
    EXPECT_TRUE(Preferences::Has("CN_LoginTime"));

    Answer("200 OK", R"({"state":"suc","pkg":{"park":5}})");
    // A package that the configuration does not list gives -1.
    EXPECT_EQ(Await(boot->pkgVersion("beach")), -1);
    EXPECT_TRUE(Await(boot->needUpdate("park")));
    // The server already offers 5, but the configuration in force still says 4, so a local 4 needs
    // no update.
    boot->setLocalPkg("park", 4);
    EXPECT_FALSE(Await(boot->needUpdate("park")));

    Answer("503 Busy", "");
    Await(boot->LoadCdnConfig());
    Answer("200 OK", R"({"state":"suc","pkg":{"park":5}})");
    // After the failed load the old configuration still answers at once with 4 while a new request
    // runs in the background. Once the web is idle, the same question gives 5.
    const Task<int> known = boot->pkgVersion("park");
    ASSERT_TRUE(known.IsDone()) << "nobody waits while a configuration is in force";
    EXPECT_EQ(known.Result(), 4);
    while (Web::Busy()) Frame();
    EXPECT_EQ(Await(boot->pkgVersion("park")), 5);
}

TEST_F(BootTest, WhatIsInForceOutlastsABrokenReply) {
    // The state is not "suc", though the word stands in another field. Such a reply is used but
    // not stored.
    Answer("200 OK", R"({"state":"trial","hint":"suc","pkg":{"park":4}})");
    EXPECT_EQ(Await(boot->LoadCdnConfig()), 1);
    EXPECT_EQ(tbl_db::read(ConfigJson::lan_sys), "") << "good for this run only";

    // This reply breaks off after its state, so it cannot replace the configuration in force, and
    // loading still gives 1.
    Answer("200 OK", R"({"state":"suc","pk)");
    EXPECT_EQ(Await(boot->LoadCdnConfig()), 1);
    EXPECT_EQ(Await(boot->pkgVersion("park")), 4);
}

TEST_F(BootTest, ACalendarsOwnTableIsKeptWhenItCame) {
    ScenePath::Instance->DailyActivity = std::make_shared<DailyData>();
    ScenePath::Instance->DailyActivity->activityjson = server.Url("/sign.json");
    Answer("200 OK", "[1]");
    Await(DatedActivities::RequestDailySignData());
    // A failed request must leave the table saved by the first one untouched.
    Answer("404 Not Found", "nothing here");
    Await(DatedActivities::RequestDailySignData());
    EXPECT_EQ(Files::Read(Files::Persistent() + "/DailySign.db"), "[1]");
}

TEST_F(BootTest, FestivalsComeFromTheServerAndAFailureChangesNothing) {
    // Starts all three requests together; the server ignores the path, so each gets the same list.
    const auto fetchAll = [] {
        const UrlConfig files;
        return std::array{DatedActivities::RequestRemoteActivityConfigCoroutine(files),
                          DatedActivities::RequestDailyConfigCoroutine(files),
                          DatedActivities::RequestCurrentActivityCoroutine(files)};
    };
    const auto festival = [&](const char* name, const char* lastDay) {
        return Json{{"opentime", "2000-01-01"},
                    {"closetime", lastDay},
                    {"activityjson", server.Url("/days.json")},
                    {"descrption", name}};
    };
    const std::string list = JsonText({festival("past", "2000-01-02"), festival("on", "2999-01-01")});
    // The first round fills the board. An empty list and a failed request then follow, and the
    // checks stay the same because neither may clear or replace anything.
    for (const auto& [status, body] : {std::pair{"200 OK", list}, {"200 OK", "[]"}, {"500 Oops", "[{}]"}}) {
        Answer(status, body);
        for (const Task<>& request : fetchAll()) Await(request);
        while (Web::Busy() || Workers::Busy()) Frame();
        // This frame may hand finished downloads on to the workers, which is why they are waited
        // for a second time.
        Frame();
        while (Workers::Busy()) Frame();
        ASSERT_TRUE(Board().nationSignActivity && Board().curActivity && Board().DailyActivity) << body;
        // These two take the first entry whatever its dates, while the daily activity takes the
        // one that is on today.
        EXPECT_EQ(Board().nationSignActivity->descrption, "past");
        EXPECT_EQ(Board().curActivity->descrption, "past");
        EXPECT_EQ(Board().DailyActivity->descrption, "on");
    }
    EXPECT_EQ(Files::Read(Files::Persistent() + "/nationDaySign.db"), list);
}

TEST_F(BootTest, TheConfigurationsExperimentsCanBeAskedAbout) {
    Answer("200 OK", R"({"state":"suc","ABTest":{"playWay":{"open":2,"arg":"0,100"}}})");
    Await(boot->LoadCdnConfig());
    EXPECT_EQ(ABData::getOpenValue(ABKeys::playWay), 2);
    // An experiment that the configuration does not name gives -1.
    EXPECT_EQ(ABData::getOpenValue(ABKeys::finishUI), -1);
    ABData::setAB(ABKeys::playWay, ABNums::a);
    EXPECT_FALSE(ABData::CheckUserABChanged(ABKeys::playWay));

    std::map<std::string, std::string> properties;
    // The shares "0,100" leave nobody in the first group, so the player stored as a has to move,
    // whatever the id. The change is noted for this experiment alone.
    boot->config->ABTest.at("playWay").init(ABKeys::playWay, "1.0.0", properties);
    EXPECT_TRUE(ABData::CheckUserABChanged(ABKeys::playWay));
    EXPECT_FALSE(ABData::CheckUserABChanged(ABKeys::finishUI));
}

TEST_F(BootTest, ADevicesRecordLearnsTheStoreAndThenEachNewVersion) {
    Settings::Set("versionCode", "7");
    UserData device;
    device.isInit = 1;
    // The device counts as new through isInit, which the call sets to 0. It logs the empty channel
    // and returns before the release number is filled in, so only a second call records the store
    // and version 7.
    MainRoot::initPlayerData(device);
    EXPECT_TRUE(Logged("渠道为空"));
    EXPECT_EQ(device.isInit, 0);
    EXPECT_EQ(device.now_release_no, 0) << "a new device stops at its profile";

    Settings::Set("channel", "Oppo");
    MainRoot::initPlayerData(device);
    EXPECT_EQ(device.channel.Get(), "Oppo");
    EXPECT_EQ(device.now_release_no, 7);
}
