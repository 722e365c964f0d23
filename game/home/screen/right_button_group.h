#pragma once
#include <vector>

#include "engine/scene/component.h"

class ClipPlayer;

// The buttons at the right of the rooms, which fold away. Folded, one red dot stands for all of theirs.
class RightButtonGroup : public Component {
public:
    void ShowRightGroup();  // as the player left it
    void PlayRightBtnOpenAnim();
    void PlayRightBtnCloseAnim();

private:
    void HideRightGroup() { Unfold(false); }
    void Unfold(bool open);
    void GatherDots();

    Ref<Node> rightOpenBtn, rightCloseBtn;
    Ref<ClipPlayer> rightAnim;  // holds the buttons
    std::vector<Ref<Node>> rightGroupRedDot;
    Ref<Node> rightRedDot;
    FIELDS(rightOpenBtn, rightCloseBtn, rightAnim, rightGroupRedDot, rightRedDot)
    CALLS(PlayRightBtnOpenAnim, PlayRightBtnCloseAnim)
};
