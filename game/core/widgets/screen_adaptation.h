#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Image;

// Small helps for scenes laid out for a 9:16 phone. Each changes its element once: by the factor that
// SAUtil::CalcPopUpAreaScale gives for longer phones, or where the screen has a tablet's shape.

class ScreenAdapt : public Component {
public:
    static float HeightRation();            // of 2560 pixels, at most 1
    static float CalcPopUpAreaIpadScale();  // the factor, but above 1 on screens wider than 9:16

protected:
    bool TakeTurn();  // true once

    bool hasAdapt = false;  // set in the scene: the element stays as it is
    FIELDS(hasAdapt)
};

class UIScaleAdapt : public ScreenAdapt {
protected:
    void OnCreate() override;
    virtual void MoveOnTablet() {}

    bool isOnlyScaleHight = false, isOnlyScaleWidth = false;
    bool isUpPos = false, isBottomPos = false;  // hangs half its height below its place, or stands on it
    bool androidNeedMoveTopBar = false;         // leaves room for the level's top bar
    FIELDS_WITH(ScreenAdapt, isOnlyScaleHight, isOnlyScaleWidth, isUpPos, isBottomPos, androidNeedMoveTopBar)
};

// The same, and further from the left edge of a tablet.
class UIIconIpadAdapt : public UIScaleAdapt {
    void MoveOnTablet() override;
};

class TitleScaleAdapt : public ScreenAdapt {
    void OnStart() override;
    bool isUpPos = false, isBottomPos = false;
    FIELDS_WITH(ScreenAdapt, isUpPos, isBottomPos)
};

// Keeps a button's distance from what it belongs to.
class UIButtonPosAdapt : public ScreenAdapt {
    void OnStart() override;
    bool isAdaptX = false;
    FIELDS_WITH(ScreenAdapt, isAdaptX)
};

// A present's cell, with another node that lies where it does.
class NewGiftCellUIAdpet : public ScreenAdapt {
    void OnStart() override;
    Ref<Node> myRect;
    FIELDS_WITH(ScreenAdapt, myRect)
};

// The button at a list's right edge.
class UILocationBtnAdapt : public ScreenAdapt {
    void OnStart() override;
};

// A page that begins below the title, however large that is.
class UIPosAdapt : public ScreenAdapt {
    void OnStart() override;
};

// The tabs of a LayoutGroup, with a tablet's gaps.
class BottomTabUIAdapt : public ScreenAdapt {
    void OnStart() override;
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
