#pragma once

// Draws the stage: every active graphic in tree order, children over their parent.
namespace Renderer {

void Open();  // with the graphics context current
void Close();
void DrawFrame();
bool WaitsForPictures();  // some built-in picture that this frame needs is still being decoded

}  // namespace Renderer
