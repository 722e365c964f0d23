/*
 * Switches the zoom and tap hints on and off separately; placing the tap hand doesn't switch it
 * on.
 */
#include "game/core/guide/tutorial_group.h"

#include "engine/scene/node.h"

void TutorialGroup::SetTutorialZoomActiveState(bool state) { tutorialZoomTF->SetActive(state); }
void TutorialGroup::SetTutorialTapActiveState(bool state) { tutorialTapTF->SetActive(state); }
void TutorialGroup::SetTutorialTapHandPosition(Vec2 worldPosition) {
    tutorialTapHandTF->SetWorldPosition(worldPosition);
}
