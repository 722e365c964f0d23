#pragma once
#include <string>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "game/characters/rewards/reward_bundle.h"

class ReceivedRewardItem;

// "Look what you got": a card for each reward, under a title that names the occasion. It is filled once, in
// the frame in which it opens.
class RewardReceiveUI : public Component {
public:
    static constexpr int trip = -1;  // in place of a mission's tier

    // Themes belong to the rooms, further up. Gives one; false when the player has it already.
    static inline bool (*unlockTheme)(const std::string& name) = nullptr;

    void InitRewardItem(const std::vector<RewardItem>& rewards, int missionStar);
    // Gives the bundle's outfits and themes too. `randomIndex` is the picture of a snack or postcard that was
    // drawn, else 0.
    void InitRewardItem(RewardBundle bundle, int randomIndex);

    void StartPlay();
    void OnClickCloseBtn();
    void InvokeDestory();  // from now on it takes taps

    // ---- for a template that slides in and out instead
    void PlayTween();
    void Hide();

private:
    void OnStart() override;
    void ShowOccasion(const RewardBundle& bundle);
    bool GiveOutfit(const std::string& entry);
    bool GiveTheme(const std::string& entry);
    void ShowItem(int code, int count, float scale);
    Ref<ReceivedRewardItem> NextSlot(int count);  // none when all are filled
    void DealCards();

    Ref<Node> moveAbleDialogue;
    float standardCanvasHeight = 2560;
    Ref<CanvasGroup> canvasGroup;
    std::vector<Sprite> rewardSpritGroup;     // by ItemCode::PictureIndex
    std::vector<Ref<Node>> rewardTitleGroup;  // for missions up to tier 3, of tier 4, above
    Ref<Node> Light_rotate;
    Ref<Node> travelTitle, activityTitle, newYearTitle, slotTitle, chrismasTitle;
    std::vector<Ref<Text>> newYearBlessing;
    std::vector<Ref<ReceivedRewardItem>> rewardItemGroup;
    Ref<Node> invokeMask;
    size_t j = 0;  // the next free slot
    float startMoveTime = 0.5f, endMoveTime = 0.5f, fadeTime = 0.5f, delayTime = 0.5f, startFadeTime = 0.1f;
    bool isClosed = false;

    FIELDS(moveAbleDialogue, standardCanvasHeight, canvasGroup, rewardSpritGroup, rewardTitleGroup,
           Light_rotate, travelTitle, activityTitle, newYearTitle, newYearBlessing, slotTitle, chrismasTitle,
           rewardItemGroup, invokeMask, startMoveTime, endMoveTime, fadeTime, delayTime, startFadeTime)
    CALLS(OnClickCloseBtn, PlayTween, Hide)
};

namespace Panels {
Ref<RewardReceiveUI> ShowRewardReceivedPanel();  // the caller fills it
}
