#pragma once
#include <string>

// A pair of small programs on the graphics card.
class Shader {
public:
    Shader() = default;
    Shader(const std::string& vertex, const std::string& fragment);
    void Use() const;
    int Place(const char* uniform) const;
    explicit operator bool() const { return program != 0; }

private:
    unsigned program = 0;  // lives as long as the context
};

namespace Shaders {

// For triangles of a frame: behind so many masks, some with a picture's shape; of one texture, or of several.
Shader ForFrame(int masks, bool shapes, bool severalTextures);
Shader ForBlur();

}  // namespace Shaders
