#pragma once
#include "engine/scene/component.h"

// The window through which the player sees the map. It counts 2560 high on every screen, so that the map's
// bounds are the same everywhere; on tall phones the map's content shrinks until the house fits its width.
class MapFrame : public Component {
public:
    static constexpr float height = 2560;

    float scaleFactor() const;    // screen pixels for one of its units
    static float ContentScale();  // of the map in the frame: 1 at 9:16 and wider, less on longer phones

private:
    void OnCreate() override { Fit(); }
    void OnRectChanged() override { Fit(); }
    void Fit();

    Ref<Node> frame, content;
    FIELDS(frame, content)
};
