#pragma once
#include "engine/core/geometry.h"
#include "engine/core/object.h"

class Node;

// Every finger on the glass: what it began on, and who hears of it.
namespace Touches {

void Down(int finger, Vec2 pixel);
void Move(int finger, Vec2 pixel);  // told with the frame's other moves
void Up(int finger);
void Wheel(Vec2 pixel, float notches);
void EndAll();
void BeginFrame();  // ends touches whose node was switched off or destroyed since the last one
void TellMoves();   // one step of all fingers that moved

double SecondsAlone();  // since the last finger left; 0 while one is on the glass

enum class Met { Nothing, Click, Drag };  // gestures on the picture count as nothing
struct Ended {
    int count = 0;  // how often the last finger has left the glass
    Met met = Met::Nothing;
};
Ended Last();  // counted before anybody hears of it

// The node whose graphic catches a touch here, in canvas units from the middle; none when nothing does.
Ref<Node> Hit(Vec2 canvas, const Node* leftOut = nullptr);
// Would a tap here be a click already, or has the player had no time to see what is there?
bool CountsNow(Vec2 canvas);

}  // namespace Touches
