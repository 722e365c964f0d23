#include "engine/ui/button.h"

#include <numbers>

#include "engine/core/clock.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"

namespace {

constexpr float sinkTime = 0.08f, riseTime = 0.18f;
constexpr float breathTime = 1.2f, breathSize = 0.04f;
constexpr float disabledGrey = 0.85f;

float OutBack(float t) {
    constexpr float back = 1.70158f;
    t -= 1;
    return 1 + (back + 1) * t * t * t + back * t * t;
}

}  // namespace

void (*Button::playSound)(const std::string&) = nullptr;

bool GroupsLetReact(const Component& widget) {
    for (Ref<Node> at = widget.node; at; at = at->Parent())
        if (const Ref<CanvasGroup> group = at->Get<CanvasGroup>();
            group && group->IsEnabled() && !group->interactable)
            return false;
    return true;
}

void Button::SetInteractable(bool on) {
    interactable = on;
    if (IsActive()) Look();
}

void Button::OnEnable() { Look(); }

void Button::OnDisable() {
    held = sinking = false;
    depth = 0;
    risen = 1;
    ScaleBy(1);
    if (interactable) Wear({});
}

void Button::OnTouchDown(const Pointer&) {
    if (!interactable || !GroupsLetReact(*this)) return;
    held = true;
    Look();
}

void Button::OnClick(const Pointer&) {
    if (!interactable || !GroupsLetReact(*this)) return;
    sinking = depth < 1;
    if (playSound && !sound.empty()) playSound(sound);
    onClick.Raise();
}

void Button::OnFrame() {
    const float time = Clock::UnscaledFrameTime();
    if (held || sinking) {
        depth = std::min(1.f, std::max(depth, 0.f) + time / sinkTime);
        lowest = depth;
        risen = 0;
        sinking = sinking && depth < 1;
    } else if (risen < 1) {
        if (risen == 0) Look();
        risen = std::min(1.f, risen + time / riseTime);
        depth = lowest * (1 - OutBack(risen));
    } else if (calling && interactable) {
        breath = std::fmod(breath + time, breathTime);
        const float turn = breath / breathTime * 2 * std::numbers::pi_v<float>;
        return ScaleBy(1 + breathSize * (1 - std::cos(turn)) / 2);
    } else {
        breath = 0;
    }
    ScaleBy(Lerp(1, pressedScale, depth));
}

// Whoever else scales the node meanwhile sets the scale that the motion starts from.
Vec2 Button::RestingScale() const { return node->Scale() == shownScale ? ownScale : node->Scale(); }

void Button::ScaleBy(float factor) {
    ownScale = RestingScale();
    shownScale = ownScale * factor;
    node->SetScale(shownScale);
}

// The sprite and colours of its state.
void Button::Look() {
    if (!interactable && disabled)
        Wear(disabled);
    else if ((held || sinking) && pressed)
        Wear(pressed);
    else
        Wear({});

    for (const Ref<Graphic>& graphic : greyed)
        if (graphic) graphic->SetGrey(0);
    greyed.clear();
    if (interactable || disabled) return;
    for (const Ref<Graphic>& graphic : node->GetAllInChildren<Graphic>())
        if (graphic->Grey() == 0) greyed.push_back(graphic);
    for (const Ref<Graphic>& graphic : greyed) graphic->SetGrey(disabledGrey);
}

// An empty sprite gives the image its own back, unless it was given another one meanwhile.
void Button::Wear(const Sprite& sprite) {
    const Ref<Image> image = node->Get<Image>();
    if (!image) return;
    if (wornSprite && image->GetSprite() == wornSprite) image->SetSprite(ownSprite);
    wornSprite = sprite;
    if (!sprite) return;
    ownSprite = image->GetSprite();
    image->SetSprite(sprite);
}
