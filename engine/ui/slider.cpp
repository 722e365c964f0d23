/*
 * Turns taps and drags along a bar into a value between `min` and `max`, and fits the fill and
 * handle to it. Changes go through SetValue, which redraws before it tells listeners.
 */
#include "engine/ui/slider.h"

#include "engine/scene/node.h"
#include "engine/ui/button.h"

void Slider::SetValue(float to, bool tell) {
    // std::clamp needs its bounds in order, so a bar that runs from 10 down to 0 works too.
    to = std::clamp(to, std::min(min, max), std::max(min, max));
    if (to == value) return;
    value = to;
    Show();
    if (tell) onChange.Raise(value);
}

// A list around it keeps what goes up and down.
bool Slider::TakesDrag(const Pointer& pointer) const {
    const Vec2 way = pointer.position - pointer.start;
    return interactable && std::abs(way.x) >= std::abs(way.y);
}

bool Slider::OnDragStart(const Pointer&) { return interactable && GroupsLetReact(*this); }

void Slider::Follow(const Pointer& pointer) {
    const Rect bar = node->LocalRect();
    if (!interactable || !GroupsLetReact(*this) || bar.width <= 0) return;
    SetValue(Lerp(min, max, (node->FromCanvas(pointer.position).x - bar.x) / bar.width));
}

void Slider::Show() {
    // A range of no width would divide by zero.
    const float share = max == min ? 0 : std::clamp((value - min) / (max - min), 0.f, 1.f);
    if (fill) fill->SetAnchors(fill->AnchorMin(), {share, fill->AnchorMax().y});
    if (handle) handle->SetAnchors({share, handle->AnchorMin().y}, {share, handle->AnchorMax().y});
}
