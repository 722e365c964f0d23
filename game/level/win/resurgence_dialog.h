#pragma once
#include "engine/scene/component.h"

// Marks a dialogue that offers another life. It does nothing by itself.
class ResurgenceDialog : public Component {};
