/*
 * Offers the bee or the can, free or for a video, and reports how the offer ends. Offer opens it
 * by setting isNeed505Error; a granted reward and a cancel both clear that flag, after which the
 * two buttons do nothing until the next Offer. The free way and the video both end in
 * OnCompletedCallback.
 */
#include "game/homescene/garden/garden_dialog.h"

#include <utility>

#include "engine/draw/backdrop_blur.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/conversions.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/tga_event.h"

static constexpr int kBeeWindow = 1;

void UIGardenDialog::OnCreate() {
    descrption->SetText(GPLocalizeMgr::GetLocalizedValue(windowType == kBeeWindow ? "ID_Garden_bee_info"
                                                                                  : "ID_Garden_kettle_info"));
}

void UIGardenDialog::Show() {
    // A closing animation may still be running, and its end would hide the window that has just
    // been opened again.
    Tweens::Kill(root.Get());
    Tweens::Kill(background.Get());
    node->SetActive(true);
    root->SetScale(startScaleSize);
    ScaleTo(root, 1, startScaleTime).SetEase(Ease::OutBack);
    background->SetAlpha(0);
    FadeTo(background, startFadeValue, startFadeTime).SetEase(Ease::Linear);
}

void UIGardenDialog::Offer(RewardType kind, bool isFree) {
    type = kind;
    isNeedSpecial = isFree;
    image->SetActive(WantsVideo());
    RewardLocationMD(Placement());
}

void UIGardenDialog::ShowUsesLeft(int count) {
    // The number takes the place of the "#" in the translated text.
    countText->SetText(CFunc::Replaced(GPLocalizeMgr::GetLocalizedValue("ID_Garden_kettle_limit"), "#",
                                       std::to_string(count)));
}

void UIGardenDialog::RewardLocationMD(const std::string& position) {
    rewardPosition = position;
    isNeed505Error = true;
    TGAEvent::RewardADLocationEvent(position);
}

bool UIGardenDialog::WantsVideo() const { return !isNeedSpecial && Board().allAdsEnableState; }
std::string UIGardenDialog::Placement() const { return type == RewardType::Bee ? "bee" : "water"; }

void UIGardenDialog::OnClickBtnAdCallback() {
    if (!isNeed505Error) return;
    // A free offer, or one made while adverts are off, grants the reward straight away.
    if (!WantsVideo()) return OnCompletedCallback(type);
    TGAEvent::TrackRewardVideoEvent("reward_request", Placement());
    ADSStateManager::currentADSRewardType = type;
    // The flag stays set until the reward arrives, so without it the player can press again or
    // cancel.
    ADSStateManager::RequestPermissions([this] {
        ADSStateManager::ShowRewardAd(Placement(), {this, &UIGardenDialog::OnCompletedCallback}, +[] {});
    });
}

void UIGardenDialog::OnCompletedCallback(RewardType) {
    // Cleared before the action runs, so that a cancel out of that action reports no 505.
    isNeed505Error = false;
    completedAction();
    if (WantsVideo()) TGAEvent::TrackRewardVideoEvent("reward_show", Placement());
}

void UIGardenDialog::OnClickBtnCancelCallback() {
    // A second tap during the closing animation finds the flag cleared and neither cancels nor
    // reports again.
    if (!std::exchange(isNeed505Error, false)) return;
    cancelAction();
    TGAEvent::RewardADErrorCodeEvent(rewardPosition, "505");
    // Ends the opening animation, which would otherwise pull the scale against the closing one.
    Tweens::Kill(root.Get());
    FadeTo(background, 0, endScaleTime).SetEase(Ease::Linear);
    // The node is switched off only when the shrinking is over, or the closing would not be seen.
    ScaleTo(root, endScaleSize, endScaleTime).SetEase(Ease::InBack).OnComplete([this] {
        node->SetActive(false);
    });
}
