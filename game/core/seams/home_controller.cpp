#include "game/core/seams/home_controller.h"

#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/tracking.h"
#include "game/core/progress/level_progress.h"
#include "game/core/seams/home_map.h"
#include "game/core/seams/new_item_window.h"
#include "game/core/tools/dates.h"

void HomeController::SaveCountDownTimeWithView() {
    Preferences::SetInt("Game1PreviousRemainingTime", curcountDown_Game1);
    Preferences::SetString("Game1PreviousCountDownTime", Dates::ToText(Clock::Now()));
    Preferences::Save();
}

void HomeController::ResetCountDown1() {
    Game1DataManager::FirstSaveCollectionTotalStarNum(LevelLists::game1FreeList);
}

// ---- prices

static UnlockPopUp& Open(const Ref<UnlockPopUp>& popUp) {
    ScenePath::Instance->newNewYearMode = false;
    if (const Ref<Image> dim = popUp->node->Get<Image>()) dim->SetEnabled(true);
    popUp->node->SetActive(true);
    return *popUp;
}

// Coins grow in the garden: without one there is nothing to collect, and nothing to pay with.
static void OfferCoins(UnlockPopUp& popUp, int btnFlag) {
    const bool hasGarden = HomeGarden::Instance && HomeGarden::Instance->gardenLevel != 0;
    popUp.NoUnLockTipObj->SetActive(!hasGarden);
    popUp.GoCollectGoldCoinBtn->SetActive(hasGarden && btnFlag == 0);
    popUp.UnLockBtn->SetActive(hasGarden && btnFlag == 1);
}

void HomeController::OpenStarUnLockTip(const LockedItem& info, int fromFlag, int type) {
    Open(starUnlockTip).InitMyself({.info = &info, .fromFlag = fromFlag, .type = type});
}

void HomeController::CloseStarUnLockTip() { starUnlockTip->RealHide(); }

void HomeController::OpenCoinUnLockTip(const LockedItem& info, Ref<Component> decoratelevelUpItemCell,
                                       int btnFlag, bool isUnLock) {
    constexpr int coins = 4;
    UnlockPopUp& popUp = Open(coinUnlockTip);
    popUp.coinParent->SetActive(info.lockType == coins);
    popUp.CouponParent->SetActive(info.lockType != coins);
    if (info.lockType == coins) OfferCoins(popUp, btnFlag);
    popUp.InitMyself({.info = &info, .cell = decoratelevelUpItemCell, .isUnLock = isUnLock});
}

void HomeController::OpenCoinUnLockTip(const LockedItem& info, Ref<Component> itemCell, int btnFlag,
                                       bool isUnLock, Ref<Component> armoireUI) {
    constexpr int coins = 1, video = 2, coupons = 3;
    UnlockPopUp& popUp = Open(armoireUnlockTip);
    if (info.lockType >= coins && info.lockType <= coupons) {
        popUp.coinParent->SetActive(info.lockType == coins);
        popUp.videoBtn->SetActive(info.lockType == video);
        popUp.CouponParent->SetActive(info.lockType == coupons);
    }
    if (info.lockType == coins) {
        OfferCoins(popUp, btnFlag);
        if (popUp.GoCollectGoldCoinBtn->IsActiveSelf()) Analytics::Track("collect_coin_show");
    }
    popUp.InitMyself({.info = &info, .cell = itemCell, .armoireUI = armoireUI, .isUnLock = isUnLock});
}

void HomeController::OpenCommonUnLockTip(const std::string& itemName, UnLockItemType type) {
    UnlockPopUp& popUp = Open(commonUnlockTip);
    if (type == UnLockItemType::Appearance) popUp.InitMyself({.itemName = itemName});
}

void HomeController::OpenTanchu(const std::string& appearanceName) {
    ScenePath::Instance->newNewYearMode = false;
    if (NewItemWindow::Instance) NewItemWindow::Instance->ShowAppearance(appearanceName);
}
