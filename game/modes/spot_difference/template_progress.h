#pragma once
#include "engine/scene/component.h"

class Image;
class Text;

// The bar below the two pictures: how many of their differences are found.
class TemplateProgress : public Component {
public:
    void DisplayProgress(int finishedNum, int totalNum);

private:
    void OnFrame() override;

    Ref<Image> fillImage;
    Ref<Text> progressText;
    float targetFillAmount = 0, currentFillVelocity = 0;

    FIELDS(fillImage, progressText)
};
