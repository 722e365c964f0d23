/*
 * Brings the running game into the heaviest state a player can save, and gives the benchmarks
 * their shared ways to pass time, check and pan. PrepareVeteran writes most of the state before
 * the home screen comes up and the rest once it is there, so it needs a running app and comes
 * before any measuring. The pan takes the frame function from its caller, who thereby decides what
 * is drawn and measured.
 */
#pragma once
#include <stdexcept>

#include "engine/core/clock.h"
#include "engine/files/preferences.h"
#include "engine/input/input.h"
#include "engine/run/loop.h"
#include "engine/run/screen_reader.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/board/numberings.h"
#include "game/core/saves/prefs_key.h"
#include "game/homescene/garden/garden_keys.h"

// The player who asks the most of a phone: every room furnished, three friends, a garden full of coins.

inline void Require(bool condition, const std::string& what) {
    if (!condition) throw std::runtime_error(what + "\n" + ScreenReader::Describe());
}

// The clock is looked at before each frame, so zero seconds run none.
inline void PassUnseen(double seconds) {
    for (const double end = Clock::GameSeconds() + seconds; Clock::GameSeconds() < end;)
        MainLoop::RunFrame(false);
}

// Ends on the home screen.
inline void PrepareVeteran() {
    const std::pair<const char*, int> saved[] = {{PrefsKey::galleryTutorialEnableKey, 0},
                                                 {"storyGuide", 1},
                                                 {"FirstDecorateTutor", 1},
                                                 {PrefsKey::FirstRoleShow, 1},
                                                 {"dialogueTutor", 1},
                                                 {"allStar", 200},
                                                 {"garden_level", 6},
                                                 {GardenKey::coinCount, 12}};
    for (const auto& [key, value] : saved) Preferences::SetInt(key, value);
    Preferences::SetString("DailySignShowTime", "every day");
    for (const char* room : {"room2", "room3"})
        Preferences::SetInt(std::string(Game5PrefsKey::RoomLockState) + room, 3);
    while (Scenes::Active() != SceneName::home) PassUnseen(0.1);
    PassUnseen(1);
    // Roles and the bed wait until home has been up for a second, unlike the values above.
    for (const int role : {1, 2, 3}) RoleManager::Get().SetRoleState(role, RoleManager::Befriended);
    Preferences::SetInt("itemroom1bedstand", 1);
    Preferences::SetString("idroom1bedstand", "bedstand1");
}

// Beside the house, where the finger collects nothing. Heights are shares of the screen.
inline void SwipeMap(float from, float to, const std::function<void()>& runFrame) {
    // Counting both ends there are 25 moves, and the lifting takes one more frame: 26 in all. From
    // 0.15 to 0.6 each step is 0.01875 of the height.
    constexpr int steps = 24;
    const auto at = [](float height) { return Vec2{0.995f, height} * Screen::Pixels(); };
    Input::TouchDown(0, at(from));
    for (int step = 0; step <= steps; step++) {
        Input::TouchMove(0, at(Lerp(from, to, static_cast<float>(step) / steps)));
        runFrame();
    }
    Input::TouchUp(0);
    runFrame();
}

inline void PanMapFromEndToEnd(const std::function<void()>& runFrame) {
    for (int i = 0; i < 4; i++) SwipeMap(0.15f, 0.6f, runFrame);
    for (int i = 0; i < 4; i++) SwipeMap(0.6f, 0.15f, runFrame);
}
