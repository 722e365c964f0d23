#pragma once
#include <cstddef>

class Frame;

// Carries frames over to the graphics card. Everything here needs the window's context.
namespace GraphicsCard {

void Open();
void Close();
// Sends the textures that this picture needs while `bytesLeft` lasts. True when they are all there.
bool Upload(const Frame& frame, size_t& bytesLeft);
void Show(const Frame& frame);

}  // namespace GraphicsCard
