#pragma once

class Frame;

// Carries frames over to the graphics card. Everything here needs the window's context.
namespace GraphicsCard {

void Open();
void Close();
// Sends a frame's share of the textures that this picture needs. True when they are all there.
bool Upload(const Frame& frame);
void Show(const Frame& frame);

}  // namespace GraphicsCard
