#pragma once

class Frame;

// Carries frames over to the graphics card. Everything here needs the window's context.
namespace GraphicsCard {

void Open();
void Close();
void Show(const Frame& frame);

}  // namespace GraphicsCard
