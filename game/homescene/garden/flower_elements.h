#pragma once
#include <string>

#include "game/homescene/garden/base_elements.h"

class FlowerAnimController;

// A flower in its bed: it nods at a touch, and bows before it brings forth a coin.
class FlowerElements : public BaseElements {
public:
    int flowerID = 1;

    void Init(const std::string& name);  // takes on this look
    void OpenUIDialog() override;
    void playProductAnim(int producingID);

private:
    void OnCreate() override;
    void OnDestroy() override;

    Ref<FlowerAnimController> animController;
    FIELDS(animController)

    std::string curFlowerName;
};
