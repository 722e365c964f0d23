/*
 * Moves an image straight towards its target at 1000 units a second once fly is set, then destroys
 * its own node.
 */
#include "game/characters/figures/fill_heart.h"

#include "engine/core/clock.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"

void FillHeart::OnFrame() {
    constexpr float speed = 1000, closeEnough = 10;
    if (!fly) return;
    Node& piece = *fillHeartImg->node;
    const Vec2 way = targetAncoredPos - piece.AnchoredPosition();
    const float step = speed * Clock::FrameTime();
    // Snaps when under 10 units would remain, so long frames can't overshoot.
    if (way.Length() - step >= closeEnough)
        return piece.SetAnchoredPosition(piece.AnchoredPosition() + way * (step / way.Length()));
    piece.SetAnchoredPosition(targetAncoredPos);
    node->Destroy();
}
