/*
 * Runs the panel that offers hints in return for a video. Show opens it and brings the refusal
 * button in late; the video's handler calls then either free the buttons again or close the panel
 * and hand out the reward. The canvas group's touchable flag doubles as the open state. Whoever
 * waits for the panel hears of its end through onGone, whichever way it closes.
 */
#include "game/level/result/gift_ui.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/video_reward.h"
#include "game/platform/adverts/reward_video_button.h"
#include "game/platform/reports/tga_event.h"

static constexpr int gift = 2;

void GiftUI::OnCreate() {
    canvasGroup = node->Get<CanvasGroup>();
    watchVideoButton->node->Get<RewardVideoButton>()->targetRewardVideoButtonHandle = this;
    HideNow();
}

void GiftUI::Block() { canvasGroup->touchable = true; }
bool GiftUI::IsOpen() const { return canvasGroup->touchable; }
void GiftUI::SetNum(int number) { countText->SetText(Format("x{}", number)); }

void GiftUI::Show() {
    TGAEvent::RewardADLocationEvent("levelend");
    Block();
    canvasGroup->alpha = 1;
    dialogue->SetScale(0.8f);
    ScaleTo(dialogue, 1, 0.32f).SetEase(Ease::OutBack);
    SetButtons(true);
    quitButton->node->SetActive(false);
    // The tag lets HideNow cancel this, so a closed panel does not get its refusal button switched
    // on a second later.
    After(1, [this] { quitButton->node->SetActive(true); }, "refuse");
}

void GiftUI::HideNow() {
    CancelAfter("refuse");
    Tweens::Kill(canvasGroup.Get());
    canvasGroup->touchable = false;
    canvasGroup->alpha = 0;
}

void GiftUI::SetButtons(bool on) {
    watchVideoButton->SetInteractable(on);
    quitButton->SetInteractable(on);
}

void GiftUI::GetBtnPush() { SetButtons(false); }

void GiftUI::QuitBtnPush() {
    SetButtons(false);
    // IsOpen turns false here and onGone follows at once, while the picture still fades for 0.3
    // seconds.
    canvasGroup->touchable = false;
    FadeTo(canvasGroup, 0, 0.3f);
    onGone.Raise();
    TGAEvent::RewardADErrorCodeEvent("gift", "505");
}

void GiftUI::RewardVideoNotAvailable() { SetButtons(true); }
void GiftUI::RewardVideoClosed(RewardType) {
    SetButtons(true);
    Log::Write("获取道具奖励失败");
}
void GiftUI::RewardVideoCompleted(RewardType kind) {
    // A video that ended with any other kind earns nothing, and the offer stays open for another
    // try.
    if (kind != RewardType::Finish) return SetButtons(true);
    HideNow();
    const auto panel = VideoReward::Give("gift", GetRewardPanel::Win, gift, 0, GetRewardPanel::Hint);
    // Without a reward panel there is no click to wait for, so the end is told straight away.
    if (!panel) return onGone.Raise();
    panel->clickCallBack = [self = Ref<GiftUI>(this)] {
        if (self) self->onGone.Raise();
    };
}
