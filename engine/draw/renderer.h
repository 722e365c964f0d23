#pragma once

// Draws the stage: every active graphic in tree order, children over their parent.
namespace Renderer {

void Open();  // with the graphics context current
void Close();
// Leaves the last picture on the screen when nothing has changed, and while it waits for pictures.
void DrawFrame();
bool HasNewPicture();     // did the last DrawFrame draw anything?
bool WaitsForPictures();  // some built-in picture that this frame needs is still being decoded
void DrawAgain();         // the next DrawFrame draws in any case

}  // namespace Renderer
