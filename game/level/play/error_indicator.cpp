/*
 * Empties a ring from full within lifeTime seconds and then destroys its node. The fill itself is
 * the clock, so no separate timer is kept.
 */
#include "game/level/play/error_indicator.h"

#include "engine/core/clock.h"
#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"

void ErrorIndicator::OnStart() { circleImage->SetFill(1); }

void ErrorIndicator::OnFrame() {
    const float left = circleImage->Fill() - Clock::FrameTime() / lifeTime;
    circleImage->SetFill(left);
    if (left <= 0) node->Destroy();
}

void ErrorIndicator::ErrorIndicatorShake() { ShakePosition(node, 0.2f, 3, 25, 90); }
