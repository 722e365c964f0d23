#include "game/story/clues/texture_effects.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"

float TextureEffect::Step() const {
    if (!Target || !isPlaying || !std::isfinite(Speed)) return 0;
    return (Direction == Way::Left ? Speed : -Speed) * Clock::FrameTime();
}

// Textures don't repeat, so two parts of the picture stand side by side in its place.
void TextureMaterialMove::OnCreate() {
    const Ref<RawImage> whole = Target ? Target->Get<RawImage>() : nullptr;
    if (!whole) return;
    for (Ref<RawImage>* part : {&coming, &leaving}) {
        *part = Node::Make("Part", Target)->Add<RawImage>();
        (*part)->SetTexture(whole->GetTexture());
        (*part)->SetColour(whole->GetColour());
        (*part)->SetCatchesTouches(false);
        (*part)->node->SetAsFirstSibling();
    }
    whole->SetEnabled(false);
    Show();
}

void TextureMaterialMove::OnFrame() {
    if (Step() == 0) return;
    value += constVlaue * Step();
    if (leaving) Show();
}

void TextureMaterialMove::Show() {
    const auto place = [](RawImage& part, float left, float width, float from) {
        part.node->SetAnchors({left, 0}, {left + width, 1});
        part.node->SetOffsets({}, {});
        part.SetWindow({from, 0, width, 1});
    };
    const float passed = value - std::floor(value);
    place(*leaving, 0, 1 - passed, passed);
    place(*coming, 1 - passed, passed, 0);
}

void TextureRotation::OnFrame() {
    if (Step() != 0) Target->SetRotation(std::fmod(Target->Rotation() + Step(), 360.f));
}
