#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// Where a layer lies in its picture: its middle, from the picture's lower left corner, and its size, in
// pixels.
struct LayerRect {
    float x = 0, y = 0, width = 0, height = 0;
};

// The file that tells what lies where in a level's picture. "background" is the picture itself.
namespace LayerFile {

using Layers = std::vector<std::pair<std::string, LayerRect>>;  // in the file's order

inline constexpr const char* ground = "background";

// Both are empty when anything in the file is amiss.
Layers Parse(std::string_view text);           // of each layer the picture that has the layer's name
Layers ParseAllImages(std::string_view text);  // all pictures of all layers, by their own names

}  // namespace LayerFile
