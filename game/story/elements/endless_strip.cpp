/*
 * Moves a layer left by frame time and, past checkPos, adds two widths, so the overshoot is kept.
 */
#include "game/story/elements/endless_strip.h"

#include "engine/core/clock.h"
#include "engine/scene/node.h"

static constexpr float speed = 200;  // canvas units a second

void EndlessStrip::OnFrame() {
    Vec2 at = node->AnchoredPosition();
    at.x -= speed * Clock::FrameTime();
    if (at.x < checkPos) at.x += 2 * width;
    node->SetAnchoredPosition(at);
}
