/*
 * Turns finger positions, taps and wheel turns into pan, pinch and tap events. Areas join a shared
 * list when enabled and leave it when disabled, and each active one gets all input, wherever it
 * happens. FingersChanged begins and ends gestures and takes new reference points; FingersMoved
 * measures from these, so the first must be called whenever a finger comes or goes.
 */
#include "engine/input/gestures.h"

#include "engine/input/input.h"

namespace {

constexpr float panThreshold = 0.5f;  // millimetres: the picture follows the finger almost at once
constexpr float closestFingers = 5;   // nearer ones would make the ratio jump
constexpr float wheelZoom = 1.15f;    // of one notch

std::vector<Ref<GestureArea>>& Areas() {
    static std::vector<Ref<GestureArea>> areas;
    return areas;
}
template <class Call>
void ForEachArea(Call call) {
    // A copy, as a handler may enable or disable areas and so change the list during the loop.
    const auto areas = Areas();
    for (const Ref<GestureArea>& area : areas)
        if (area && area->IsActive()) call(*area);
}

Vec2 Middle(const std::vector<Vec2>& fingers) {
    if (fingers.empty()) return {};
    return fingers.size() == 1 ? fingers[0] : (fingers[0] + fingers[1]) / 2;
}
float Distance(const std::vector<Vec2>& fingers) {
    // If 5 millimetres are 50 pixels, fingers 10 pixels apart count as 50; spreading them to 100
    // gives a ratio of 2, not 10.
    return fingers.size() < 2 ? 0
                              : std::max((fingers[1] - fingers[0]).Length(), Input::ToPixels(closestFingers));
}

}  // namespace

void GestureArea::OnEnable() {
    panning = pinching = ready = false;
    Areas().push_back(this);
}
void GestureArea::OnDisable() { std::erase(Areas(), Ref<GestureArea>(this)); }

void GestureArea::FingersMoved(const std::vector<Vec2>& pixels) {
    ForEachArea([&](GestureArea& area) { area.Move(pixels); });
}
void GestureArea::FingersChanged(const std::vector<Vec2>& pixels) {
    ForEachArea([&](GestureArea& area) { area.Begin(pixels); });
}
void GestureArea::Tapped(Vec2 pixel) {
    ForEachArea([&](GestureArea& area) { area.onTap.Raise({GesturePhase::Ended, pixel}); });
}
void GestureArea::WheelTurned(Vec2 pixel, float notches) {
    ForEachArea([&](GestureArea& area) {
        // A wheel turn is a whole pinch of its own and mustn't cut into one that fingers hold. Two
        // notches give a ratio of about 1.32, one notch back about 0.87.
        if (area.pinching) return;
        area.onPinch.Raise({GesturePhase::Began, pixel});
        area.onPinch.Raise({GesturePhase::Moved, pixel, {}, std::pow(wheelZoom, notches)});
        area.onPinch.Raise({GesturePhase::Ended, pixel});
    });
}

// Places are taken anew whenever a finger comes or goes, so that nothing jumps from pinch to pan.
void GestureArea::Begin(const std::vector<Vec2>& fingers) {
    const bool two = fingers.size() >= 2;
    // Ended events carry the old focus, since the remaining fingers may have their middle
    // elsewhere, or there are none.
    const Vec2 last = focus;
    if (panning && (fingers.empty() || (two && !panWhilePinching))) {
        panning = false;
        onPan.Raise({GesturePhase::Ended, last});
    }
    if (pinching && !two) {
        pinching = false;
        onPinch.Raise({GesturePhase::Ended, last});
    }
    ready = true;
    // A pan that goes on continues from here: with fingers at 0 and 100 and the second lifted, the
    // focus goes from 50 to 0 without a delta.
    began = focus = Middle(fingers);
    distance = Distance(fingers);
    if (two && !pinching) {
        pinching = true;
        onPinch.Raise({GesturePhase::Began, focus});
    }
    onFingers.Raise(static_cast<int>(fingers.size()));
}

void GestureArea::Move(const std::vector<Vec2>& fingers) {
    if (fingers.empty()) return;
    if (!ready) return Begin(fingers);  // it woke up under the fingers
    const Vec2 now = Middle(fingers), delta = now - focus;
    // Ratio and delta count from the last call, not from the start of the gesture.
    const float apart = Distance(fingers), ratio = distance > 0 ? apart / distance : 1;
    focus = now;
    distance = apart;
    if (pinching) onPinch.Raise({GesturePhase::Moved, now, delta, ratio});
    if (fingers.size() > 1 && !panWhilePinching) return;
    if (panning) {
        onPan.Raise({GesturePhase::Moved, now, delta});
    } else if ((now - began).Length() > Input::ToPixels(panThreshold)) {
        panning = true;
        // This delta covers the whole way since places were taken, so the threshold isn't lost: at
        // 5 pixels, a first step of 3 raises nothing, and a second begins the pan with 6.
        onPan.Raise({GesturePhase::Began, now, now - began});
    }
}
