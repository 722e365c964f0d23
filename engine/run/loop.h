#pragma once

// One frame of the game, in the order that docs/engine.md promises.
namespace Loop {

void RunFrame(bool draw = true);
void Quit();  // after this frame
bool IsQuitting();

}  // namespace Loop
