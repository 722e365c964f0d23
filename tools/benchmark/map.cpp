// Pans the full home map from end to end, with every room furnished, three friends and a garden full of
// coins, and measures what that asks of processor and graphics card. docs/benchmark.md tells what it said
// last.
#include "engine/draw/renderer.h"
#include "engine/draw/texture_data.h"
#include "engine/run/loop.h"
#include "engine/run/screen_reader.h"
#include "engine/scene/scenes.h"
#include "game/characters/figures/character_mgr.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/sheets.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/json.h"
#include "game/homescene/garden/coin.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "tools/benchmark/real_game.h"
#include "tools/benchmark/veteran.h"

namespace {

// Themes and page are set before the home scene loads, so that it comes up with them. The map is
// handed over only when its pictures are there and the load that PrepareVeteran saved really
// stands in it.
void OpenMap(const char* weather, const char* style) {
    for (const char* theme : {weather, style}) AppearanceController::Give(theme);
    Preferences::SetString(PrefsKey::CurrentUseAppearance,
                           JsonText({{"weather", weather}, {"appearance", style}}));
    Board().curGameIndex = HomePage::rooms;
    Scenes::Load(SceneName::home);
    PassUnseen(5);
    // Five undrawn seconds have passed, so at least one frame is drawn before asking whether
    // pictures are still awaited. What the opening itself fetches then stays out of the pan's
    // figures.
    do MainLoop::RunFrame(true);
    while (Renderer::WaitsForPictures());
    Require(CharacterMgr::Instance->roleDic.size() == 3, "a friend is missing");
    Require(Game5FingerController::instance->node->GetAllInChildren<Coin>(false).size() >= 12,
            "coins are missing");
}

// The costs of one stretch of frames, with a fresh object for each printed row. Frame runs the
// main loop itself, so call it in place of MainLoop::RunFrame. Print needs at least two frames,
// because Middle and max both want a value in each list.
struct Measures {
    std::vector<double> rules, drawn;  // milliseconds a frame
    double longestInCard = 0;
    Renderer::Cost most;
    float lowest = 0, highest = 0;  // places of the map

    // Every second frame is drawn.
    void Frame() {
        // Equal lists ask for an undrawn frame, a longer first list for a drawn one: sizes 0 and
        // 0, 1 and 0, 1 and 1, 2 and 1.
        const bool draw = rules.size() > drawn.size();
        const double start = MainThreadTime(), cardBefore = Renderer::CardMilliseconds();
        MainLoop::RunFrame(draw);
        // The card's share is taken out of the thread's time: 9 ms with 5 in the card count as 4.
        const double inCard = Renderer::CardMilliseconds() - cardBefore;
        (draw ? drawn : rules).push_back(MainThreadTime() - start - inCard);
        longestInCard = std::max(longestInCard, inCard);
        const float y = Game5FingerController::instance->targetPivot->AnchoredPosition().y;
        lowest = std::min(lowest, y);
        highest = std::max(highest, y);
        if (!draw) return;
        const Renderer::Cost cost = Renderer::LastCost();
        // Each figure keeps its own maximum, so they may stem from different frames: 100 calls at
        // overdraw 2, then 80 at 3, give 100 and 3.
        most = {std::max(most.calls, cost.calls), std::max(most.overdraw, cost.overdraw),
                std::max(most.textureMegabytes, TextureData::MegabytesOnCard())};
    }

    void Print(const char* what) const {
        std::printf("%-24s %6.3f %8.2f %7.2f %8.2f %6.1f %6d %9.2f %6.0f\n", what, Middle(rules),
                    std::ranges::max(rules), Middle(drawn), std::ranges::max(drawn), longestInCard,
                    most.calls, most.overdraw, most.textureMegabytes);
    }
};

// Eight swipes of 26 frames make 208, half of them drawn. A pan that stops short of either end
// throws instead of printing figures that look too good.
void PanFromEndToEnd(const char* what) {
    Measures measures;
    PanMapFromEndToEnd([&] { measures.Frame(); });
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
    PassUnseen(2);
    GetDecorateWindow::instance->Hide();  // it tells of all that the veteran's stars have opened
    PassUnseen(1);
    Require(Sheets::All().empty(), "a pop-up lies over the list");
    Require(!ScreenReader::Find("World"), "the map still shows");
    // Sixty frames give thirty values in each list, and Middle takes the sixteenth smallest. Frame
    // still reads the map's place, so the map's controller has to exist while its tab is hidden.
    Measures measures;
    for (int frame = 0; frame < 60; frame++) measures.Frame();
    measures.Print("the list of levels");
}

}  // namespace

// PrepareVeteran goes first, since OpenMap counts its friends and coins. The list of levels comes
// last and starts from the home screen that the second pan leaves open.
int main() {
    return PlayRealGame({.width = 540, .height = 1200, .clock = benchmarkDay}, [] {
        PrepareVeteran();
        std::printf(
            "ms a frame:               rules  longest   drawn  longest   card  calls  overdraw     MB\n");
        PanTwice("weather_sunny", "style_coral");
        PanTwice("weather_snow", "style_gingerbread");
        LookAtAnotherTab();
    });
}
