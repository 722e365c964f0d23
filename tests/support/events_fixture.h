/*
 * Sets up the friends' home screen with a fixed date, a picture loader and a phone that keeps a
 * record. The responder turns each call into one line of text in calls, and Told counts those
 * lines. EndVideo raises the waiting reward handlers by hand, so a video lasts until the test ends
 * it.
 */
#pragma once
#include "engine/device/device.h"
#include "game/core/progress/currency_mgr.h"
#include "game/home/screen/home_events.h"
#include "game/homescene/rooms/room_manager.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/startup/pictures/async_task_loader.h"
#include "tests/support/friends_fixture.h"

// The home screen on a day of the test's choice, with a phone whose videos end when the test says so.
class EventsTest : public FriendsTest {
protected:
    void SetUp() override {
        FriendsTest::SetUp();
        ItIs("2027-03-03 12:00:00");
        Preferences::SetInt("storyGuide", 1);
        AsyncTaskLoader::inst = Node::Make("Pictures")->Add<AsyncTaskLoader>();
        AsyncTaskLoader::inst->node->SurviveScenes();
        Device::SetResponder([this](auto, std::string_view method, auto& arguments) -> std::string {
            // The method and its arguments are joined by spaces: logThinkingDataEvent with "a" and
            // "b" becomes "event a b".
            std::string call(method == "logThinkingDataEvent" ? "event" : method);
            for (const std::string& argument : arguments) call += " " + argument;
            calls.push_back(call);
            // Questions whose name begins with "has" get a yes, other calls an empty answer.
            return method.starts_with("has") ? "true" : "";
        });
    }

    static void LoadFurniture() { MyDataSourceMgr::LoadDecorateJson(Shipped(MainURL().DECORATE_CONFIG_URL)); }
    void WriteOwnFile(const std::string& name, std::string_view text) {
        Files::Write(Files::Persistent() + "/" + name, text);
    }

    static void EndVideo(RewardType kind = ADSStateManager::currentADSRewardType) {
        // Emptied before the handlers run, so one that is added meanwhile waits for the next
        // video.
        const auto handlers = std::exchange(ADSStateManager::RewardedCompletedCallBack, {});
        handlers.Raise(kind);
    }
    // The calls to the phone that begin so and hold that.
    int Told(std::string_view start, std::string_view part = "") const {
        return static_cast<int>(std::ranges::count_if(calls, [&](const std::string& call) {
            return call.starts_with(start) && call.find(part) != call.npos;
        }));
    }
    static bool Says(const std::string& words) { return ScreenReader::Find(words) != nullptr; }
    void TakeRewards() { TapWhenThere("Take"); }
};
