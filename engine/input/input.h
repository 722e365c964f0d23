#pragma once
#include <string>

#include "engine/core/geometry.h"

// Where touches, keys and text come in, from the window or from a script, in window pixels from the lower
// left. They act in the next frame's first step.
namespace Input {

void TouchDown(int finger, Vec2 pixel);
void TouchMove(int finger, Vec2 pixel);
void TouchUp(int finger);
void Wheel(Vec2 pixel, float notches);
void Typed(std::string text);  // from the system's input method
void Key(std::string name);    // "backspace", "enter", "escape"
void EndAllTouches();          // the window lost its focus

void SetMultiTouch(bool on);  // off: only the first finger counts; outlives scenes
bool MultiTouch();
void Run();  // the main loop's step: gestures first, then UI events

}  // namespace Input
