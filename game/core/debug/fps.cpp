/*
 * Measures the frame rate on each frame and, while showFps is on, writes it with the canvas scale
 * and the game's clock into a label it makes itself. Count runs even when the label is hidden, so
 * the number is current once it is shown again.
 */
#include "game/core/debug/fps.h"

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"

void FPS::OnFrame() {
    Count();
    if (showFps) ReadClock(), Show();
    if (label) label->node->SetActive(showFps);
}

// The mean of each frame's own rate, not frames over time: frames of 0.01 and 0.04 seconds give
// (100 + 25) / 2 = 62.5, not 40. As timeleft starts at 0, the first timed frame gives a number at
// once.
void FPS::Count() {
    const float real = Clock::UnscaledFrameTime();  // a stopped game still draws
    // Keeps 1 / real from dividing by zero.
    if (real <= 0) return;
    timeleft -= real;
    accum += 1 / real;
    frames++;
    if (timeleft > 0) return;
    fpsNum = accum / static_cast<float>(frames);
    timeleft = updateInterval;
    accum = 0;
    frames = 0;
}

void FPS::ReadClock() {
    const double now = Clock::GameSeconds();
    // At most one reading a second; the frames between show the same text.
    if (now <= gettimeout) return;
    gettimeout = now + 1;
    times = Format("{},{}", static_cast<int>(FunManager::TimeType()), Dates::ToText(Fun::Now()));
}

void FPS::Show() {
    const float pixel = 1 / Screen::PixelsPerUnit();
    // Made on first use, and again when the old one went with its scene.
    if (!label) {
        const Ref<Node> place = Node::Make("FPS");
        place->SetAnchors({0, 1}, {0, 1});
        place->SetPivot({0, 1});
        place->SetSizeDelta({680, 50});
        label = place->Add<Text>();
        label->SetFontSize(36);
        label->SetAlign(Text::Align::Left);
        label->SetColour({1, 0, 0, 1});
        label->SetCatchesTouches(false);
    }
    // Undoes the canvas scale, so that size and margin stay the same in pixels: at 2 pixels a unit
    // the scale is 0.5 and the position (10, -2.5).
    label->node->SetScale(pixel);
    label->node->SetAnchoredPosition(Vec2{20, -5} * pixel);
    // Repeated each frame, to stay above siblings added since.
    label->node->SetAsLastSibling();
    const int quality =
        static_cast<int>(Screen::PixelsPerUnit() * 100);  // pixels for 100 units of the canvas
    label->SetText(Format("FPS:{:.0f} , Quality:{} , t:{} ", fpsNum, quality, times));
}
