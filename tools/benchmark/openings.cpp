// Opens every story and clue level of the real game on a real clock, and measures how long the player waits
// from the tap until the picture stands. Then it leaves each tab of the home screen for more than a minute,
// taps it again and counts the frames on which the last picture is still there. docs/benchmark.md tells what
// it said last.
#include <chrono>

#include "app/script_lines.h"
#include "engine/draw/renderer.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/level_progress.h"
#include "tools/benchmark/real_game.h"
#include "tools/benchmark/veteran.h"

namespace {

bool IsOpen() {
    return Scenes::Active() != SceneName::home && !Scenes::IsChanging() && !ScreenReader::Find("Loading") &&
           !Renderer::WaitsForPictures();
}

double Open(const std::string& level) {
    using Steady = std::chrono::steady_clock;
    const Steady::time_point tapped = Steady::now();
    const auto passed = [&] { return std::chrono::duration<double>(Steady::now() - tapped).count(); };
    GameScriptLines().at("level")({level});
    do {
        Require(passed() < 30, level + " doesn't open");
        MainLoop::RunFrame();
    } while (!IsOpen());
    Require(Renderer::LastCost().overdraw > 0.9, level + " shows no picture");
    return passed();
}

void Pass(double seconds) {
    for (const double end = Clock::GameSeconds() + seconds; Clock::GameSeconds() < end;) MainLoop::RunFrame();
}

void OpenAll(const char* kind, int page, const LevelList& levels) {
    std::vector<std::pair<double, std::string>> openings;
    for (const LevelPtr& level : LevelList(levels)) {
        openings.emplace_back(Open(level->name), level->name);
        Board().curGameIndex = page;
        Scenes::Load(SceneName::home);
        Pass(1);
    }
    std::ranges::sort(openings);
    std::printf("%s: %.2f s, at most %.2f s (%s)\n", kind, openings[openings.size() / 2].first,
                openings.back().first, openings.back().second.c_str());
}

// A quick finger's tap; then how many frames go by while the last picture is still there.
int FramesHeldAfter(const std::string& tab) {
    const Ref<Node> button = ScreenReader::Find(tab);
    const auto place = button ? ScreenReader::PlaceOf(*button) : ScreenReader::Place{};
    Require(place.pixel.has_value(), tab + " is out of reach");
    Input::TouchDown(0, *place.pixel);
    Pass(0.08);
    Input::TouchUp(0);
    int held = 0;
    for (MainLoop::RunFrame(); Renderer::WaitsForPictures(); held++) MainLoop::RunFrame();
    Pass(1);
    return held;
}

void ComeBackToEachTab() {
    constexpr double secondsAtEach = 16;
    const char* const tabs[] = {"FindTab/Face", "PictureTab/Face", "StoryTab/Face", "RoomTab/Face",
                                "ClueTab/Face"};
    std::printf("frames held after %.0f s elsewhere (wanted: 0):", secondsAtEach * std::size(tabs));
    for (const char* tab : tabs) FramesHeldAfter(tab);
    for (const char* tab : tabs) {
        Pass(secondsAtEach);
        std::printf(" %s %d", tab, FramesHeldAfter(tab));
    }
    std::printf("\n");
}

}  // namespace

int main() {
    return PlayRealGame({.width = 540, .height = 960}, [] {
        PrepareVeteran();
        OpenAll("story levels", HomePage::story, LevelLists::game4FreeList);
        OpenAll("clue levels (wanted: 0.4 to 0.7)", HomePage::clues, LevelLists::game9List);
        ComeBackToEachTab();
    });
}
