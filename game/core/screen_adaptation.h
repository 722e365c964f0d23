#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Image;

// Small helps for scenes laid out for a 9:16 phone. Each changes its element once: by the factor that
// SAUtil::CalcPopUpAreaScale gives for longer phones, or where the screen has a tablet's shape.

class UIScaleAdapt : public Component {
protected:
    void OnCreate() override;
    virtual void MoveOnTablet() {}

    bool isOnlyScaleHight = false, isOnlyScaleWidth = false;
    bool isUpPos = false, isBottomPos = false;  // hangs half its height below its place, or stands on it
    bool androidNeedMoveTopBar = false;         // leaves room for the level's top bar
    bool hasAdapt = false;                      // set in the scene: stays as large as it is
    FIELDS(isOnlyScaleHight, isOnlyScaleWidth, isUpPos, isBottomPos, androidNeedMoveTopBar, hasAdapt)
};

// The same, and further from the left edge of a tablet.
class UIIconIpadAdapt : public UIScaleAdapt {
    void MoveOnTablet() override;
};

class TitleScaleAdapt : public Component {
    void OnStart() override;
    bool isUpPos = false, isBottomPos = false;
    FIELDS(isUpPos, isBottomPos)
};

// Keeps a button's distance from what it belongs to.
class UIButtonPosAdapt : public Component {
    void OnStart() override;
    bool isAdaptX = false;
    FIELDS(isAdaptX)
};

class DeviceUIAdaptation : public Component {
    void OnStart() override;
    std::vector<Ref<Node>> rect_Elements;
    FIELDS(rect_Elements)
};

// As high as another node, whose layout takes a moment.
class contentSizeController : public Component {
public:
    void SetUpHeight();

private:
    void OnStart() override;
    Ref<Node> targetChild;
    FIELDS(targetChild)
};

class UiSwitch : public Component {
    void OnStart() override;
    Ref<Image> tarGetImg;
    Sprite iphoneSprite, iPadSprite;
    FIELDS(tarGetImg, iphoneSprite, iPadSprite)
};
