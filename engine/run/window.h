#pragma once
#include <string>

#include "engine/core/geometry.h"

// The window, or a picture in memory when there is no display, and the graphics context that belongs to it.
namespace Window {

struct Options {
    int width = 720, height = 1280;
    bool headless = false;
    std::string title;
};
bool Open(const Options& options);  // false, with a log line, when there is no display or no OpenGL ES 3
void Close();
void Tell(const std::string& title, const std::string& text);  // in a box of the system's, without a window
bool TakeEvents();  // hands them to Input and Stage; false when the player closes the window
void Present();
bool SaveScreenshot(const std::string& path);  // PNG of the frame just drawn

}  // namespace Window
