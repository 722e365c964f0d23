#pragma once
#include "app/features.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/input/input.h"
#include "engine/run/screen_reader.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/platform/stand_in/stand_in_phone.h"
#include "tests/support/engine_fixture.h"

// The whole game from its splash on, for a player past the first guides, who plays find-items levels by
// touch.
class FindLevelTest : public StageTest {
protected:
    void SetUp() override {
        StageTest::SetUp();
        RegisterFeatures();
        StandInPhone::Connect();
        Preferences::SetInt("galleryTutorialEnableKey", 0);
        Preferences::SetInt("game1_tuto_finished", 1);
        Scenes::Load("Boot");
        ASSERT_TRUE(Await([] { return Scenes::Active() == "Gallery"; }));
        Pass(0.2);
        Board().dynamicPropWaitTime = 10000;  // no bubble floats in the way
    }

    bool Await(const std::function<bool()>& condition, double seconds = 60) {
        for (const double end = Clock::UnscaledSeconds() + seconds; !condition(); Frame())
            if (Clock::UnscaledSeconds() > end) return false;
        return true;
    }
    // After a scene was asked for.
    void AwaitLevel() {
        Frame();
        Frame();
        ASSERT_TRUE(Await([] { return Game1Controller::instance && !Shows("Loading"); }));
        Pass(0.6);
    }
    void Open(const LevelPtr& level) {
        Board().curItemData = level;
        Board().templateName = level->name;
        Scenes::Load("GameScene1");
        AwaitLevel();
    }

    static Game1Controller& Level() { return *Game1Controller::instance; }
    static bool Shows(const std::string& thing) { return ScreenReader::Find(thing) != nullptr; }
    static std::string Says(const std::string& thing) {
        const Ref<Node> found = ScreenReader::Find(thing);
        return found ? ScreenReader::TextOf(*found) : "(not shown)";
    }

    void Touch(Vec2 pixel) {
        Input::TouchDown(0, pixel);
        Frame();
        Input::TouchUp(0);
        Frame();
    }
    void Touch(const Node& thing) {
        Touch(thing.CanvasPosition() * Screen::PixelsPerUnit() + Screen::Pixels() / 2);
    }
    void Tap(const std::string& thing) {
        const auto reach = [&] {
            const Ref<Node> found = ScreenReader::Find(thing);
            return found ? ScreenReader::PlaceOf(*found).pixel : std::nullopt;
        };
        ASSERT_TRUE(Await([&] { return reach().has_value(); }, 10))
            << thing << " among " << ScreenReader::Describe();
        Pass(0.5);
        Touch(reach().value_or(Vec2{}));
    }
    // As a player would: moves the picture until the thing shows, then taps it.
    void TapInPicture(Ref<Node> element) {
        Level().finger->RideTo(element->AnchoredPosition(), Level().finger->curZoomFactor, 0);
        Frame();
        Touch(*element);
    }
    void FindAll(double secondsBetween) {
        for (size_t left = Level().activeChips.size(); left > 0; left--) {
            const Ref<Node> wanted =
                Level().AskedNow().back();  // whatever comes before it could take its tap
            TapInPicture(wanted);
            ASSERT_EQ(Level().activeChips.size(), left - 1) << wanted->name;
            ASSERT_EQ(Level().finishedChips.back(), wanted->name);
            Pass(secondsBetween);
        }
    }
    void PlayToThreeStars(const LevelPtr& level) {
        SCOPED_TRACE(level->name);
        Open(level);
        FindAll(Shows("QuestionTip") ? 0.8 : 0.05);
        Pass(1.5);
        EXPECT_EQ(Game1DataManager::GetTemplateMaxStarNum(level->name), 3);
    }
    void WatchVideo() {
        ASSERT_TRUE(Await([] { return Shows("Advert"); }));
        ASSERT_TRUE(Await([] { return !Shows("Advert"); }));
        Pass(0.1);
    }
};
