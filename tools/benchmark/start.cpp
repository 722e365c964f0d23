// Starts the real game on a real clock, and measures how much longer than the splash's own waits it takes to
// reach the home screen. docs/benchmark.md tells what it said last.
#include <chrono>

#include "engine/draw/renderer.h"
#include "tools/benchmark/real_game.h"
#include "tools/benchmark/veteran.h"

int main() {
    using Steady = std::chrono::steady_clock;
    constexpr double ownWaits =
        1.5 + 101 / 60.0;  // the picture alone, then the bar with a tick in each frame
    const auto since = [](Steady::time_point then) {
        return std::chrono::duration<double>(Steady::now() - then).count();
    };
    const Steady::time_point start = Steady::now();
    return PlayRealGame({.width = 540, .height = 960}, [&] {
        const double window = since(start);
        while (Scenes::Active() != SceneName::home) {
            Require(since(start) < 30, "the home screen doesn't come");
            MainLoop::RunFrame();
        }
        do MainLoop::RunFrame();
        while (Renderer::WaitsForPictures());
        const double home = since(start);
        Require(ScreenReader::Find("FindList/Cell1") != nullptr, "the home screen has no levels");
        std::printf("a first start: the window after %.2f s, home after %.2f s; ", window, home);
        std::printf("%.2f s more than the splash waits (wanted: 0.3)\n", home - ownWaits);
    });
}
