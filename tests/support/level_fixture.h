/*
 * Gives tests a device whose answers they choose, a clock they can set, and short texts made from
 * logs and level lists. SetUp installs a responder that notes what the game asks in `calls` and
 * answers methods starting with "has" from `haveAdverts`. The flag is read at each call, so a test
 * can flip it midway.
 */
#pragma once
#include <filesystem>

#include "engine/core/format.h"
#include "engine/device/device.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "engine/motion/tween.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/board/login_state.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "game/core/tools/global_data.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "tests/support/engine_fixture.h"

// A new player, with adverts that the test ends as it likes.
class LevelTest : public StageTest {
protected:
    void SetUp() override {
        StageTest::SetUp();
        Device::SetResponder([this](auto, std::string_view method, auto& arguments) -> std::string {
            // Only the first argument is kept: a method "show" called with "a" and "b" is noted as
            // "show a".
            calls.push_back(std::string(method) + (arguments.empty() ? "" : " " + arguments[0]));
            return method.starts_with("has") ? (haveAdverts ? "true" : "false") : "";
        });
    }
    // The device's clock shows this.
    static void ItIs(const std::string& time) {
        DateTime parsed;
        ASSERT_TRUE(Dates::Parse(time, parsed));
        // The time is read as local, so the offset comes off: with an offset of 28800 seconds,
        // 08:00 on 1 January 1970 becomes step 0.
        const int64_t seconds = Dates::Seconds(parsed) - Dates::Seconds({1970, 1, 1});
        Clock::UseSteps((seconds - Clock::UtcOffsetSeconds()) * 1000);
        XMLRoot::InitXml();
    }
    // Compares whole entries, so a call noted with an argument is counted only if `what` includes
    // it.
    int Called(std::string_view what) const { return static_cast<int>(std::ranges::count(calls, what)); }
    // The codes and moments of all reports about adverts between levels, since the last look.
    std::string Reports() {
        std::string reports;
        // Signs follow the order of the log. A line that holds several of the texts adds several
        // signs, in the order of this table.
        for (const std::string& line : log)
            for (const auto& [text, sign] : {std::pair{"interstitial_location", "at "},
                                             {"\"506\"", "506 "},
                                             {"\"503\"", "503 "},
                                             {"interstitial_trigger ", "advert "}})
                if (line.find(text) != std::string::npos) reports += sign;
        log.clear();
        return reports;
    }
    static std::string Names(const LevelList& levels) {
        std::string names;
        // A space follows the last name too, as in "g1-1 g1-2 ".
        for (const LevelPtr& level : levels) names += level->name + " ";
        return names;
    }

    std::vector<std::string> calls;
    bool haveAdverts = true;
};
