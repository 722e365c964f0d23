// Pans the full home map from end to end, with every room furnished, three friends and a garden full of
// coins, and measures what that asks of processor and graphics card. docs/benchmark.md tells what it said
// last.
#include <stdexcept>

#include "engine/draw/renderer.h"
#include "engine/draw/texture_data.h"
#include "engine/input/input.h"
#include "engine/run/loop.h"
#include "engine/run/screen_reader.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "game/characters/figures/character_mgr.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/home_controller.h"
#include "game/homescene/garden/coin.h"
#include "game/homescene/garden/garden_keys.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/themes/appearance_controller.h"
#include "tools/benchmark/real_game.h"

namespace {

void Require(bool condition, const char* what) {
    if (!condition) throw std::runtime_error(std::string(what) + "\n" + ScreenReader::Describe());
}

void Pass(double seconds) {
    for (const double end = Clock::GameSeconds() + seconds; Clock::GameSeconds() < end;)
        MainLoop::RunFrame(false);
}

void PrepareVeteran() {
    const std::pair<const char*, int> saved[] = {{PrefsKey::galleryTutorialEnableKey, 0},
                                                 {"storyGuide", 1},
                                                 {"FirstDecorateTutor", 1},
                                                 {PrefsKey::FirstRoleShow, 1},
                                                 {"dialogueTutor", 1},
                                                 {"allStar", 200},
                                                 {"garden_level", 6},
                                                 {GardenKey::coinCount, 12}};
    for (const auto& [key, value] : saved) Preferences::SetInt(key, value);
    for (const char* room : {"room2", "room3"})
        Preferences::SetInt(std::string(Game5PrefsKey::RoomLockState) + room, 3);
    while (Scenes::Active() != SceneName::home) Pass(0.1);
    Pass(1);
    for (const int role : {1, 2, 3}) RoleManager::Get().SetRoleState(role, RoleManager::Befriended);
    Preferences::SetInt("itemroom1bedstand", 1);
    Preferences::SetString("idroom1bedstand", "bedstand1");
}

void OpenMap(const char* weather, const char* style) {
    for (const char* theme : {weather, style}) AppearanceController::Give(theme);
    Preferences::SetString(PrefsKey::CurrentUseAppearance,
                           JsonText({{"weather", weather}, {"appearance", style}}));
    Board().curGameIndex = HomePage::rooms;
    Scenes::Load(SceneName::home);
    Pass(5);
    do MainLoop::RunFrame(true);
    while (Renderer::WaitsForPictures());
    Require(CharacterMgr::Instance->roleDic.size() == 3, "a friend is missing");
    Require(Game5FingerController::instance->node->GetAllInChildren<Coin>(false).size() >= 12,
            "coins are missing");
}

struct Measures {
    std::vector<double> rules, drawn;  // milliseconds a frame
    Renderer::Cost most;
    float lowest = 0, highest = 0;  // places of the map

    // Every second frame is drawn.
    void Frame() {
        const bool draw = rules.size() > drawn.size();
        const double start = MainThreadTime();
        MainLoop::RunFrame(draw);
        (draw ? drawn : rules).push_back(MainThreadTime() - start);
        const float y = Game5FingerController::instance->targetPivot->AnchoredPosition().y;
        lowest = std::min(lowest, y);
        highest = std::max(highest, y);
        if (!draw) return;
        const Renderer::Cost cost = Renderer::LastCost();
        most = {std::max(most.calls, cost.calls), std::max(most.overdraw, cost.overdraw),
                std::max(most.textureMegabytes, TextureData::MegabytesOnCard())};
    }

    // Beside the house, where the finger collects nothing.
    void Swipe(float from, float to) {
        constexpr int steps = 24;
        const auto at = [](float height) { return Vec2{0.995f, height} * Screen::Pixels(); };
        Input::TouchDown(0, at(from));
        for (int step = 0; step <= steps; step++) {
            Input::TouchMove(0, at(Lerp(from, to, static_cast<float>(step) / steps)));
            Frame();
        }
        Input::TouchUp(0);
        Frame();
    }

    void Print(const char* what) const {
        std::printf("%-24s %6.3f %8.2f %7.2f %8.2f %6d %9.2f %6.0f\n", what, Middle(rules),
                    std::ranges::max(rules), Middle(drawn), std::ranges::max(drawn), most.calls,
                    most.overdraw, most.textureMegabytes);
    }
};

void PanFromEndToEnd(const char* what) {
    Measures measures;
    for (int i = 0; i < 4; i++) measures.Swipe(0.15f, 0.6f);
    for (int i = 0; i < 4; i++) measures.Swipe(0.6f, 0.15f);
    Require(measures.highest == Game5FingerController::instance->yMaxClamp && measures.lowest < -620,
            "the map has not been seen from end to end");
    measures.Print(what);
}

// The first time, the card gets each picture as it comes into view.
void PanTwice(const char* weather, const char* style) {
    OpenMap(weather, style);
    PanFromEndToEnd(weather);
    PanFromEndToEnd("  once more");
}

void LookAtAnotherTab() {
    HomeController::Instance->OnClickGame1Button();
    Pass(2);
    Require(!ScreenReader::Find("World"), "the map still shows");
    Measures measures;
    for (int frame = 0; frame < 60; frame++) measures.Frame();
    measures.Print("the list of levels");
}

}  // namespace

int main() {
    return PlayRealGame(540, 1200, [] {
        PrepareVeteran();
        std::printf("ms a frame:               rules  longest   drawn  longest  calls  overdraw     MB\n");
        PanTwice("weather_sunny", "style_coral");
        PanTwice("weather_snow", "style_gingerbread");
        LookAtAnotherTab();
    });
}
