#pragma once
#include "engine/scene/component.h"

// Keeps a node that fills the screen clear of notches and rounded corners.
class SafeArea : public Component {
    void OnEnable() override { Fit(); }
    void OnFrame() override { Fit(); }  // a phone may be turned, or folded
    void Fit();

    bool bottom = true;  // off: down to the screen's edge
    FIELDS(bottom)
};

// Inside such a node, a picture or list that goes on under the notch.
class UnderNotch : public Component {
    void OnEnable() override { Fit(); }
    void OnFrame() override { Fit(); }
    void Fit();
};
