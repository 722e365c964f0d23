#include "game/core/guide/under_finger.h"

#include <algorithm>

#include "engine/input/pointer.h"
#include "engine/input/touches.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/spotlight.h"

namespace UnderFinger {

static Ref<Node> ListenerAround(Ref<Node> at) {
    const auto listens = [](const auto& part) { return dynamic_cast<TouchListener*>(part.get()) != nullptr; };
    while (at && !std::ranges::any_of(at->Components(), listens)) at = at->Parent();
    return at;
}

// What lies on the home map takes taps without catching touches. A thing may also be a part of the button
// that answers.
bool IsFor(const Node& thing, Vec2 canvas, const Ref<Node>& hit) {
    if (!hit) return thing.ContainsCanvasPoint(canvas);
    const Ref<Node> listener = ListenerAround(hit);
    return hit->IsBelow(&thing) || (listener && thing.IsBelow(listener.Get()));
}

// In a picture the middle may be a gap, or lie behind something small.
bool CanReach(const Node& thing, const Node& place) {
    constexpr Vec2 spots[] = {{.5f, .5f}, {.25f, .25f}, {.75f, .75f}, {.25f, .75f}, {.75f, .25f}};
    const Rect whole = Rect::Around({}, Screen::CanvasSize()), rect = place.LocalRect();
    return std::ranges::any_of(spots, [&](Vec2 share) {
        const Vec2 spot = place.ToCanvas() * (rect.Min() + rect.Size() * share);
        if (!whole.Contains(spot)) return false;
        const Ref<Node> hit = Touches::Hit(spot);
        return !(hit && hit->Get<Spotlight>()) && IsFor(thing, spot, hit);
    });
}

}  // namespace UnderFinger
