#pragma once
#include "engine/draw/sprite.h"

class Shader;

// A blurred picture of what the screen shows so far, taken while the frame is drawn.
class Snapshot {
public:
    bool IsOf(Vec2 screenPixels) const { return picture && screen == screenPixels; }
    void Forget() { picture = {}; }
    const Texture& Picture() const { return picture; }
    void SetBlur(float pixels) { blur = pixels; }

    void Take(Vec2 screenPixels, const Shader& blurring);  // in the graphics card's turn

private:
    Texture picture;
    Vec2 screen;
    float blur = 0;
};
