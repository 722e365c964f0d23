/*
 * Sets a responder of its own after LevelTest's, so device calls from then on are not noted in
 * `calls`, and Called does not count them. Instead it keeps analytics events as name and
 * properties joined by a space, and counts the reward videos asked for.
 */
#pragma once
#include "engine/files/built_in.h"
#include "engine/scene/scenes.h"
#include "engine/web/web.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "tests/support/level_fixture.h"

// A phone that answers as the test likes, and notes what analytics was told.
class PlatformTest : public LevelTest {
protected:
    void SetUp() override {
        LevelTest::SetUp();
        Device::SetResponder([this](auto, std::string_view method, auto& arguments) -> std::string {
            if (method == "logThinkingDataEvent") events.push_back(arguments[0] + " " + arguments[1]);
            if (method == "showRewardVideo") videos++;
            if (method == "getPackageName") return "com.example.game";
            return method.starts_with("has") ? (haveAdverts ? "true" : "false") : "";
        });
    }
    int Told(std::string_view start) const {
        // Matches the beginning only: "level" also counts "level_end", while "level " with a space
        // counts just that name.
        return static_cast<int>(std::ranges::count_if(
            events, [&](const std::string& event) { return event.starts_with(start); }));
    }

    std::vector<std::string> events;
    int videos = 0;
};
