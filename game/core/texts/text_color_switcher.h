#pragma once
#include "engine/core/geometry.h"
#include "engine/scene/component.h"

class Text;

// Words that hop a little and glow between two colours, to be noticed.
class TextColorSwitcher : public Component {
    void OnCreate() override;

    Ref<Text> text;
    Colour color1{1, 1, 1, 1};
    Colour color2{1, 235 / 255.f, 101 / 255.f, 1};
    FIELDS(color1, color2)
};
