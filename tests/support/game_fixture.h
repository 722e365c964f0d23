/*
 * Starts the game from its Boot scene and plays it with simulated touches. SetUp sets the
 * preferences, waits for the Gallery and then records calls to the phone in a file, which Reported
 * searches. Await carries the waiting: it runs frames until a condition holds. Tap looks a thing
 * up by name and touches its pixel, while Press, MoveTo and Release take canvas units.
 */
#pragma once
#include "app/features.h"
#include "engine/device/device.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "engine/input/input.h"
#include "engine/run/screen_reader.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/joined.h"
#include "game/platform/stand_in/stand_in_phone.h"
#include "tests/support/engine_fixture.h"

// The whole game from its splash on, for a player past the first guides, who plays by touch.
class GameTest : public StageTest {
protected:
    void SetUp() override {
        StageTest::SetUp();
        RegisterFeatures();
        StandInPhone::Connect();
        // Written before Boot is loaded, so the game finds them as it starts.
        Preferences::SetInt("galleryTutorialEnableKey", 0);
        Preferences::SetInt("game1_tuto_finished", 1);
        Preferences::SetInt("storyGuide", 1);
        Scenes::Load("Boot");
        ASSERT_TRUE(Await([] { return Scenes::Active() == "Gallery"; }));
        Pass(0.2);
        Board().dynamicPropWaitTime = 10000;  // no bubble floats in the way
        // Begins last, so Reported doesn't count calls from the start of the game.
        Device::RecordTo(folder + "/calls");
    }
    void TearDown() override {
        // Recording stops before the base class deletes the folder with the file in it.
        Device::RecordTo("");
        StageTest::TearDown();
    }

    // How many calls to the phone have told of it.
    int Reported(std::string_view event) const {
        return static_cast<int>(
            std::ranges::count_if(Joined::Entries(*Files::Read(folder + "/calls"), '\n'),
                                  [&](const std::string& call) { return call.find(event) != call.npos; }));
    }

    bool Await(const std::function<bool()>& condition, double seconds = 60) {
        // The condition is checked before the first frame, so one that already holds costs no
        // time. The limit is in the game's stepped seconds, not real ones.
        for (const double end = Clock::UnscaledSeconds() + seconds; !condition(); Frame())
            if (Clock::UnscaledSeconds() > end) return false;
        return true;
    }
    static bool Shows(const std::string& thing) { return ScreenReader::Find(thing) != nullptr; }
    static std::string Says(const std::string& thing) {
        const Ref<Node> found = ScreenReader::Find(thing);
        return found ? ScreenReader::TextOf(*found) : "(not shown)";
    }

    void Touch(Vec2 pixel) {
        // Down and up get a frame each, so the game sees two separate steps.
        Input::TouchDown(0, pixel);
        Frame();
        Input::TouchUp(0);
        Frame();
    }
    void Touch(const Node& thing) { Touch(Screen::ToPixels(thing.CanvasPosition())); }
    void Tap(const std::string& thing) {
        const auto reach = [&] {
            const Ref<Node> found = ScreenReader::Find(thing);
            return found ? ScreenReader::PlaceOf(*found).pixel : std::nullopt;
        };
        // Found is not enough: it also needs a pixel that a finger can reach.
        ASSERT_TRUE(Await([&] { return reach().has_value(); }, 10))
            << thing << " among " << ScreenReader::Describe();
        Pass(0.5);
        // Looked up again, because the thing may have moved during the half second.
        Touch(reach().value_or(Vec2{}));
    }

    // ---- one finger, a frame for each step; places are canvas units from the screen's middle
    void Press(Vec2 place) {
        Input::TouchDown(0, Screen::ToPixels(place));
        Frame();
    }
    void MoveTo(Vec2 place) {
        Input::TouchMove(0, Screen::ToPixels(place));
        Frame();
    }
    void Release() {
        Input::TouchUp(0);
        Frame();
    }
    void Drag(Vec2 from, Vec2 to) {
        Press(from);
        // From 0 to 100 the finger passes 25 and 50 and ends on 100; with press and release that
        // makes five frames.
        for (const float share : {0.25f, 0.5f, 1.f}) MoveTo(Lerp(from, to, share));
        Release();
    }

    void WatchVideo() {
        // Without this first wait the next would succeed at once, before the advert has appeared.
        ASSERT_TRUE(Await([] { return Shows("Advert"); }));
        ASSERT_TRUE(Await([] { return !Shows("Advert"); }));
        Pass(0.1);
    }
};
