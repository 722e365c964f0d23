#pragma once
#include <memory>
#include <string>

#include "engine/core/geometry.h"
#include "engine/core/task.h"
#include "engine/scene/fields.h"

struct TextureData;

// A picture on the graphics card. Cheap to copy; freed when the last holder lets go.
class Texture {
public:
    Texture() = default;
    explicit Texture(std::shared_ptr<TextureData> data) : data(std::move(data)) {}
    // PNG, JPG or WEBP, decoded in the background; an empty texture when that fails.
    static Task<Texture> FromFile(std::string fullPath);
    static Task<Texture> FromBytes(std::string bytes);
    static Texture FromPixels(int width, int height, const unsigned char* rgba);

    explicit operator bool() const { return data != nullptr; }
    Vec2 Size() const;  // pixels of the picture as it was stored
    friend bool operator==(const Texture&, const Texture&) = default;

    std::shared_ptr<TextureData> data;
};

// A picture, or a part of one, as images show it. What `NAME.sprite` beside a built-in picture says is in it.
class Sprite {
public:
    Sprite() = default;
    explicit Sprite(Texture texture);
    Sprite(Texture texture, Rect pixels);
    // By path without extension: "UI/panel". Its size is known at once; an empty sprite when there is none.
    static Sprite BuiltIn(const std::string& path);
    static bool Exists(const std::string& path);

    explicit operator bool() const { return static_cast<bool>(texture); }
    Vec2 Size() const;    // canvas units, without the margin
    Rect Shares() const;  // its part of the texture
    Rect WithMargin(
        Rect at) const;  // where the whole picture lies when stretched so that its inner part fills `at`
    friend bool operator==(const Sprite&, const Sprite&) = default;

    std::string name;  // the file's bare name
    Texture texture;
    Rect pixels;          // of the texture, from its lower left corner
    Rect border, margin;  // left, bottom, right, top, in pixels from the picture's edges
    float pixelsPerUnit = 1;
    Vec2 pivot{.5f, .5f};  // share of the picture that skeletons and the like hold it by
};

PLAIN_FIELD(Sprite, "a built-in picture's path without extension");
PLAIN_FIELD(Texture, "a built-in picture's path without extension");
