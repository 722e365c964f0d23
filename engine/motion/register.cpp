/*
 * Makes the motion components known to the engine, in one call.
 */
#include "engine/motion/register.h"

#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/motion/skeleton.h"

void RegisterMotion() { Components::Add<ClipPlayer, Particles, Skeleton>(); }
