#pragma once
#include "engine/draw/sprite.h"
#include "game/core/widgets/sliding_panel.h"

class Button;
class Image;
class PanelTip;
class Skeleton;
class Text;

// The lottery: a light runs round six prizes and stops on one. Free once a day, else for coins or a video.
class SlotUI : public SlidingPanel {
public:
    void OnFreeSlotClick();
    void OnCoinSlotClick();
    bool CanDraw();  // no draw is under way and there are prizes; the player is told if there are none
    void PlaySlotAnimation();
    static void DrawUnseen();  // for a video that ends when the lottery is closed

    void UnlockTipMessage(const std::string& message);
    void OnClickCloseBtn() override;
    void FadeClose() override;

private:
    void OnEnable() override;
    void OnStart() override { Init(); }
    void OnFrame() override;
    void Init();
    void SetDrawing(bool on);
    void OnAnimationComplete();
    void InvokeGetReward();

    Ref<Text> slotMoney;
    Ref<Button> coinBtn, adBtn, freeBtn;
    std::vector<Sprite> spriteGroup;      // by item code; from 10 on a snack and a postcard by chance
    std::vector<Ref<Image>> rewardGroup;  // each with a text for the count
    Ref<Skeleton> circleLight, groundLight;
    Ref<PanelTip> unlockPop;
    bool drawing = false;

    FIELDS_WITH(SlidingPanel, slotMoney, coinBtn, adBtn, freeBtn, spriteGroup, rewardGroup, circleLight,
                groundLight, unlockPop)
    CALLS_WITH(SlidingPanel, OnFreeSlotClick, OnCoinSlotClick)
};

namespace Panels {
Ref<SlotUI> ShowSlotUIPanel();
}
