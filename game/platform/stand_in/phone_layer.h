#pragma once
#include "engine/scene/component.h"

// Something the phone itself shows over the game. It stays in front when scenes change, and its content is
// laid out on a canvas 1440 wide whatever the scene's own canvas is.
class PhoneLayer : public Component {
private:
    void OnCreate() override;
    void OnRectChanged() override { Fit(); }
    void Fit();

    Ref<Node> content;
    FIELDS(content)
};
