/*
 * Swells the node to scaleAmount and back without end, until KillAnim stops it and restores
 * curScale.
 */
#include "game/events/national_day/loading_anim.h"

#include "engine/motion/tween.h"
#include "engine/scene/node.h"

void LoadingAnim::DoAnim() {
    KillAnim();
    ScaleTo(node, scaleAmount, speed).SetEase(Ease::Linear).SetLoops(-1, Loop::Yoyo);
}

void LoadingAnim::KillAnim() {
    Tweens::Kill(node);
    node->SetScale(curScale);
}
