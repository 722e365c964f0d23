#pragma once
// Everything to press, switch, drag and type in.
#include "engine/draw/image.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "engine/ui/slider.h"
#include "engine/ui/toggle.h"
