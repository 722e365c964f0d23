#pragma once
#include "engine/core/object.h"

class Node;

// How the pop-ups that hand something over come and go.
namespace PrizeMotion {

inline constexpr float blockedSeconds = 0.5f;  // no tap meant for what was there before closes them
inline constexpr float lingerSeconds = 0.5f;   // from hidden to destroyed

void Swell(const Ref<Node>& body);

}  // namespace PrizeMotion
