/*
 * Runs a bubble that drops in, counts down and trades a video for hints. Appear brings it down and
 * starts the clock, OnFrame spends it, and Disappear or a video result ends in Leave, which passes
 * the next bubble's worth on through ScenePath. A click stops the clock and hides the bubble but
 * keeps it alive, since it is the handler that the video button calls back.
 */
#include "game/level/top_bar/dynamic_prop.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/core/board/scene_path.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/video_reward.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/platform/adverts/reward_video_button.h"
#include "game/platform/reports/tga_event.h"

static constexpr Vec2 above{0, 1500}, inPlace{0, 750};
static constexpr Colour green{112 / 255.f, 183 / 255.f, 55 / 255.f, 1},
    yellow{251 / 255.f, 193 / 255.f, 38 / 255.f, 1}, red{255 / 255.f, 67 / 255.f, 47 / 255.f, 1};

void DynamicProp::OnStart() {
    selfCanvasGroup = node->Get<CanvasGroup>();
    node->Get<RewardVideoButton>()->targetRewardVideoButtonHandle = this;
    lifeTimer = lifeTime;
    worth = ScenePath::Instance->dynamicPropWorth;
    worthNumText->SetText(Format("X{}", worth));
    StartRoutine(Appear());
    TGAEvent::RewardADLocationEvent("levelpao");
}

Routine DynamicProp::Appear() {
    // No clicks while it moves; the wait below matches the half second of the move.
    selfCanvasGroup->interactable = false;
    node->SetAnchoredPosition(above);
    MoveAnchored(node, inPlace, 0.5f).SetEase(Ease::OutBack);
    co_await Seconds(0.5f);
    selfCanvasGroup->interactable = true;
    StartCountDown();
}

static Colour ColourOf(float left) {
    // With 0.835 left the colour is halfway from green to yellow, with 0.5 left just past halfway
    // from yellow to red; under 0.33 it stays red.
    if (left >= 0.67f) return Lerp(green, yellow, (1 - left) / 0.33f);
    if (left >= 0.33f) return Lerp(yellow, red, (0.67f - left) / 0.33f);
    return red;
}

void DynamicProp::OnFrame() {
    if (!countDownEnable || !countDownState) return;
    lifeTimer -= Clock::FrameTime();
    const float left = std::max(lifeTimer / lifeTime, 0.f);
    countDownFillImage->SetFill(left);
    countDownFillImage->SetColour(ColourOf(left));
    if (lifeTimer > 0) return;
    // Stops the clock, so Disappear starts only once.
    countDownState = false;
    StartRoutine(Disappear());
}

Routine DynamicProp::Disappear() {
    selfCanvasGroup->interactable = false;
    MoveAnchored(node, above, 0.5f).SetEase(Ease::InBack);
    co_await Seconds(0.5f);
    Leave(2);
}

// It waits unseen for the video's end.
void DynamicProp::OnDynamicPropClick() {
    // Nothing has changed yet if the video must wait, so the bubble goes on counting down.
    if (node->Get<RewardVideoButton>()->MustWait()) return;
    node->Get<Button>()->SetInteractable(false);
    selfCanvasGroup->alpha = 0;
    selfCanvasGroup->touchable = false;
    _isClickRewardVideoButton = true;
    countDownEnable = false;
}

void DynamicProp::RewardVideoCompleted(RewardType kind) {
    if (kind != RewardType::DynamicReward) return;
    VideoReward::Give("dynamic", GetRewardPanel::Dynamic, worth, 0, GetRewardPanel::Hint);
    // The top bar can close its own open offer now that hints came this way.
    if (const auto bar = CommonTopBar::Instance; bar && bar->onGettingPropsDynamicsCallBack)
        bar->onGettingPropsDynamicsCallBack();
    Leave(1);
}

void DynamicProp::RewardVideoClosed(RewardType kind) {
    if (kind == RewardType::DynamicReward) Leave(2);
}

void DynamicProp::Leave(int nextWorth) {
    ScenePath::Instance->dynamicPropWorth = nextWorth;
    ScenePath::Instance->dynamicPropWaitTimerEnable = true;
    node->Destroy();
}

void DynamicProp::OnDestroy() {
    // Also sent when the bubble is destroyed with its level before a click.
    if (!_isClickRewardVideoButton) TGAEvent::RewardADErrorCodeEvent("levelpao", "505");
}
