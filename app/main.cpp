#include <climits>
#include <filesystem>

#include "app/command_line.h"
#include "app/components.h"
#include "engine/audio/speaker.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/device/device.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "engine/run/loop.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"

namespace {

// The built content lies beside the folder of the program.
std::string ContentFolder() {
    std::error_code none;
    const auto program = std::filesystem::read_symlink("/proc/self/exe", none);
    return Settings::Get("content", (program.parent_path().parent_path() / "content/builtin").string());
}

void OpenWorld(const CommandLine& line) {
    Files::SetFolders(line.profile + "/files", line.profile + "/temporary");
    Log::OpenFile(line.profile + "/log.txt");
    Preferences::Open(line.profile + "/preferences.json");
    BuiltIn::SetFolder(ContentFolder());
    if (!line.record.empty()) Device::RecordTo(line.record);
    if (line.seed) Random::Seed(*line.seed);
    if (line.clock || !line.script.empty()) Clock::UseSteps(line.clock.value_or(Clock::UnixMilliseconds()));
}

}  // namespace

int main(int count, char** words) {
    const auto line = CommandLine::Read(count, words);
    if (!line) return 2;
    OpenWorld(*line);
    Screen::SetPixels({static_cast<float>(line->width), static_cast<float>(line->height)});
    if (!line->headless) Speaker::Open();
    RegisterComponents();
    Scenes::Load("Boot");
    while (!MainLoop::IsQuitting()) MainLoop::RunFrame();
    MainLoop::End();
    Speaker::Close();
    return 0;
}
