/*
 * Sends the bee out while plain coins lie in the garden and turns its offer into richer coins.
 * Each frame either starts a flight, if there are coins and the wait is over, or ends one whose
 * coins are gone. A tap pauses the bee and opens the dialog. Accepting notes a debt and clears the
 * flight, and the reward follows when GardenMr calls back.
 */
#include "game/homescene/garden/bee_elements.h"

#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/owed.h"
#include "game/core/saves/prefs_key.h"
#include "game/homescene/garden/coin_produce_mgr.h"
#include "game/homescene/garden/fly_path_controller.h"
#include "game/homescene/garden/garden_dialog.h"
#include "game/homescene/garden/garden_mr.h"
#include "game/homescene/garden/garden_times.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/platform/reports/tga_event.h"

// Seconds to wait between flights, unless the preferences hold another value.
static constexpr int kDefaultInterval = 10;

static bool HasPlainCoins() { return CoinProduceMgr::instance->CheckCurrentValueState(); }

// The wait is measured from this saved time, so it goes on over a restart of the game.
static void SetTime() {
    GardenTimes::SetToNow(PrefsKey::BeeLastResetTime);
    Preferences::Save();
}

void BeeElements::OnCreate() {
    Board().beecoin_interval = Preferences::GetInt(PrefsKey::beeInterval, kDefaultInterval);
    CoinProduceMgr::CoinProduceCallBack.Add(this, &BeeElements::SetCurrentBeeState);
    CoinProduceMgr::CoinAddCallBack.Add(this, &BeeElements::SetCurrentBeeStateByCoinAdd);
}

void BeeElements::OnDestroy() {
    CoinProduceMgr::CoinProduceCallBack.Remove(this, &BeeElements::SetCurrentBeeState);
    CoinProduceMgr::CoinAddCallBack.Remove(this, &BeeElements::SetCurrentBeeStateByCoinAdd);
}

void BeeElements::InitBee() {
    node->SetActive(true);
    // Without a stored time the wait begins now; with one, the time already passed counts.
    if (!Preferences::Has(PrefsKey::BeeLastResetTime)) SetTime();
    currentState = HasPlainCoins();
    flyPathController->SetUp({"bee", flyCount, startPos, endPos, endFlyTime, flySpeed, true, SetTime});
}

void BeeElements::PutAway() {
    flyPathController->ClearAndResetState();
    if (uIGardenDialog) uIGardenDialog->node->SetActive(false);
    node->SetActive(false);
}

void BeeElements::SetCurrentBeeStateByCoinAdd(int) { currentState = HasPlainCoins(); }

// ---- its flight

void BeeElements::OnFrame() {
    if (flyPathController->IsFlying()) {
        if (!HasPlainCoins()) flyPathController->PlayEndTween();
    } else if (currentState && HasPlainCoins() &&
               GardenTimes::SecondsSince(PrefsKey::BeeLastResetTime) > Board().beecoin_interval) {
        flyPathController->StartPlayTween();
    }
}

// Coins that grew behind another tab have told nobody.
void BeeElements::PlayCurrentTweenWhenObjActive() {
    // A true left over from earlier does no harm, since OnFrame asks for plain coins again before
    // a flight.
    currentState = currentState || HasPlainCoins();
    PlayAnim();
}

void BeeElements::PlayAnim() { flyPathController->TweenPlay(); }

void BeeElements::PauseAnim() { flyPathController->TweenPause(); }

// ---- its offer

void BeeElements::OpenUIDialog() {
    if (!currentState || !Game5FingerController::isMoveEnabled) return;
    BaseElements::OpenUIDialog();
    TGAEvent::TrackGardenBeeEvent();
    // The bee stands still under the dialog, and cancelling lets it fly on.
    PauseAnim();
    // The second argument is true until BeeFirstFree is stored, which happens with the first
    // reward.
    uIGardenDialog->Offer(RewardType::Bee, !Preferences::Has(PrefsKey::BeeFirstFree));
    uIGardenDialog->completedAction = [this] { ResetScaleAndPos(); };
    uIGardenDialog->cancelAction = [this] { PlayAnim(); };
}

void BeeElements::ResetScaleAndPos() {
    // Noted before the garden's view is reset, so that a player who leaves in between still gets
    // the reward through MakeUpForIt.
    owed = Owed::Note(debt);
    uIGardenDialog->node->SetActive(false);
    flyPathController->ClearAndResetState();
    GardenMr::Instance->ResetScaleAndPos([this] { OnCompletedADRewardCallback(); });
}

void BeeElements::OnCompletedADRewardCallback() {
    // If the debt does not settle, the free offer is not used up and no coin changes.
    if (!Owed::Settle(owed)) return;
    GameDataManager::SetIntToPrefs(PrefsKey::BeeFirstFree, 1);
    CoinProduceMgr::instance->AdRewardCallBack(RewardType::Bee);
}

void BeeElements::MakeUpForIt(const Json&) {
    GameDataManager::SetIntToPrefs(PrefsKey::BeeFirstFree, 1);
    CoinProduceMgr::RewardUnseen(RewardType::Bee);
}
