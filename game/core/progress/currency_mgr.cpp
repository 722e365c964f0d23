/*
 * Changes the player's coins and coupons and keeps the home screen's labels in step. Both totals
 * are stored through Mirrored, while stars are only read, from ScenePath. The home screen may be
 * absent: totals still change then, and only the display is skipped. CostCoin and CostCoupon check
 * the total before they touch it, so a refused payment changes nothing.
 */
#include "game/core/progress/currency_mgr.h"

#include "engine/draw/text.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/tracking.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/mirrored.h"
#include "game/core/seams/game_events.h"
#include "game/core/seams/home_controller.h"

namespace CurrencyMgr {

static std::vector<int> gardenUpgradeCosts;
static constexpr int neverEnoughStars = 10000;  // for a garden level that there isn't

static void Show(Ref<Text> label, int count) {
    if (label) label->SetText(std::to_string(count));
}

int getCoin() { return Mirrored::coins.Get(); }
// Only stores the total; whoever calls it directly has to refresh the label too.
void SaveCoin(int coinCount) { Mirrored::coins.Set(coinCount); }

static void Change(int by) {
    SaveCoin(getCoin() + by);
    // Gets the signed change, so spending 30 arrives as -30.
    GameDataManager::tempAddedCoin(by);
}

void AddCoin(int value) {
    // The flag lets one event through and is then cleared; later calls stay silent until it is set
    // again.
    if (canTrackEvent) Analytics::Track("garden_collect", Json::object());
    canTrackEvent = false;
    Change(value);
    setCoinLbl(true);
}

// Changes the total like AddCoin, but without the event and the animation.
void DirectAddCoin(int value) {
    Change(value);
    setCoinLbl(false);
}

bool CostCoin(int cost) {
    // With 50 coins a cost of 50 passes and leaves 0, while 51 is refused.
    if (getCoin() < cost) return false;
    AddCoin(-cost);
    return true;
}

bool missionCost(int mission, int cost) {
    if (!CostCoin(cost)) {
        if (HomeController::Instance)
            HomeController::Instance->ShowUnlockTipPopUp("金币不足,快去花园里收集金币。");
        return false;
    }
    // Raised after the coins are gone, so listeners already see the reduced total.
    GameEvents::MissionPaid.Raise(mission, cost);
    return true;
}

void setCoinLbl(bool doAnim) {
    if (!HomeController::Instance) return;
    Show(HomeController::Instance->coinLbl, getCoin());
    if (doAnim) HomeController::Instance->DoCollectAnim();
}

void refreshCoinLbl() { setCoinLbl(false); }

void refeshUI() {
    refreshCoinLbl();
    // Setting the count to what it is redraws the label.
    SetCoupon(getCoupon());
}

int getCoupon() { return Mirrored::coupons.Stored(); }

void SetCoupon(int couponCount) {
    Mirrored::coupons.Set(couponCount);
    if (HomeController::Instance) Show(HomeController::Instance->couponLbl, couponCount);
}

void addCoupon(int add) { SetCoupon(getCoupon() + add); }

bool CostCoupon(int cost) {
    if (getCoupon() < cost) return false;
    SetCoupon(getCoupon() - cost);
    return true;
}

// ScenePath::Instance has to exist by now, also for canUprageGardaen.
int getStar() { return ScenePath::Instance->allStarCount; }

// Until this is called the table is empty, and each level from 1 up asks for neverEnoughStars.
void LoadUpgradCostsInfo(std::vector<int> starsByLevel) { gardenUpgradeCosts = std::move(starsByLevel); }

// Level 1 is entry 0: with costs {5, 12}, level 2 needs 12, level 3 needs 10000 and level 0 needs
// none.
int getLevelUpNeedStar(int level) {
    if (level < 1) return 0;
    const auto index = static_cast<size_t>(level - 1);
    return index < gardenUpgradeCosts.size() ? gardenUpgradeCosts[index] : neverEnoughStars;
}

bool canUprageGardaen(int level) {
    // The size test keeps a level beyond the table shut even for a player with 10000 stars.
    return level <= static_cast<int>(gardenUpgradeCosts.size()) && getStar() >= getLevelUpNeedStar(level);
}

}  // namespace CurrencyMgr
