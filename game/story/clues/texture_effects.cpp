/*
 * Moves things a little each frame: a picture that scrolls sideways without end, and a node that
 * turns. Both take the frame's movement from Step and rest when it is 0. For the scroll, OnCreate
 * splits the target's picture into two parts, and Show lays them out anew as value changes.
 */
#include "game/story/clues/texture_effects.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"

float TextureEffect::Step() const {
    // An infinite speed would leave value or the rotation as NaN for good, so it counts as
    // standing still.
    if (!Target || !isPlaying || !std::isfinite(Speed)) return 0;
    return (Direction == Way::Left ? Speed : -Speed) * Clock::FrameTime();
}

void TextureMaterialMove::OnCreate() {
    if (!Target) return;
    if (const Ref<RawImage> raw = Target->Get<RawImage>())
        Split(*raw, raw->GetTexture(), {0, 0, 1, 1});
    else if (const Ref<Image> image = Target->Get<Image>(); image && image->GetSprite())
        Split(*image, image->GetSprite().texture, image->GetSprite().Shares());
}

// Textures don't repeat, so two parts of the picture stand side by side in its place. The whole stays,
// unseen, for the touches.
void TextureMaterialMove::Split(Graphic& whole, const Texture& texture, Rect shares) {
    window = shares;
    for (Ref<RawImage>* part : {&coming, &leaving}) {
        *part = Node::Make("Part", Target)->Add<RawImage>();
        (*part)->SetTexture(texture);
        (*part)->SetColour(whole.GetColour());
        (*part)->SetCatchesTouches(false);
        (*part)->node->SetAsFirstSibling();
    }
    // Hidden only after the loop above has read its colour for the parts.
    whole.SetAlpha(0);
    Show();
}

void TextureMaterialMove::OnFrame() {
    if (Step() == 0) return;
    // At speed 100 this is 100 * 0.002 = 0.2 widths a second, so the picture comes round in five
    // seconds.
    value += constVlaue * Step();
    if (leaving) Show();
}

void TextureMaterialMove::Show() {
    const auto place = [this](RawImage& part, float left, float width, float from) {
        part.node->SetAnchors({left, 0}, {left + width, 1});
        part.node->SetOffsets({}, {});
        part.SetWindow({window.x + from * window.width, window.y, width * window.width, window.height});
    };
    // For value 2.25 passed is 0.25: leaving fills the left 75% with the picture from a quarter
    // on, and coming fills the right 25% with its first quarter. Because of floor, -0.25 gives
    // 0.75, so scrolling right works too.
    const float passed = value - std::floor(value);
    place(*leaving, 0, 1 - passed, passed);
    place(*coming, 1 - passed, passed, 0);
}

void TextureRotation::OnFrame() {
    if (Step() != 0) Target->SetRotation(std::fmod(Target->Rotation() + Step(), 360.f));
}
