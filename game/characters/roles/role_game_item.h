#pragma once
#include <optional>

#include "engine/input/pointer.h"
#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"

class Image;
class Text;

// The card of one of a friend's levels, in the role panel.
class RoleGameItem : public Component {
public:
    int index = 0;  // its place in the row
    LevelPtr jigSawItemData;
    bool isGameUnlock = false;
    Ref<Image> gameImage;
    Ref<Text> nameText, lockText, favorableText;  // the last two tell the favour that it wants

    void LoadThumbnail(bool isUnLock, LevelPtr level, int roleID);
    void ShowWayToNext(std::optional<float> share);  // none on the last card
    void Flash();
    void OnButtonClick();

private:
    Ref<Node> lockImage, lockUI, unlockUI, flashLight;
    Ref<Image> nextBar;  // its parent is the bar's well

    FIELDS(index, gameImage, nameText, lockText, favorableText, lockImage, lockUI, unlockUI, flashLight,
           nextBar)
    CALLS(OnButtonClick)
};

// Such a card gives way under the finger, and opens when it is tapped.
class RoleGameItemClick : public Component, public TouchListener {
public:
    void OnTouchDown(const Pointer&) override;
    void OnTouchExit(const Pointer&) override;
    void OnClick(const Pointer& pointer) override;

private:
    bool pointEnter = false;
};
