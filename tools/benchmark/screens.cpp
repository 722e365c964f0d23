// Plays the scenarios of screens.txt in the real game, and prints what each costs. docs/benchmark.md tells
// how to run it and what it said last.
#include <stdexcept>

#include "app/script_lines.h"
#include "engine/draw/renderer.h"
#include "engine/draw/texture_data.h"
#include "engine/scene/node.h"
#include "engine/scene/routine.h"
#include "tools/benchmark/real_game.h"

namespace {

// Looks at the clock and the picture at the end of every frame.
class Meter : public Component {
public:
    // Replaces the whole row, so nothing of the scenario before is left in it. The card's time is
    // taken off here and again at the opening: 900 less 100 at the start and 1500 less 250 at the
    // end give 450 ms.
    void Begin(const std::string& name) {
        row = {.name = name, .begun = OwnTime() - Renderer::CardMilliseconds()};
    }
    // Until this is called, a screen without awaited pictures doesn't count as open, because it
    // may still be the one before.
    void AwaitOpening() { row.isOpening = true; }

    // Only frames after the opening count, so the script has to say "begin", "opened" and "end" in
    // this order, with frames before the last.
    void End() {
        if (row.frames.empty()) throw std::runtime_error("no frame has passed since it opened");
        if (row.most.calls == 0) throw std::runtime_error("nothing was drawn");
        // Sixty frames count as a second: 45 pictures in 90 frames are 30 a second.
        const double seconds = static_cast<double>(row.frames.size()) / 60;
        std::printf("%-28s %7.0f %8.1f %7.2f %8.1f %8.0f %8.1f %6d %9.2f %6.0f %6.0f %9.0f\n",
                    row.name.c_str(), row.opening, row.longestOpening, Middle(row.frames),
                    std::ranges::max(row.frames), row.openingInCard, row.longestInCard, row.most.calls,
                    row.most.overdraw, row.most.textureMegabytes, TextureData::MegabytesOnCard(),
                    row.pictures / seconds);
    }

private:
    void OnCreate() override { StartRoutine(Watch()); }

    // Measures from one frame's end to the next. The clock is read again after Note, so the
    // meter's own bookkeeping stays out of the figures.
    Routine Watch() {
        for (;;) {
            const double start = MainThreadTime(), cardBefore = Renderer::CardMilliseconds();
            co_await EndOfFrame();
            const double inCard = Renderer::CardMilliseconds() - cardBefore;
            row.longestInCard = std::max(row.longestInCard, inCard);
            // Stands before Note, which may set isOpen, so the frame that completes the opening
            // still counts towards it.
            if (!row.isOpen) row.openingInCard += inCard;
            Note(MainThreadTime() - start - inCard);
        }
    }

    // Sorts a frame into one of two phases. Before the opening only the longest is kept; the frame
    // that ends it goes into neither the list nor the picture count, and later ones all go into
    // the list.
    void Note(double frame) {
        if (!row.isOpen) {
            row.longestOpening = std::max(row.longestOpening, frame);
            if (!row.isOpening || Renderer::WaitsForPictures()) return;
            row.isOpen = true;
            row.opening = OwnTime() - Renderer::CardMilliseconds() - row.begun;
            Renderer::DrawAgain();  // also a still screen tells its cost
            return;
        }
        row.frames.push_back(frame);
        // Without a new picture LastCost would tell of an older one, and the picture count would
        // rise on still frames.
        if (!Renderer::HasNewPicture()) return;
        row.pictures++;
        const Renderer::Cost cost = Renderer::LastCost();
        row.most = {std::max(row.most.calls, cost.calls), std::max(row.most.overdraw, cost.overdraw),
                    std::max(row.most.textureMegabytes, cost.textureMegabytes)};
    }

    struct {
        std::string name;
        double begun = 0, opening = 0, longestOpening = 0;
        double openingInCard = 0, longestInCard = 0;  // not counted in the others
        bool isOpening = false, isOpen = false;       // open: its first whole picture has been shown
        std::vector<double> frames;
        int pictures = 0;
        Renderer::Cost most;
    } row;
};

}  // namespace

// The three added lines steer one meter, which outlives changes of scene so that a row can run
// from one screen into the next. A script that fails throws, which PlayRealGame turns into exit
// status 1.
int main(int count, char** words) {
    const std::string script = count > 1 ? words[1] : "tools/benchmark/screens.txt";
    return PlayRealGame({.width = 540, .height = 960, .clock = benchmarkDay}, [&] {
        const Ref<Meter> meter = Node::Make("Meter")->Add<Meter>();
        meter->node->SurviveScenes();
        ScriptLines lines = GameScriptLines();
        lines["begin"] = [&](const std::vector<std::string>& name) { meter->Begin(name.at(0)); };
        lines["opened"] = [&](const auto&) { meter->AwaitOpening(); };
        lines["end"] = [&](const auto&) { meter->End(); };
        std::printf(
            "ms of processor time:        opening  longest   frame  longest     card  longest  calls  "
            "overdraw  MB shown, held  pictures a second\n");
        if (PlayScript(script, true, lines) != 0) throw std::runtime_error("a scenario went wrong");
    });
}
