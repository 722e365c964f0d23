/*
 * Offers a watering and carries it out. A tap leads through the checks to the dialog; a yes notes
 * a debt, zooms back, flies the can to its starting point, lets it pour and at last brings the
 * coins. isPlay bars a second start all that while. The use is counted when the debt is settled at
 * the end, and MakeUpForIt does the counting and rewarding without the show.
 */
#include "game/homescene/garden/kettle_elements.h"

#include <algorithm>

#include "engine/files/preferences.h"
#include "engine/motion/tween.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/guide/guide.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/owed.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/home_controller.h"
#include "game/homescene/garden/coin_guide.h"
#include "game/homescene/garden/coin_produce_mgr.h"
#include "game/homescene/garden/garden_dialog.h"
#include "game/homescene/garden/garden_mr.h"
#include "game/homescene/garden/garden_times.h"
#include "game/homescene/garden/garden_tip_dialog.h"
#include "game/homescene/garden/kettle_anim_controller.h"
#include "game/platform/reports/tga_event.h"

namespace {

constexpr int kDefaultUsesADay = 3;
constexpr int kWithCoinGuide = 2;  // the board's GardenTutor
constexpr float kMaskSeconds = 3.5f;
constexpr float kGuidedMaskSeconds = 20;  // longer than any watering: the guide must find the garden in view

// The key's presence alone tells, not its value. CountUse writes it, so whatever depends on the
// first use must be asked before that.
bool IsFirstUse() { return !Preferences::Has(PrefsKey::KettleFirstFree); }
int UsesLeft() { return Preferences::GetInt(PrefsKey::KettleTodayCount, Board().water_limit); }

void CountUse() {
    // The first use leaves today's count as it is. Later ones take it from 3 to 2, 1 and 0, and it
    // stops there.
    if (IsFirstUse())
        GameDataManager::SetIntToPrefs(PrefsKey::KettleFirstFree, 1);
    else
        GameDataManager::SetIntToPrefs(PrefsKey::KettleTodayCount, std::max(UsesLeft() - 1, 0));
}

}  // namespace

void KettleElements::InitKettleElements() {
    // UsesLeft and the daily reset both take their number from water_limit, so it has to be set
    // before the first offer.
    Board().water_limit = Preferences::GetInt(PrefsKey::waterLimit, kDefaultUsesADay);
    node->SetActive(true);
    node->SetAnchoredPosition(startPos);
    ShowResting(true);
}

void KettleElements::PutAway() {
    // Stops a flight or round wherever it is, and clearing isPlay lets the can be offered again.
    Tweens::Kill(node);
    kettleAnimController->DoIdle();
    isPlay = false;
    if (uIGardenDialog) uIGardenDialog->node->SetActive(false);
    ShowResting(false);
    node->SetActive(false);
}

void KettleElements::ShowResting(bool resting) {
    shadow->SetActive(resting);
    tipsObj->SetActive(resting);
}

// ---- its offer

void KettleElements::OnClickKettleCallback() {
    if (isPlay || Board().CoinTutor) return;  // the coins' guide keeps the lead
    HomeController::Instance->HideWaterCanTip();
    OpenUIDialog();
}

void KettleElements::OpenUIDialog() {
    // isPlay is tested here as well because this method can be called without a tap on the can.
    if (isPlay || HomeController::isInTutorial) return;
    MakeWindows();
    TGAEvent::TrackGardenKettleEvent();
    // Asked before the daily check, since that one may start a new day's count.
    if (CoinProduceMgr::instance->CheckCurrentValueStateForKettle())
        return uIGardenTipDialog->PlayTween("ID_Garden_kettle_warning");
    if (!CheckCurrentState()) return uIGardenTipDialog->PlayTween("ID_Garden_kettle_limit2");

    uIGardenTipDialog->node->SetActive(false);
    BaseElements::OpenUIDialog();
    uIGardenDialog->ShowUsesLeft(UsesLeft());
    uIGardenDialog->Offer(RewardType::WaterCan, IsFirstUse());
    uIGardenDialog->completedAction = [this] { ResetScaleAndPos(); };
    uIGardenDialog->cancelAction = [this] { cancelAction(); };
}

bool KettleElements::CheckCurrentState() {
    // The key is looked for first because DaysSince would fill in a missing moment with the
    // present and answer 0, and the reset below would be skipped.
    if (Preferences::Has(PrefsKey::KettleLastResetTime) &&
        GardenTimes::DaysSince(PrefsKey::KettleLastResetTime) == 0)
        return UsesLeft() > 0;
    // On a new day the question itself starts the new count: the moment and the full number of
    // uses are stored together.
    GardenTimes::SetToNow(PrefsKey::KettleLastResetTime);
    GameDataManager::SetIntToPrefs(PrefsKey::KettleTodayCount, Board().water_limit);
    return true;
}

static bool IsCoinGuideDue() {
    return Board().GardenTutor == kWithCoinGuide && CoinGuide::HasSomethingToBuy();
}

// What has waited for the first look at the can goes on.
void KettleElements::cancelAction() {
    // Watering calls this too, before the use is counted, so it still passes here the first time.
    // A refused first offer doesn't count as a use, and the next one comes through again.
    if (!IsFirstUse()) return;
    // Where the coins' guide follows, the first friend comes after it.
    const bool isFriendWaiting = !Preferences::Has(PrefsKey::FirstRoleShow);
    if (isFriendWaiting && !IsCoinGuideDue()) HomeController::Instance->CheckRoleUnlock();
    GardenMr::Instance->SetTravelingbackpackState();
}

// ---- watering

void KettleElements::ResetScaleAndPos() {
    // Noted before anything moves, so the reward stays owed if the round never gets to its end.
    owed = Owed::Note(debt);
    isPlay = true;
    // Decided now and remembered, since IsFirstUse no longer holds once the use has been counted.
    isGuided = IsFirstUse() && IsCoinGuideDue();
    if (isGuided) Guide::Begin(nullptr, Guide::finger | Guide::bedstand);
    cancelAction();
    uIGardenDialog->node->SetActive(false);
    // The can sets off only when the zoom is over and its callbacks have had their wait.
    GardenMr::Instance->ResetScaleAndPos([this] { PlayTween(); });
}

void KettleElements::PlayTween() {
    GardenMr::Instance->ControlTouchMask(isGuided ? kGuidedMaskSeconds : kMaskSeconds);
    ShowResting(false);
    MoveAnchored(node, endPos, flyTime).OnComplete([this] { PlayAnim(); });
}

void KettleElements::PlayAnim() {
    // Has to come before DoSlope: it also clears the mark that the last round left, without which
    // the can would pour on the spot and never move on.
    kettleAnimController->InitInfo(vectors, [this] { OnCompletedADRewardCallback(); });
    AudioManager::PlayUserWaterCanSound();
    kettleAnimController->DoSlope();
}

void KettleElements::OnCompletedADRewardCallback() {
    isPlay = false;
    // The use and the coins go together, and both depend on the debt being settled here. The can
    // comes to rest either way.
    if (Owed::Settle(owed)) {
        CountUse();
        CoinProduceMgr::instance->AdRewardCallBack(RewardType::WaterCan);
    }
    ShowResting(true);
    // Cleared as it is read, so the guide follows this watering and not the next.
    if (std::exchange(isGuided, false)) coinGuide->Begin();
}

void KettleElements::MakeUpForIt(const Json&) {
    // If it was the free first watering that broke off, this uses it up, and today's count stays
    // whole.
    CountUse();
    CoinProduceMgr::RewardUnseen(RewardType::WaterCan);
}
