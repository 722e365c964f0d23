#pragma once
#include "engine/scene/component.h"

class Image;

// The cross where a tap found nothing. It holds the level's taps for a second, so that wild tapping doesn't
// pay.
class ErrorMarker : public Component {
public:
    static inline bool isShowing = false;

    void StartCounting(Vec2 screenPoint);  // pixels
    void StartCountingGame4(Vec2 screenPoint) { StartCounting(screenPoint); }

private:
    void OnDestroy() override;

    static constexpr float duration = 1;
    Ref<Image> ring;  // runs out
    bool counting = false;

    FIELDS(ring)
};
