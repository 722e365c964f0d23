/*
 * While a burst runs, each frame takes the same step off the alpha and adds it to the scale.
 */
#include "game/core/effects/trans_obj.h"

#include "engine/core/clock.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"

static constexpr float speed = 4;  // of both, a second

void TransObj::show() {
    trans = true;
    tempAlpha = scaleAmount = 1;
}

void TransObj::OnFrame() {
    if (!trans) return;
    const float step = speed * Clock::FrameTime();
    tempAlpha -= step;
    scaleAmount += step;
    // The frame that reaches 0 is still drawn, so the picture ends up invisible.
    trans = tempAlpha > 0;
    curImage->SetColour({1, 1, 1, tempAlpha});
    node->SetScale(scaleAmount);
}
