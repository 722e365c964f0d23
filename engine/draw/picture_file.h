#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/core/large_blocks.h"

// Decoded pixels, top row first. Colours are multiplied by their alpha, so that edges blend cleanly.
struct Pixels {
    using Bytes = std::vector<unsigned char, LargeBlocks<unsigned char>>;

    int width = 0, height = 0;
    int channels = 4;  // or 1: white of that alpha
    Bytes bytes;
    Vec2 storedSize;  // of the picture in its file; larger when it had to be scaled down
};

// PNG, JPG and WEBP, told apart by their first bytes. All callable from any thread.
namespace PictureFile {

// None of width 0 when it is no picture or a broken one. Sides longer than `largest` are scaled down.
Pixels Decode(std::string_view bytes, int largest);
// From the file's first bytes alone; 0,0 when it is no picture.
Vec2 SizeOf(const std::string& fullPath);

void MultiplyByAlpha(Pixels& pixels);
// Each new pixel is the mean of `factor` x `factor` old ones.
Pixels Shrunk(const Pixels& pixels, int factor);
bool SavePng(const std::string& fullPath, const Pixels& opaque);

}  // namespace PictureFile
