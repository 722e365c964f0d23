/*
 * Flies a small heart from a random spot to a fixed point, reports its arrival to the bubble and
 * destroys itself.
 */
#include "game/characters/figures/mini_heart.h"

#include "engine/core/random.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/characters/figures/heart_progress_bubble.h"

void miniHeart::Init(const Ref<Node>& parent, Ref<HeartProgressBubble> bubble) {
    constexpr Vec2 largeHeart{440, 734};
    constexpr float flightSeconds = 0.7f;
    node->SetParent(parent, false);
    node->SetScale(1);
    node->SetAnchoredPosition({Random::Range(-300.f, 300.f), Random::Range(-200.f, 50.f)});
    // The random delay spreads out hearts made in the same frame; they land 0.9 to 1.4 seconds
    // later.
    MoveAnchored(node, largeHeart, flightSeconds)
        .SetDelay(Random::Range(0.2f, 0.7f))
        .SetEase(Ease::InCubic)
        .OnComplete([this, bubble] {
            bubble->ShowUpAnim();
            node->Destroy();
        });
}
