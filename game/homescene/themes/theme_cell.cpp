/*
 * Fills one cell of the themes' list and answers a tap on it. Init keeps the theme, and
 * SetItemState works out the rest from what AppearanceController says of its expiry and use. The
 * cell is a snapshot: OnClick goes by the isUnLock found at the last fill, but asks anew whether
 * the theme is in use.
 */
#include "game/homescene/themes/theme_cell.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/conversions.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/homescene/themes/appearance_data_mgr.h"
#include "game/homescene/unlock/thumbnail.h"
#include "game/homescene/unlock/unlock_tips.h"

using GPLocalizeMgr::GetLocalizedValue;

void UIAppearanceListCell::Init(const ItemPtr& data, MyScrollView&) {
    // The cast throws for an item that isn't an AppearanceCellData.
    itemInfo = dynamic_cast<const AppearanceCellData&>(*data).itemInfo;
    nameText->SetText(GetLocalizedValue(itemInfo->name));
    Thumbnail::Load(ThemePictureUrl(itemInfo->miniImage), showImage, loadingImage, themeFolder);
    SetItemState();
}

void UIAppearanceListCell::SetItemState() {
    AppearanceController& themes = *AppearanceController::Instance;
    const std::string expiry = themes.GetCurrentUnlock(itemInfo->name);
    const bool hasTrial = expiry != OwnedThemes::forEver && expiry != OwnedThemes::notOwned;
    // The 0 also stands for themes that are owned or not owned at all, which hides the line about
    // the trial below.
    const int daysLeft = hasTrial ? OwnedThemes::DaysLeft(expiry) : 0;
    if (hasTrial && daysLeft <= 0) {
        themes.CheckItemIsExpire();  // once it is dropped, nothing would take it out of use
        themes.DeletedExpireItem(itemInfo->name);
        themes.After(0, [&themes] { themes.CatchUp(); });  // midnight has passed over the open panel
    }
    // Asked only after an ended trial has been dropped, so that such a theme shows its price
    // again.
    isUnLock = themes.CheckItemIsUnlock(itemInfo->name);

    experienceRoot->SetActive(daysLeft > 0);
    experienceText->SetText(
        CFunc::Replaced(GetLocalizedValue("ID_room_UI_unlocktype"), "{0}", Format("\n{}", daysLeft)));
    // A free theme matches neither this line nor the next and shows no price.
    coinRoot->SetActive(!isUnLock && itemInfo->unlockType == AppearanceInfo::forCoins);
    couponRoot->SetActive(!isUnLock && itemInfo->unlockType == AppearanceInfo::forCoupons);
    coinText->SetText(std::to_string(itemInfo->needCoin));
    couponText->SetText(std::to_string(itemInfo->needCoupon));

    const bool isInUse = themes.CheckCurrentUse(itemInfo->type, itemInfo->name);
    highLightRoot->SetActive(isInUse);
    bg->SetSprite(bgSprites.at(isInUse ? 0 : 1));
}

void UIAppearanceListCell::OnClick(const Pointer&) {
    AppearanceController& themes = *AppearanceController::Instance;
    AudioManager::PlayBtnSound();
    if (!isUnLock) return UnlockTips::Instance->OpenCommonUnLockTip(itemInfo->name);
    // This comes before the lock, so tapping the theme in use does nothing rather than complain of
    // haste.
    if (themes.CheckCurrentUse(itemInfo->type, itemInfo->name)) return;
    if (themes.changeLock) return HomeController::Instance->ShowUnlockTipPopUp("ID_room_frequently");
    themes.time = AppearanceController::lockSeconds;
    themes.SetChange(itemInfo);
    // Redraws the cells, so that the highlight moves from the old theme to this one.
    themes.RefreshPanel();
}
