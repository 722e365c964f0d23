#pragma once
#include "engine/input/input.h"
#include "game/core/board/numberings.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/rooms/room_manager.h"
#include "game/homescene/themes/appearance_data_mgr.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/startup/pictures/async_task_loader.h"
#include "tests/support/friends_fixture.h"

// The home map with the shipped furniture and themes, for a player who has a garden and needs no guide.
class HouseTest : public FriendsTest {
protected:
    void SetUp() override {
        FriendsTest::SetUp();
        Device::SetResponder([this](auto, std::string_view method, auto& arguments) -> std::string {
            if (method == "logThinkingDataEvent") events.push_back(arguments[0] + " " + arguments[1]);
            return method.starts_with("has") ? "true" : "";
        });
        AsyncTaskLoader::inst = Node::Make("Pictures")->Add<AsyncTaskLoader>();
        AsyncTaskLoader::inst->node->SurviveScenes();
        Board().unlockDecorateStarCount = 0;
        Board().room2_Unlock = 13;  // before the first friend comes
        Board().room3_Unlock = 15;
        Board().weather_Switch = 1;
        Preferences::SetInt("garden_level", 1);
        const MainURL tables;
        MyDataSourceMgr::LoadDecorateJson(Shipped(tables.DECORATE_CONFIG_URL));
        MyDataSourceMgr::SetRoomUnLockFactor();
        MyDataSourceMgr::LoadAppearanceDataJson(Shipped(tables.APPEARANCEDATA_URL));
        MyDataSourceMgr::LoadAppearanceJson(Shipped(tables.APPEARANCECONF_URL));
    }

    // Opens the home screen on the map, and has seen what the stars have opened.
    void Visit(int stars) {
        Board().allStarCount = stars;
        GameDataManager::SetAllStarCount();
        Board().isFirstSetDefaultGameIndex = false;
        Board().curGameIndex = HomePage::rooms;
        OpenHome();
        Window().Hide();
        Pass(1.2);
        events.clear();
    }

    static GetDecorateWindow& Window() { return *GetDecorateWindow::instance; }
    static Game5FingerController& Fingers() { return *Game5FingerController::instance; }
    static StylePtr Style(const char* room, const char* name) {
        return RoomManager::instance->FindStyle(room, name);
    }
    static Ref<Node> Thing(const std::string& name) { return ScreenReader::Find(name); }
    static std::string Says(const std::string& name) {
        return Thing(name) ? ScreenReader::TextOf(*Thing(name)) : "(not shown)";
    }

    // A finger on the glass, wherever it lands; then whatever it has set off comes to rest.
    void Touch(const std::string& name, double thenSeconds = 0.6) {
        ASSERT_TRUE(Thing(name)) << name << " among " << ScreenReader::Describe();
        Input::TouchDown(0, Screen::ToPixels(Thing(name)->CanvasPosition()));
        Frame();
        Input::TouchUp(0);
        Frame();
        Pass(thenSeconds);
    }
    static void EndVideo(Event<RewardType>& outcome) { outcome.Raise(ADSStateManager::currentADSRewardType); }

    // How many events of that name had this in their properties.
    int Told(const std::string& name, std::string_view property = "") const {
        const auto count = [&](const std::vector<std::string>& lines, const std::string& sign) {
            return std::ranges::count_if(lines, [&](const std::string& line) {
                return line.find(sign) != line.npos && line.find(property) != line.npos;
            });
        };
        // Those about adverts go to another service, and through the log.
        return static_cast<int>(count(events, name + " ") + count(log, "eventName ==>" + name + "||"));
    }

    std::vector<std::string> events;
};
