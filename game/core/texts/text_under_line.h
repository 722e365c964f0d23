#pragma once
#include "engine/scene/component.h"

class Text;

// Draws a line under words that can be tapped like a link.
class TextUnderLine : public Component {
    void OnFrame() override;
    void Draw();

    Ref<Text> targetText;
    std::string font = "body";
    bool underlineState = false;  // it is drawn, or there was nothing to draw it under
    FIELDS(targetText, font)
};
