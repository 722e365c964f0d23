// Starts the real game on a real clock, as a new player and as one who has played for long, and measures how
// much longer than the splash's own waits it takes to reach the home screen. docs/benchmark.md tells what it
// said last.
#include <chrono>
#include <cstdlib>

#include "app/script_lines.h"
#include "engine/draw/renderer.h"
#include "tools/benchmark/real_game.h"
#include "tools/benchmark/veteran.h"

namespace {

constexpr double ownWaits = 1.5 + 101 / 60.0;  // the picture alone, then the bar with a tick in each frame
constexpr int tries = 5;                       // other programs only ever add to a time: the shortest counts

int Start(const std::string& profile) {
    using Steady = std::chrono::steady_clock;
    const Steady::time_point begun = Steady::now();
    const auto passed = [&] { return std::chrono::duration<double>(Steady::now() - begun).count(); };
    return PlayRealGame({.width = 540, .height = 960, .profile = profile}, [&] {
        const double window = passed();
        const auto runUntil = [&](const auto& isReached) {
            do MainLoop::RunFrame();
            while (!isReached() && passed() < 30);
        };
        runUntil([] { return Scenes::Active() == SceneName::home; });
        runUntil(Renderer::HasNewPicture);
        Require(ScreenReader::Find("FindList/Card") != nullptr, "the home screen has no levels");
        std::ofstream(profile + "/times") << window << ' ' << passed();
    });
}

int PlayForLong(const std::string& profile) {
    return PlayRealGame({.width = 540, .height = 960, .profile = profile, .clock = benchmarkDay}, [] {
        GameScriptLines().at("won")({"g1-00-001", "60"});
        GameScriptLines().at("won")({"g2-00-001", "20"});
        PrepareVeteran();
    });
}

// The app starts once in each process.
bool Run(const char* role, const std::string& profile) {
    static const std::string program = std::filesystem::read_symlink("/proc/self/exe");
    return std::system((program + " " + role + " " + profile).c_str()) == 0;
}

bool MeasureStarts(const char* who, bool isNew) {
    double window = 0, home = 1e9;
    for (int i = 0; i < tries; i++) {
        const std::string profile = NewProfile();
        double itsWindow = 0, itsHome = 0;
        if ((!isNew && !Run("play", profile)) || !Run("start", profile)) return false;
        std::ifstream(profile + "/times") >> itsWindow >> itsHome;
        if (itsHome < home) window = itsWindow, home = itsHome;
        std::filesystem::remove_all(profile);
    }
    std::printf(
        "%s: home after %.2f s, %.2f s more than the splash waits (wanted: 0.3); %.2f s open the window\n",
        who, home, home - ownWaits, window);
    return true;
}

}  // namespace

int main(int count, char** words) {
    if (count == 3) return words[1] == std::string("play") ? PlayForLong(words[2]) : Start(words[2]);
    return MeasureStarts("a first start", true) && MeasureStarts("after long play", false) ? 0 : 1;
}
