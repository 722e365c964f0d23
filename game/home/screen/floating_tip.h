#pragma once
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/routine.h"
#include "engine/scene/scenes.h"

class Text;

// One line over the home screen that comes, stays a moment and goes: "not enough coins", "finish this first".
// One at a time: what comes meanwhile is dropped.
class FloatingTip : public Component {
public:
    void CreatePopTips();
    // `message` is a text, or the key of one.
    void ShowUnlockTipPopUp(const std::string& message, bool isNeedGet, bool isNeedAdd, bool isGarden);
    void ShowRoleUnlockTipPopUp(Ref<Node> tip, const std::string& message);
    void ClosePop();

    // ---- what a locked piece of furniture waits for: its room, a level, or stars
    void ShowDecorateUnlockPop(int StarCount, const std::string& gameModeNameKey, int levelIndex);
    void HideDecorateUnlockPop();
    static std::string WantsStars(int stars);

    // ---- thanks for the player's advice
    void ShowFeedBackSubmitTip();
    void HideFeedBackSubmitTip();

private:
    void Begin(const Ref<Node>& tip);
    Routine PlayShow(Ref<Node> tip);
    Routine PlayEndShow();

    Template tipTemplate;
    Ref<Node> unlockPop;
    Ref<Text> unlockPopText;
    std::vector<Sprite> bgSprites;  // in the garden, elsewhere
    Ref<Node> tipByKeyPop;          // a feature's own tip, which goes with these
    Ref<Node> decorateUnlockTip, FeedBackSubmitTip;
    float startScaleSize = 0.5f, startCompletedScaleSize = 1, startScaleTime = 1;
    float showTime = 2, endScaleSize = 0.5f, endScaleTime = 1;
    FIELDS(tipTemplate, bgSprites, tipByKeyPop, decorateUnlockTip, FeedBackSubmitTip, startScaleSize,
           startCompletedScaleSize, startScaleTime, showTime, endScaleSize, endScaleTime)
    CALLS(HideDecorateUnlockPop, ShowFeedBackSubmitTip, HideFeedBackSubmitTip)
};
