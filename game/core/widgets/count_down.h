#pragma once
#include "engine/scene/component.h"

// Marks the part of a level's bar that shows the time left.
class CountDown : public Component {};
