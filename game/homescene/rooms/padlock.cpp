/*
 * Plays a padlock's two animations on the same track, so that the opening replaces the looping
 * rattle; listeners pass a completed animation's name to HasOpened to recognise the opening.
 */
#include "game/homescene/rooms/padlock.h"

#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"

namespace Padlock {

static constexpr int track = 1;
static constexpr const char* opening = "unlock";

void Rattle(Skeleton& lock) {
    lock.node->SetActive(true);
    lock.ToSetupPose();
    lock.Play("lock", true, track);
}

void SpringOpen(Skeleton& lock) {
    lock.ToSetupPose();
    lock.Play(opening, false, track);
}

bool HasOpened(const std::string& completedAnimation) { return completedAnimation == opening; }

}  // namespace Padlock
