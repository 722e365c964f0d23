#pragma once
#include "engine/scene/component.h"

class Graphic;
class RawImage;
class Texture;

// Something in a clue level that keeps moving, and that steps can start and speed up.
class TextureEffect : public Component {
public:
    enum class Way { Left, Right };

    void Play() { isPlaying = true; }
    void UpdateSpeed(float more) { Speed += more; }

protected:
    float Step() const;  // of this frame, to the left; 0 while it stands

    Ref<Node> Target;
    float Speed = 100;
    bool isPlaying = true;
    Way Direction = Way::Left;
    FIELDS(Target, Speed, isPlaying, Direction)
};
template <>
inline constexpr std::string_view EnumNames<TextureEffect::Way>[] = {"Left", "Right"};

// Land that passes a train's window: the target's picture scrolls, and comes round again.
class TextureMaterialMove : public TextureEffect {
public:
    float value = 0;  // how far, in widths of the picture

private:
    void OnCreate() override;
    void OnFrame() override;
    void Split(Graphic& whole, const Texture& texture, Rect shares);
    void Show();

    float constVlaue = 0.002f;  // widths a second, for each unit of speed
    Ref<RawImage> leaving, coming;
    Rect window;  // the picture's part of its texture
    FIELDS_WITH(TextureEffect, constVlaue, value)
};

// A wheel: its speed is in degrees a second.
class TextureRotation : public TextureEffect {
    void OnFrame() override;
};
