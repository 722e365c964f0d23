/*
 * Brings the engine and the game up in a fixed order, runs the caller's `play` in the middle, and
 * closes things again. RunApp claims the profile first, since the log and the preferences that
 * OpenWorld opens lie in that folder. Components and features are registered ahead of the first
 * scene, and the window comes before the safe area, which is worked out from its real size. What
 * `play` returns passes through unchanged.
 */
#include "app/app.h"

#include <unistd.h>

#include <filesystem>

#include "app/command_line.h"
#include "app/components.h"
#include "app/features.h"
#include "engine/audio/speaker.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/memory.h"
#include "engine/core/random.h"
#include "engine/device/device.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "engine/files/profile_lock.h"
#include "engine/run/loop.h"
#include "engine/run/window.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "game/platform/stand_in/stand_in_phone.h"

namespace {

constexpr const char* title = "Picture Puzzle";

// The built content lies beside the folder of the program.
std::string ContentFolder() {
    std::error_code none;
    // Given an error code, this doesn't throw: a failure leaves an empty path, and the default
    // becomes the relative content/builtin. Otherwise /opt/puzzle/bin/play leads to
    // /opt/puzzle/content/builtin.
    const auto program = std::filesystem::read_symlink("/proc/self/exe", none);
    return Settings::Get("content", (program.parent_path().parent_path() / "content/builtin").string());
}

bool TakeProfile(const CommandLine& line) {
    Files::MakeFolder(line.profile);
    if (Files::LockProfile(line.profile)) return true;
    std::fprintf(stderr, "the game is open already with the profile %s\n", line.profile.c_str());
    // A headless run gets only the line on stderr.
    if (!line.headless) Window::Tell(title, "游戏已经打开了。\nThe game is open already.");
    return false;
}

void TellIfNothingIsKept(const CommandLine& line) {
    // This only warns; the game still starts.
    if (access(line.profile.c_str(), W_OK) != 0)
        std::fprintf(stderr, "can't write to %s, so nothing of this game is kept\n", line.profile.c_str());
}

void OpenWorld(const CommandLine& line) {
    Log::OpenFile(line.profile + "/log.txt");
    Files::OpenProfile(line.profile);
    Preferences::Open(line.profile + "/preferences.json");
    BuiltIn::SetFolder(ContentFolder());
    if (!line.record.empty()) Device::RecordTo(line.record);
    if (line.seed) Random::Seed(*line.seed);
    // A script gets a stepped clock even without --clock; it then begins at the present time.
    if (line.clock || !line.script.empty()) Clock::UseSteps(line.clock.value_or(Clock::UnixMilliseconds()));
}

bool OpenWindow(const CommandLine& line) {
    if (Window::Open({line.width, line.height, line.headless, title})) return true;
    if (!line.headless)
        std::fputs("Without a display the game can play by itself: ./play --headless --script FILE\n",
                   stderr);
    return false;
}

// The window may have shrunk to fit the display.
void LeaveRoomForInsets(const CommandLine& line) {
    const Vec2 window = Screen::Pixels();
    // If 1280 pixels of height were asked for and the window got 640, the scale is 0.5, and an
    // inset of 80 takes 40 real pixels.
    const float scale = window.y / static_cast<float>(line.height);
    const float top = static_cast<float>(line.topInset) * scale;
    const float bottom = static_cast<float>(line.bottomInset) * scale;
    Screen::SetSafeArea({0, bottom, window.x, window.y - top - bottom});
}

}  // namespace

int RunApp(const CommandLine& line, const std::function<int()>& play) {
    if (!TakeProfile(line)) return 1;
    TellIfNothingIsKept(line);
    Memory::ReuseLargeBlocks();
    OpenWorld(line);
    RegisterComponents();
    RegisterFeatures();
    StandInPhone::Connect();
    if (!OpenWindow(line)) return 1;
    LeaveRoomForInsets(line);
    if (!line.headless) Speaker::Open();
    // `--set scene=NAME` starts the game in another scene than Boot.
    Scenes::Load(Settings::Get("scene", "Boot"));
    const int status = play();
    MainLoop::End();
    Speaker::Close();
    Window::Close();
    return status;
}
