#pragma once
#include "engine/scene/component.h"

// Something that lies over every scene: its content is laid out on a canvas of 1440 x 2560 at least, whatever
// the scene's own canvas is. Unless told otherwise it stays when scenes change.
class PhoneLayer : public Component {
private:
    void OnCreate() override;
    void OnRectChanged() override { Fit(); }
    void Fit();

    Ref<Node> content;
    bool stays = true;
    FIELDS(content, stays)
};
