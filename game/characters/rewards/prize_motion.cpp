/*
 * Scales a node to 1.2 and then settles it at 1, whatever its scale was before.
 */
#include "game/characters/rewards/prize_motion.h"

#include "engine/motion/tween.h"
#include "engine/scene/node.h"

void PrizeMotion::Swell(const Ref<Node>& body) {
    Sequence().Append(ScaleTo(body, 1.2f, 0.4f)).Append(ScaleTo(body, 1, 0.2f));
}
