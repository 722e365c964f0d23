#pragma once
#include <vector>

#include "engine/core/geometry.h"

// The finger of the players that a script calls on. Its calls run frames.
namespace PlayedFinger {

void Pass(int frames);  // nobody watches, so few of them are drawn

// Down at the first place on the canvas, on to each of the others in so many frames, and up.
void Stroke(const std::vector<Vec2>& places, int frames);
void Tap(Vec2 place);

}  // namespace PlayedFinger
