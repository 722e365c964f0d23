#pragma once

class Frame;
class SendingTime;

// Carries frames over to the graphics card. Everything here needs the window's context.
namespace GraphicsCard {

void Open();
void Close();
bool IsOpen();
// Sends the textures that this picture needs until the time is up. True when they are all there.
bool Upload(const Frame& frame, SendingTime& time);
void Show(const Frame& frame);

}  // namespace GraphicsCard
