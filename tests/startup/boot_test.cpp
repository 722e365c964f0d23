#include <mutex>

#include "engine/device/device.h"
#include "engine/scene/node.h"
#include "engine/scene/stage.h"
#include "engine/web/web.h"
#include "game/startup/boot/game_main.h"
#include "game/startup/config/dated_activities.h"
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

    template <class T>
    T Await(Task<T> task) {
        while (!task.IsDone()) Frame();
        return task.Result();
    }
    void Answer(const std::string& status, const std::string& body) {
        const std::lock_guard lock(mutex);
        answer = Reply(status, body);
    }

    std::mutex mutex;
    std::string answer;
    SmallServer server{[this](const std::string&) {
        const std::lock_guard lock(mutex);
        return answer;
    }};
    Ref<GameMain> boot;
};

TEST_F(BootTest, APackageAsksAgainUntilTheServerHasAnswered) {
    Answer("503 Busy", "");
    EXPECT_EQ(Await(boot->LoadCdnConfig()), 0);
    EXPECT_EQ(Await(boot->pkgVersion("park")), 1);

    Answer("200 OK",
           R"({"state":"suc","saveTime":10,"pkg":{"park":4},"apk_channel":{"0":{"apkvercode":7}}})");
    EXPECT_EQ(Await(boot->pkgVersion("park")), 4);
    EXPECT_EQ(ConfigJson::gAutoSaveTime, 10);
    EXPECT_EQ(boot->config->apkvercode, 7);
    EXPECT_TRUE(Preferences::Has("CN_LoginTime"));

    Answer("200 OK", R"({"state":"suc","pkg":{"park":5}})");
    EXPECT_EQ(Await(boot->pkgVersion("beach")), -1);
    EXPECT_TRUE(Await(boot->needUpdate("park")));
    boot->setLocalPkg("park", 4);
    EXPECT_FALSE(Await(boot->needUpdate("park")));
}

TEST_F(BootTest, WhatIsInForceOutlastsABrokenReply) {
    Answer("200 OK", R"({"state":"trial","hint":"suc","pkg":{"park":4}})");
    EXPECT_EQ(Await(boot->LoadCdnConfig()), 1);
    EXPECT_EQ(tbl_db::read(ConfigJson::lan_sys), "") << "good for this run only";

    Answer("200 OK", R"({"state":"suc","pk)");
    EXPECT_EQ(Await(boot->LoadCdnConfig()), 1);
    EXPECT_EQ(Await(boot->pkgVersion("park")), 4);
}

TEST_F(BootTest, ACalendarsOwnTableIsKeptWhenItCame) {
    ScenePath::Instance->DailyActivity = std::make_shared<DailyData>();
    ScenePath::Instance->DailyActivity->activityjson = server.Url("/sign.json");
    Answer("200 OK", "[1]");
    Await(DatedActivities::RequestDailySignData());
    Answer("404 Not Found", "nothing here");
    Await(DatedActivities::RequestDailySignData());
    EXPECT_EQ(Files::Read(Files::Persistent() + "/DailySign.db"), "[1]");
}
