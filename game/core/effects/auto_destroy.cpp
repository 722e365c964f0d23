/*
 * Counts frame time up to durationTime, then triggers the closing animation and removes the node
 * wayOut seconds later.
 */
#include "game/core/effects/auto_destroy.h"

#include "engine/core/clock.h"
#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"

static constexpr float wayOut = 0.3f;  // seconds

void AutoDestroy::OnCreate() { selfAnim = node->Get<ClipPlayer>(); }

void AutoDestroy::OnFrame() {
    timer += Clock::FrameTime();
    if (timer < durationTime) return;
    timer = 0;
    if (selfAnim) selfAnim->Trigger("Close");
    node->DestroyAfter(wayOut);
    // With a durationTime below wayOut, the timer would otherwise run out again before the node is
    // gone.
    SetEnabled(false);  // once is enough
}
