/*
 * Offers a theme for its price or on trial. Init picks the buttons by comparing the price with
 * what the player has, and their callbacks pay, lead to the garden, explain coupons or start a
 * trial. The theme on offer is aInfo: it is cleared once the theme is bought or lent, and the
 * callbacks that need it check it first. AppearanceController does the unlocking and lending.
 */
#include "game/homescene/themes/theme_unlock_tip.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/tracking.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/conversions.h"
#include "game/homescene/garden/garden_mr.h"
#include "game/homescene/rooms/decorate_level_up.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/homescene/unlock/coin_offer.h"
#include "game/homescene/unlock/thumbnail.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/tga_event.h"

using GPLocalizeMgr::GetLocalizedValue;

static constexpr const char* placement = "room";

static bool IsForCoupons(const AppearanceInfo& theme) {
    return theme.unlockType == AppearanceInfo::forCoupons;
}
static bool HasGarden() { return GameDataManager::getGardenLevel() > 0; }

// With adverts off no video was on offer, so there is nothing to report.
static void ReportUnusedVideo(const char* code) {
    if (Board().allAdsEnableState) TGAEvent::RewardADErrorCodeEvent(placement, code);
}

void UICommonUnLockTip::Init(const ThemePtr& info) {
    if (!info) return;
    aInfo = info;
    nameText->SetText(GetLocalizedValue(info->name));
    // A free theme has neither a price nor a trial to show.
    if (info->unlockType != AppearanceInfo::free) {
        SetCurrentBtnState();
        OfferTrial();
    }
    Thumbnail::Load(ThemePictureUrl(info->name), shouImg, loadingImg, themeFolder);
}

void UICommonUnLockTip::SetCurrentBtnState() {
    const bool forCoupons = IsForCoupons(*aInfo);
    const int price = forCoupons ? aInfo->needCoupon : aInfo->needCoin;
    // At a price of 500 with 320 coins 180 are missing, and the tip names those; at 0 or below it
    // names the full price.
    const int missing = price - (forCoupons ? CurrencyMgr::getCoupon() : CurrencyMgr::getCoin());
    costText->SetText(missing > 0 ? PriceWords::Missing(missing) : PriceWords::Cost(price));
    lockBtnRoot->SetActive(missing > 0 && forCoupons);
    goSelectBtnRoot->SetActive(missing > 0 && !forCoupons && HasGarden());
    // Reads the two states just set, so it has to follow them. One of the three buttons shows at a
    // time. A player short of coins but without a garden gets this one too, and Pay then explains.
    unlockBtnRoot->SetActive(!lockBtnRoot->IsActiveSelf() && !goSelectBtnRoot->IsActiveSelf());
    coinRoot->SetActive(!forCoupons);
    couponRoot->SetActive(forCoupons);
}

void UICommonUnLockTip::OfferTrial() {
    const char* words = Board().allAdsEnableState ? "ID_room_UI_time" : "ID_room_UI_freeTime";
    experienceText->SetText(
        CFunc::Replaced(GetLocalizedValue(words), "{0}", Format("{}", aInfo->tempporaryTime)));
    // A theme with no trial days has no video button.
    videoBtnRoot->SetActive(aInfo->tempporaryTime > 0);
    videoImg->SetActive(Board().allAdsEnableState);
    if (Board().allAdsEnableState) TGAEvent::RewardADLocationEvent(placement);
}

void UICommonUnLockTip::SetHideState() {
    // Further taps on buying or on the video find no theme and do nothing.
    aInfo = nullptr;
    RealHide();
}

// ---- buying

bool UICommonUnLockTip::Pay() const {
    if (IsForCoupons(*aInfo)) return CurrencyMgr::CostCoupon(aInfo->needCoupon);
    if (CurrencyMgr::CostCoin(aInfo->needCoin)) return true;
    // With a garden the tip offers the way there instead, so the hint is for players without one.
    if (!HasGarden()) HomeController::Instance->ShowUnlockTipPopUp("ID_room_gold");
    return false;
}

void UICommonUnLockTip::OnClickBtnUnLockCallback() {
    // The theme is checked before Pay, which reads its price.
    if (!aInfo || !Pay()) return;
    // Must come before SetHideState, which clears aInfo.
    AppearanceController::Instance->SetCurrentUnLockItem(aInfo);
    SetHideState();
    ReportUnusedVideo("602");
}

void UICommonUnLockTip::OnClickBtnGoSelectCallback() {
    Analytics::Track("collect_coin_click");
    PlayHide();
    AppearanceController::Instance->CloseAppearancePanel();
    DecorateLevelUp::OnScreen().Hide();  // it would lie over the garden
    GardenMr::Instance->ResetScaleAndPos();
}

void UICommonUnLockTip::OnClickBtnLockCallback() {
    // This button shows only when coupons are missing, so the tap just gets an explanation.
    if (aInfo && IsForCoupons(*aInfo)) HomeController::Instance->ShowUnlockTipPopUp("ID_room_duihuanquan");
}

void UICommonUnLockTip::OnClickBtnCloseCallback() {
    PlayHide();
    ReportUnusedVideo("505");
}

// ---- a trial

void UICommonUnLockTip::OnClickBtnVideoCallback() {
    if (!aInfo) return;
    // With adverts off the trial is given at once, without a video.
    if (!Board().allAdsEnableState) {
        AppearanceController::Instance->SetCurrentItemExperience(aInfo);
        return SetHideState();
    }
    // Set before the advert is asked for, because the callback gives the trial only if this kind
    // comes back.
    ADSStateManager::currentADSRewardType = RewardType::Appearance;
    // The video is for this theme, also if the tip is closed while it loads.
    const RewardHandle watched(
        this, [this, theme = aInfo](RewardType kind) { OnWatchVideoCompletedCallback(theme, kind); });
    // The advert is shown from the permission callback, which holds its own copy of the handle, as
    // this method has returned by then.
    ADSStateManager::RequestPermissions(
        [watched] { ADSStateManager::ShowRewardAd(placement, watched, +[] {}); });
}

void UICommonUnLockTip::OnWatchVideoCompletedCallback(const ThemePtr& theme, RewardType rewardType) {
    if (rewardType == RewardType::Appearance) {
        // Uses the theme handed over with the video, since aInfo may be none or another one by
        // now.
        AppearanceController::Instance->SetCurrentItemExperience(theme);
        TGAEvent::TrackRewardVideoEvent("reward_show", placement);
        TGAEvent::TrackAppearanceUnlockEvent("room_reward", "ads", theme->name);
    }
    HomeController::Instance->ClosePop();
    // The tip closes for other kinds of reward as well, just without a trial.
    SetHideState();
}
