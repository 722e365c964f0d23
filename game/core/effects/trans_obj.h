#pragma once
#include "engine/scene/component.h"

class Image;

// A burst: the picture grows to twice its size and is gone in a quarter of a second.
class TransObj : public Component {
public:
    void show();  // once more

private:
    void OnEnable() override { show(); }
    void OnFrame() override;

    Ref<Image> curImage;
    float tempAlpha = 0;
    bool trans = false;
    float scaleAmount = 0.5f;
    FIELDS(curImage)
    CALLS(show)
};
