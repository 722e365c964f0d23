/*
 * Lifts a label at a steady rate while its alpha falls by one a second, then destroys the label's
 * node.
 */
#include "game/level/play/add_time.h"

#include "engine/core/clock.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"

static constexpr float rise = 100;  // units a second

void AddTime::OnStart() { textColor = addTimeLbl->GetColour(); }

void AddTime::OnFrame() {
    Node& label = *addTimeLbl->node;
    // Alpha is also the timer: from 1 it reaches 0 after a second, about 100 units higher.
    alpha -= Clock::FrameTime();
    addTimeLbl->SetColour({textColor.r, textColor.g, textColor.b, alpha});
    label.SetAnchoredPosition(label.AnchoredPosition() + Vec2{0, rise * Clock::FrameTime()});
    if (alpha <= 0) label.Destroy();
}
