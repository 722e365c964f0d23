// Plays the real game, a hundred levels in a row, and measures how quickly one opens and whether memory or
// frame time grow. docs/benchmark.md tells how to run it and what it said last.
#include <algorithm>
#include <cstdio>
#include <stdexcept>

#include "engine/core/clock.h"
#include "engine/draw/renderer.h"
#include "engine/files/preferences.h"
#include "engine/input/input.h"
#include "engine/run/loop.h"
#include "engine/run/screen_reader.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/level_progress.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "tools/benchmark/real_game.h"

namespace {

constexpr int levelCount = 100;
constexpr int framesBetweenPictures = 10;

// ---- a player

std::vector<double> plainFrames, drawnFrames;  // of the main thread, since the last report

void Frame() {
    static int frames = 0;
    const bool draw = ++frames % framesBetweenPictures == 0;
    const double start = MainThreadTime();
    MainLoop::RunFrame(draw);
    (draw ? drawnFrames : plainFrames).push_back(MainThreadTime() - start);
}

void Pass(double seconds) {
    for (const double end = Clock::GameSeconds() + seconds; Clock::GameSeconds() < end;) Frame();
}

void Touch(Vec2 pixel) {
    Input::TouchDown(0, pixel);
    Frame();
    Input::TouchUp(0);
}

void Tap(const std::string& thing) {
    for (int tries = 0; tries < 100; tries++) {
        Pass(0.3);
        for (const char* which : {"[1]", "[2]"})
            if (const Ref<Node> node = ScreenReader::Find(thing + which))
                if (const auto pixel = ScreenReader::PlaceOf(*node).pixel) return Touch(*pixel);
    }
    throw std::runtime_error("no finger reaches " + thing + "\n" + ScreenReader::Describe());
}

void FindEverything(Game1Controller& level) {
    Pass(0.6);
    for (const Ref<Node>& element : std::vector(level.activeChips)) {
        level.finger->RideTo(element->AnchoredPosition(), level.finger->minScale, 0.1f);
        Pass(0.2);
        Touch(Screen::ToPixels(element->CanvasPosition()));
        Frame();
    }
}

// From the finger's lifting until the level is on the screen.
double Open() {
    const Ref<Game1Controller> before = Game1Controller::instance;
    const auto isShown = [&] {
        return !before && Game1Controller::instance && !ScreenReader::Find("Loading") &&
               Renderer::HasNewPicture();
    };
    const double start = OwnTime();
    for (const double end = Clock::GameSeconds() + 10; !isShown(); MainLoop::RunFrame())
        if (Clock::GameSeconds() > end)
            throw std::runtime_error("no level opens\n" + ScreenReader::Describe());
    return OwnTime() - start;
}

// ---- the run

// The list goes round and round, so from its second round on every package is on the device.
void LengthenList() {
    LevelList& list = LevelLists::game1FreeList;
    for (size_t i = 0; list.size() <= levelCount; i++) {
        list.push_back(std::make_shared<JigSawItemData>(*list[i]));
        list.back()->sequence = static_cast<int>(list.size());
    }
}

void Report(int played, const std::vector<double>& openings) {
    long nodes = 0;
    Stage::Root().ForEachBelow([&](const Node&) { nodes++; });
    std::printf("%6d %8.0f %8.0f %8.3f %8.2f %8.1f %9.1f %6ld  %s\n", played, Middle(openings),
                std::ranges::max(openings), Middle(plainFrames), Middle(drawnFrames), HeapMegabytes(),
                Memory::ResidentMegabytes(), nodes, ScenePath::Instance->templateName.c_str());
    plainFrames.clear();
    drawnFrames.clear();
}

void PlayInARow() {
    while (!ScreenReader::Find("FindList/Cell1")) Pass(0.1);
    Pass(1);  // what has only just appeared takes no tap
    Tap("FindList/Cell1");
    std::vector<double> openings{Open()};
    LengthenList();
    std::printf("levels  opening  longest    frame    drawn  heap MB  resident  nodes  at\n");
    for (int played = 1; played <= levelCount; played++) {
        FindEverything(*Game1Controller::instance);
        Game1DataManager::ClearProgress(ScenePath::Instance->templateName);
        Preferences::Delete("Game1TemplatePerfectCompletedState_" + ScenePath::Instance->templateName);
        Pass(3);  // new furniture is shown after the result
        GetDecorateWindow::instance->Hide();
        Tap("不用了");
        Tap("FinishUI/Next");
        openings.push_back(Open());
        if (played % 10 != 0) continue;
        Pass(0.5);  // the last level's pictures are gone by then
        Report(played, std::exchange(openings, {}));
    }
}

void OpenFromHome() {
    std::vector<double> openings;
    for (int i = 0; i < 11; i++) {
        Scenes::Load("Gallery");
        Pass(1);
        Tap("FindList/Cell2");
        openings.push_back(Open());
    }
    std::printf("from the list, its package on the device: %.0f ms, longest %.0f (wanted: 300)\n",
                Middle(openings), std::ranges::max(openings));
}

}  // namespace

int main() {
    return PlayRealGame({.width = 360, .height = 640, .clock = benchmarkDay}, [] {
        Preferences::SetInt("storyGuide", 1);
        Preferences::SetString("DailySignShowTime", "every day");
        PlayInARow();
        OpenFromHome();
    });
}
