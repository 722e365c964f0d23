#pragma once

// One frame of the game, in the order that docs/engine.md promises.
namespace MainLoop {

void RunFrame(bool draw = true);
void Quit();  // after this frame
bool IsQuitting();

}  // namespace MainLoop
