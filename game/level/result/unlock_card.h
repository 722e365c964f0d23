#pragma once
#include "engine/scene/component.h"
#include "game/core/board/finish_unlock_manager.h"

class Image;
class Skeleton;
class Text;

// The card of the second result: the next thing that stars open. It is grey while stars are missing, and
// bursts into colour when this level has brought the last of them.
class UnlockCard : public Component {
public:
    static constexpr float fadeSeconds = 1.2f;
    static void FadeIn(Ref<Node> part);  // one with a canvas group

    void Prepare(const NeedUnlockItemInfo& goal, float unlockTime);  // it will show after so many seconds
    void Show();
    void ShowNothingMore();
    void Reset();

private:
    void loadThumbil();
    void loadComplete();
    void ShowMissingStars(int missing);
    void ShowFinishAnim();
    void ShowFinishRotate();
    void ShowFinishTrans();

    Ref<Image> unlockBG, unlockItem, unlockItemLight;
    Ref<Skeleton> finishAnim;
    Ref<Node> finishRotate, loading;
    Ref<Text> gardenLevel;
    Ref<Node> unlockItemName;
    Ref<Text> unlockItemNameText;
    Ref<Text> lockText;
    Ref<Node> lockStar;
    Ref<Node> unlockMax;  // when there is nothing more to open

    NeedUnlockItemInfo shown;
    bool isUnLock = false;
    bool showImageCanShow = false;  // the card is there: a picture that arrives may show

    FIELDS(unlockBG, unlockItem, unlockItemLight, finishAnim, finishRotate, loading, gardenLevel,
           unlockItemName, unlockItemNameText, lockText, lockStar, unlockMax)
};
