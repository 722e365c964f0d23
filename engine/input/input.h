#pragma once
#include <string>

#include "engine/core/event.h"
#include "engine/core/geometry.h"

class Component;

// Where touches, keys and text come in, from the window or from a script, in window pixels from the lower
// left. They act in the next frame's first step.
namespace Input {

void TouchDown(int finger, Vec2 pixel);
void TouchMove(int finger, Vec2 pixel);
void TouchUp(int finger);
void Wheel(Vec2 pixel, float notches);
void Typed(std::string text);      // from the system's input method
void Composing(std::string text);  // what the input method shows but has not settled yet
void Key(std::string name);        // "backspace", "enter", "escape"
void EndAllTouches();              // the window lost its focus

void SetMultiTouch(bool on);  // off: only the first finger counts; outlives scenes
bool MultiTouch();
void Run();  // the main loop's step: gestures first, then UI events

// Thresholds are lengths on the glass. Where the density isn't known, the window counts as a phone's.
void SetPixelsPerInch(float density);
float ToPixels(float millimetres);

// One at a time hears what is typed: a component that is a TextListener too. The system's keyboard is up
// meanwhile, near `pixels`.
void StartTyping(Component* field, Rect pixels);
void StopTyping(const Component* field);
bool IsTyping(const Component* field);

extern Event<const std::string&> onKey;  // keys that no text field took

}  // namespace Input

class TextListener {
public:
    virtual ~TextListener() = default;
    virtual void OnTyped(const std::string& text) = 0;
    virtual void OnComposing(const std::string& text) = 0;
    virtual void OnKey(const std::string& name) = 0;
    virtual void OnTypingEnded() {}  // also when a touch went elsewhere
};
