// A long sitting in the real game: each tab, the house and its panels, then a hundred levels of all modes,
// with the home screen between them and the whole map after every fifth. Does memory stay flat?
// docs/benchmark.md tells what it said last.
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <fstream>
#include <stdexcept>
#include <string>

#include "app/script_lines.h"
#include "app/steered_player.h"
#include "engine/draw/renderer.h"
#include "engine/draw/texture_data.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/home_controller.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "tools/benchmark/real_game.h"
#include "tools/benchmark/veteran.h"

namespace {

struct Most {
    double resident = 0, textures = 0;
    std::string at;  // the scene, and the level that was played last
} most;

// Pictures are decoded within a frame, so the system's own mark tells more than a look at each one's end.
double MostResidentMegabytes() {
    std::ifstream status("/proc/self/status");
    for (std::string line; std::getline(status, line);)
        if (line.starts_with("VmHWM:")) return std::stod(line.substr(6)) * 1024 / 1e6;
    throw std::runtime_error("the system doesn't tell how much memory the game has taken");
}

void ForgetMost() {
    most = {};
    std::ofstream("/proc/self/clear_refs") << 5;  // from now on the system's mark rises anew
}

class Scales : public Component {
    void OnFrame() override {
        most.textures = std::max<double>(most.textures, TextureData::MegabytesOnCard());
        const double resident = MostResidentMegabytes();
        if (resident <= most.resident) return;
        most.resident = resident;
        most.at = Scenes::Active() + " " + Board().templateName;
    }
};

void Weigh(const std::string& after) {
    std::printf("%-18s %8.0f %9.0f %14.0f %9.0f %14.0f  %s\n", after.c_str(), HeapMegabytes(),
                Memory::ResidentMegabytes(), most.resident, TextureData::MegabytesOnCard(), most.textures,
                most.at.c_str());
    std::fflush(stdout);
    ForgetMost();
}

// Every tenth is drawn, and all while a screen opens.
void Frame() {
    static int frames = 0;
    MainLoop::RunFrame(++frames % 10 == 0 || Renderer::WaitsForPictures());
}

void Pass(double seconds) {
    for (const double end = Clock::GameSeconds() + seconds; Clock::GameSeconds() < end;) Frame();
}

void AwaitWholePicture(const std::string& of) {
    for (int i = 0; i < 600 && (Scenes::IsChanging() || ScreenReader::Find("Loading")); i++)
        MainLoop::RunFrame();
    MainLoop::RunFrame();
    Pass(1.5);
    Require(!ScreenReader::Find("Loading") && Renderer::LastCost().overdraw > 1, "no picture of " + of);
}

// Story and clue levels are only looked at: their solutions are scripts. So is a level that comes round
// again.
void Play(const std::string& name, bool toItsEnd) {
    const int before = GameDataManager::getAllStarCount();
    GameScriptLines().at("level")({name});
    AwaitWholePicture(name);
    Require(Scenes::Active() != SceneName::home, name + " doesn't open");
    if (!toItsEnd) return;
    for (int moves = 0; GameDataManager::getAllStarCount() < before + 3; moves++) {
        Require(moves < 200, name + " doesn't end");
        try {
            SteeredPlayer::Solve();
        } catch (const std::runtime_error&) {  // the last find is still flying
        }
        Pass(0.5);
    }
    Pass(4);
}

void GoHome(int page) {
    Board().curGameIndex = page;
    Scenes::Load(SceneName::home);
    AwaitWholePicture("home");
}

void SetUpScales() {
    std::printf(
        "after               heap MB  resident  most resident  textures  most textures  most resident at\n");
    Node::Make("Scales")->Add<Scales>()->node->SurviveScenes();
}

void MakeTheTour() {
    SetUpScales();
    ScriptLines lines = GameScriptLines();
    lines["weigh"] = [](const std::vector<std::string>& name) {
        Renderer::DrawAgain();
        MainLoop::RunFrame();
        Require(!Renderer::WaitsForPictures() && Renderer::LastCost().overdraw > 1, "no picture");
        Weigh(name.at(0));
    };
    Require(PlayScript("tools/benchmark/tour.txt", true, lines) == 0, "the tour went wrong");
}

void Sit(int levelCount) {
    SetUpScales();
    for (const char* guide : {"Game2TutorialEnableState", "Game3TutorialEnableState"})
        Preferences::SetInt(guide, 0);
    PrepareVeteran();
    const auto nameOf = [](const LevelList& list, size_t round) { return list[round % list.size()]->name; };
    for (size_t round = 0; round < static_cast<size_t>(levelCount) / 5; round++) {
        const std::tuple<std::string, int, bool> levels[] = {
            {nameOf(LevelLists::game1FreeList, round + 1), HomePage::findItems, true},
            {nameOf(LevelLists::game2FreeList, round), HomePage::jigsaw,
             round < LevelLists::game2FreeList.size()},
            {nameOf(LevelLists::game3FreeList, round), HomePage::difference,
             round < LevelLists::game3FreeList.size()},
            {nameOf(LevelLists::game4FreeList, round), HomePage::story, false},
            {nameOf(LevelLists::game9List, round), HomePage::clues, false}};
        for (const auto& [name, page, toItsEnd] : levels) {
            Play(name, toItsEnd);
            GoHome(page);
        }
        GoHome(HomePage::rooms);
        PanMapFromEndToEnd(Frame);
        HomeController::Instance->OnClickGame1Button();
        Pass(2);
        if (round % 2 == 1) Weigh(std::to_string((round + 1) * 5) + " levels");
    }
}

}  // namespace

// benchmark_session [LEVELS]: two players, each in a game of its own. Levels count by tens.
int main(int count, char** words) {
    const int levelCount = count > 1 ? std::atoi(words[1]) : 100;
    const pid_t tour = fork();
    if (tour == 0) return PlayRealGame({.width = 540, .height = 960, .clock = benchmarkDay}, MakeTheTour);
    int status = 0;
    waitpid(tour, &status, 0);
    const CommandLine phone{.width = 360, .height = 800, .clock = benchmarkDay};
    return status + PlayRealGame(phone, [=] { Sit(levelCount); }) > 0;
}
