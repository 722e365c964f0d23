#pragma once
#include <cstdint>
#include <optional>
#include <string>

// What the player, a tester or a script asked for when starting the game.
struct CommandLine {
    int width = 720, height = 1280;
    int topInset = 0, bottomInset = 0;  // pixels that a notch and a home bar take
    bool headless = false;
    std::string profile;           // the folder of one player's world
    std::optional<int64_t> clock;  // Unix milliseconds at which a stepped clock begins
    std::optional<uint64_t> seed;
    std::string record, script;

    // None when something in it is wrong; then it has told what.
    static std::optional<CommandLine> Read(int count, char** words);
};
