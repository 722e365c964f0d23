#pragma once
#include "game/homescene/unlock/slide_in_tip.h"

class Image;
class Text;
struct unlockItemInfo;

// Tells how many stars a room or a style of furniture still wants, and leads to the next level.
class StarUnLockTip : public SlideInTip {
public:
    static constexpr int forStyle = 0, forRoom = 1;

    void InitMyself(const unlockItemInfo& info, int fromFlag);
    void CloseMySelf() { PlayHide(); }

private:
    Ref<Image> showImg;
    Ref<Text> titleText, tipText;
    Ref<Node> loading;
    FIELDS_WITH(SlideInTip, showImg, titleText, tipText, loading)
    CALLS_WITH(SlideInTip, CloseMySelf)
};
