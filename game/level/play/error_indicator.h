#pragma once
#include "engine/scene/component.h"

class Image;

// The ring where two pictures turned out to be the same. While it empties, further taps only shake it.
class ErrorIndicator : public Component {
public:
    void ErrorIndicatorShake();

private:
    void OnStart() override;
    void OnFrame() override;

    Ref<Image> circleImage;
    float lifeTime = 0.8f;  // seconds

    FIELDS(circleImage, lifeTime)
};
