#pragma once
#include "engine/core/object.h"
#include "engine/draw/sprite.h"

class Node;

// The guide through the first friend's first two talks, and from there to the role panel. The map stands
// still meanwhile.
namespace DialogueGuide {

inline constexpr int firstMission = 1, secondMission = 2;

bool IsDue();
bool IsPopUpOpen();  // a spotlight would point at something behind it

// When the target is not on the screen the guide ends instead. `thing`: what is to be tapped there.
void PointAt(const Ref<Node>& target, const Sprite& picture, const Ref<Node>& thing, float handDrop = 30);
inline void PointAt(const Ref<Node>& target) { PointAt(target, {}, target); }
inline void PointAtSpeech(const Ref<Node>& speech) {  // at the arrow in its lower corner, from below
    PointAt(speech, {}, speech, 130);
}
void PointAtRoleButton();
void WaitForNewLevel();  // the second talk's reward is taken: the new-level pop-up leads on

}  // namespace DialogueGuide
