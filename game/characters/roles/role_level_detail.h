#pragma once
#include <vector>

#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"

class BackdropBlur;
class Image;
class RoleGameItem;
class Text;

// One of a friend's levels up close, over the role panel, with arrows to its neighbours.
class RoleLevelDetail : public Component {
public:
    void Show(std::vector<Ref<RoleGameItem>> chapter, int curIndex);
    void GameBtnClick();
    void LeftBtnClick() { Slide(-1); }
    void RightBtnClick() { Slide(1); }
    void HideSecondUI();

private:
    void Slide(int step);
    void NextGameClick(int curIndex, int nextIndex);

    Ref<BackdropBlur> secondMaskBg;
    Ref<Image> secondGamePanel, secondGameImg;
    Ref<Node> secondGameBG;  // the card, which slides
    Ref<Node> secondMaskImg, secondGameBtn, secondFavorable, secondLeftBtn, secondRightBtn;
    Ref<Text> secondFavorabletText, secondGamePassLevelText, secondLockGamePassLevelText;

    std::vector<Ref<RoleGameItem>> cards;
    int index = 0;
    LevelPtr curJig;
    bool isLock = false;  // the card is sliding out

    FIELDS(secondMaskBg, secondGamePanel, secondGameImg, secondGameBG, secondMaskImg, secondGameBtn,
           secondFavorable, secondLeftBtn, secondRightBtn, secondFavorabletText, secondGamePassLevelText,
           secondLockGamePassLevelText)
    CALLS(GameBtnClick, LeftBtnClick, RightBtnClick, HideSecondUI)
};
