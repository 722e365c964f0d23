#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Image;

// Small helps for scenes laid out for a phone: each changes its element once, mostly where the screen has a
// tablet's shape. The canvas is equally wide on every phone, so nothing shrinks on a long one.

class ScreenAdapt : public Component {
protected:
    bool TakeTurn();  // true once

    bool hasAdapt = false;  // set in the scene: the element stays as it is
    FIELDS(hasAdapt)
};

class UIScaleAdapt : public ScreenAdapt {
protected:
    void OnCreate() override;
    virtual void MoveOnTablet() {}

    bool isUpPos = false, isBottomPos = false;  // hangs half its height below its place, or stands on it
    bool androidNeedMoveTopBar = false;         // leaves room for the level's top bar
    FIELDS_WITH(ScreenAdapt, isUpPos, isBottomPos, androidNeedMoveTopBar)
};

// The same, and further from the left edge of a tablet.
class UIIconIpadAdapt : public UIScaleAdapt {
    void MoveOnTablet() override;
};

// The tabs of a LayoutGroup, with a tablet's gaps.
class BottomTabUIAdapt : public ScreenAdapt {
    void OnStart() override;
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
