#pragma once
#include "engine/core/geometry.h"
#include "engine/scene/component.h"

class Text;

// The seconds that a clock prop has added: they rise from the clock and fade within a second.
class AddTime : public Component {
    void OnStart() override;
    void OnFrame() override;

    Ref<Text> addTimeLbl;
    float alpha = 1;
    Colour textColor;

    FIELDS(addTimeLbl)
};
