/*
 * Raises the water in a bubble and keeps its waves drifting left.
 */
#include "game/homescene/rooms/progress_bubble.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"

static void Shift(Node& wave, Vec2 by) { wave.SetAnchoredPosition(wave.AnchoredPosition() + by); }

void ProgressBubble::setWaterYpos(float yPercent) {
    FillImage->SetFill(yPercent);
    // The waves move by the change only: from 0.25 to 0.75 in a bubble 200 high they rise by 100.
    const float rise = (yPercent - std::exchange(level, yPercent)) * targetParent->Size().y;
    for (const Ref<Node>& wave : waterWaves) Shift(*wave, {0, rise});
}

void WaterMove::OnStart() { Shift(*node, {0, -targetParent->Size().y / 2}); }

void WaterMove::OnFrame() {
    constexpr float speed = 40, leftmost = -320;
    Shift(*node, {-speed * Clock::FrameTime(), 0});
    // Two widths, because the other strip lies between: a strip 640 wide goes from -321 to 959.
    if (node->AnchoredPosition().x < leftmost) Shift(*node, {2 * node->Size().x, 0});
}
