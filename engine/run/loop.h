#pragma once

// One frame of the game, in the order that docs/engine.md promises.
namespace MainLoop {

void RunFrame(bool draw = true);
void Quit();  // after this frame
bool IsQuitting();
void WatchSaves(void (*watcher)());  // it is called at each moment at which what has changed may be saved

// The app goes to the background or comes back; loses or gets the player's attention. What the player has
// reached is written before the system may end the app.
void SetPaused(bool paused);
void SetFocused(bool focused);
void End();  // the goodbye: quit hooks, then everything alive is destroyed and saved

}  // namespace MainLoop
