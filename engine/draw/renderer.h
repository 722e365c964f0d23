#pragma once

class SendingTime;

// Draws the stage: every active graphic in tree order, children over their parent.
namespace Renderer {

void Open();  // with the graphics context current
void Close();
// Leaves the last picture on the screen when nothing has changed, and while it waits for pictures.
void DrawFrame();
// Between frames, when there is time: what the next ones will show.
void SendPictures(SendingTime& time);
void FreeMemory();        // the system needs it: pictures that don't show go
bool HasNewPicture();     // did the last DrawFrame draw anything?
bool WaitsForPictures();  // some built-in picture that this frame needs is still being decoded
void DrawAgain();         // the next DrawFrame draws in any case
void SetCalm(bool on);    // nobody is there: what only breathes and sways is drawn half as often

// What the picture on the screen asks of the graphics card; ask right after DrawFrame.
struct Cost {
    int calls = 0;
    float overdraw = 0;          // how often a pixel is painted, on average
    float textureMegabytes = 0;  // of those that it shows, with their smaller copies
};
Cost LastCost();
// The main thread's time in the card's driver so far. Where the card is software, that is most of a long
// frame.
double CardMilliseconds();

}  // namespace Renderer
