/*
 * Runs the garden's page: the sign with its progress bar, the upgrades, the zoom back and the
 * touch mask. gardenLevel is a copy that ShowLevel renews, so ShowLevel comes first wherever the
 * level may have changed. InitGarden can run at each opening, while created lets flowers, bee and
 * can be set up once for an account. An upgrade stores the new level and then either opens the
 * garden or lets it grow. The zoom back is spread over frames by OnFrame and finished by
 * EndZoomBack.
 */
#include "game/homescene/garden/garden_mr.h"

#include <algorithm>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/particles.h"
#include "engine/ui/button.h"
#include "game/characters/travel/ui_traveling_backpack.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/game_events.h"
#include "game/core/seams/home_controller.h"
#include "game/homescene/garden/bee_elements.h"
#include "game/homescene/garden/coin_produce_mgr.h"
#include "game/homescene/garden/flower_beds.h"
#include "game/homescene/garden/garden_keys.h"
#include "game/homescene/garden/garden_upgrade_failed_tip.h"
#include "game/homescene/garden/kettle_elements.h"
#include "game/homescene/garden/sign_board.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/platform/reports/tga_event.h"

static constexpr float kBarEmptiesSeconds = 1.5f;

void GardenMr::OnCreate() {
    // While Instance is set, a further garden neither takes its place nor listens for a replaced
    // account.
    if (Instance) return;
    Instance = this;
    GameEvents::AccountReplaced.Add(this, &GardenMr::OnAccountReplaced);
}

void GardenMr::OnStart() { Game5FingerController::instance->YmoveMaxLimit = Game5FingerController::wholeMap; }

void GardenMr::OnDestroy() { GameEvents::AccountReplaced.Remove(this, &GardenMr::OnAccountReplaced); }

// Not a mere getter: it also renews the member that the other methods read.
int GardenMr::GetCurGardenLevel() { return gardenLevel = GameDataManager::getGardenLevel(); }

void GardenMr::InitGarden() {
    ShowLevel();
    if (gardenLevel > 0) SetUpOnce();
    // The share has to be worked out before setProgressImg draws it.
    GardenLevelProssInit();
    setProgressImg();
    SetTravelingbackpackState();
}

void GardenMr::SetUpOnce() {
    failedTip->node->SetActive(false);
    // From the second opening on, only the tip is hidden. OnAccountReplaced clears the flag, and
    // then the set-up runs again.
    if (std::exchange(created, true)) return;
    beeElements->InitBee();
    kettle->InitKettleElements();
    // Touches are held off for as long as the flowers take to grow.
    ControlTouchMask(FlowerBeds::GrowingSeconds());
    flowers->CreateFlowers(gardenLevel);
}

// What stands there is the former player's. A hidden garden waits for its page.
void GardenMr::OnAccountReplaced() {
    if (std::exchange(created, false)) {
        flowers->Clear();
        beeElements->PutAway();
        kettle->PutAway();
    }
    // With created false again, InitGarden builds everything afresh, provided the new account's
    // level is above 0.
    After(0, [this] {
        if (!node->IsActive()) return;
        CoinProduceMgr::instance->Init();
        InitGarden();
    });
}

void GardenMr::SetTravelingbackpackState() {
    if (!travelingBackpack) return;
    const bool isThere =
        UITravelingBackpack::CheckTravelingbackpackState() && gardenLevel > 0 && Board().allAdsEnableState;
    travelingBackpack->node->SetActive(isThere);
    if (isThere) travelingBackpack->Init();
}

// ---- the next level

void GardenMr::OnUpgradeGardenClick() {
    const int next = gardenLevel + 1;
    if (!CurrencyMgr::canUprageGardaen(next)) {
        gardenUpingFlag = true;
        if (HomeController::isInTutorial) return;
        failedTip->Open();
        failedTip->InitMySelf(CurrencyMgr::getLevelUpNeedStar(next));
        return;
    }
    // Stored before anything else, because both branches below read the level back through
    // ShowLevel.
    GameDataManager::setGardenLevel(next);
    leftParticle->Play();
    rightParticle->Play();
    // Going from 0 to 1 builds the garden; a later step makes what stands there grow.
    next == 1 ? OpenGarden() : LevelUpGarden();
    TGAEvent::TrackUserUpdateProperty("garden_level", next);
    CoinProduceMgr::instance->LevelUp(next);
    TGAEvent::TrackGardenLevelUpEvent();
}

void GardenMr::OpenGarden() {
    CoinProduceMgr::instance->Init();
    GameDataManager::SetIntToPrefs(GardenKey::justOpened, 1);
    // The caller has stored level 1 already, so InitGarden now gets past its test for a level
    // above 0 and sets the garden up.
    InitGarden();
    HomeController::Instance->HideGardenTutor();
    HomeController::Instance->coinImg->SetActive(true);
}

void GardenMr::LevelUpGarden() {
    failedTip->node->SetActive(false);
    // Has to come before Grow, which would otherwise be given the old level.
    ShowLevel();
    flowers->Grow(gardenLevel);
    ControlTouchMask(FlowerBeds::GrowingSeconds());
    GardenLevelProssInit();
    ShowSign(false);
    Tweens::Kill(gardenProssImg.Get());
    // The bar first runs empty from where it stood. Only then does setProgressImg show the new
    // share, worked out above, and bring back the upgrade sign if the stars are enough for yet
    // another level.
    FillTo(gardenProssImg, 0, kBarEmptiesSeconds).OnComplete([this] { setProgressImg(); });
}

// ---- the sign

void GardenMr::ShowLevel() { gardenLevelText->SetText(Format("Level {}", GetCurGardenLevel())); }

void GardenMr::GardenLevelProssInit() {
    const int from = CurrencyMgr::getLevelUpNeedStar(gardenLevel);
    // The share counts from this level's threshold, not from zero. With thresholds 10 and 25 and
    // 16 stars it is 6 / 15 = 0.4. At least 1 is kept as the divisor, so equal thresholds don't
    // divide by zero.
    const int way = std::max(1, CurrencyMgr::getLevelUpNeedStar(gardenLevel + 1) - from);
    progress =
        std::clamp(static_cast<float>(CurrencyMgr::getStar() - from) / static_cast<float>(way), 0.f, 1.f);
}

void GardenMr::setProgressImg() {
    // A bar that is still emptying would go on overwriting the value set here.
    Tweens::Kill(gardenProssImg.Get());
    gardenProssImg->SetFill(progress);
    SetHuapaiState();
}

// Nothing of it shows before the garden can be opened.
void GardenMr::SetHuapaiState() {
    huapaiBtn->node->SetActive(gardenLevel > 0 || CurrencyMgr::canUprageGardaen(1));
    ShowSign(CurrencyMgr::canUprageGardaen(gardenLevel + 1));
}

void GardenMr::ShowSign(bool canUpgrade) {
    huapaiSign->SetActive(canUpgrade);
    huapaiObj->SetActive(!canUpgrade);
    huapaiProssObj->SetActive(!canUpgrade);
    SetLevelTextAnimState(canUpgrade);
}

void GardenMr::SetLevelTextAnimState(bool isPlay) {
    const Ref<Node> label = gardenLevelText->node;
    // Stopped in both cases, so repeated calls don't pile up motions on the label. When it isn't
    // to play, the label goes back to its plain size.
    tween.Kill();
    if (!isPlay) return label->SetScale(1);
    huapaiSignAnimController->PlayAnim();
    // With the default values the height goes from 1 to 0.9 in 0.18 seconds, then swings between
    // 0.9 and 1.1, half a second each way, until killed. Both motions are kept in the same member,
    // so Kill reaches whichever is running.
    tween = ScaleTo(label, {1, scaleY}, scaleTime).SetEase(Ease::Linear).OnComplete([this, label] {
        tween = ScaleTo(label, {1, scaleYY}, scaleTimeTime).SetEase(Ease::Linear).SetLoops(-1, Loop::Yoyo);
    });
}

// ---- back to the garden

void GardenMr::ResetScaleAndPos(std::function<void()> callback) {
    // A request during a zoom joins the waiting ones instead of replacing them. The zoom itself is
    // done by OnFrame, and the controls stay off until EndZoomBack.
    if (callback) zoomBackActions.push_back(std::move(callback));
    canScale = true;
    SetControls(false);
}

void GardenMr::SetControls(bool on) {
    for (const Ref<Button>& button : {beeBtn, shuihuBtn, huapaiBtn}) button->SetInteractable(on);
    Game5FingerController::instance->SetEnabled(on);
}

void GardenMr::OnFrame() {
    if (!canScale) return;
    Game5FingerController& map = *Game5FingerController::instance;
    const auto isZoomed = [&map] { return map.targetPivot->Scale().x > 1; };
    timeGo += Clock::FrameTime();
    map.scaleExcute();
    // The map takes a second step in the same frame while its scale is still above 1; otherwise
    // the zoom is over.
    if (isZoomed())
        map.scaleExcute();
    else
        EndZoomBack();
}

void GardenMr::EndZoomBack() {
    canScale = false;
    SetControls(true);
    // The callbacks wait as long again as the zoom took: after a zoom of 0.8 seconds they run 0.8
    // seconds later. The list and the time are emptied here, so the next zoom starts from nothing.
    const float seconds = std::exchange(timeGo, 0);
    for (std::function<void()>& action : std::exchange(zoomBackActions, {}))
        After(seconds, std::move(action));
    const Game5FingerController& map = *Game5FingerController::instance;
    map.targetPivot->SetAnchoredPosition({0, map.yMaxClamp});
}

void GardenMr::ControlTouchMask(float delayTime) {
    touchMaskObj->SetActive(true);
    // Without this, the timer of an earlier call would lift the mask too soon. It also means that
    // a later, shorter call cuts a longer one short.
    CancelAfter("mask");
    const auto lift = [this] {
        touchMaskObj->SetActive(false);
        gardenUpingFlag = true;
    };
    After(delayTime, lift, "mask");
}

// ---- the bee

void GardenMr::PlayBeeTween() { beeElements->PlayCurrentTweenWhenObjActive(); }
void GardenMr::PauseBeeTween() { beeElements->PauseCurrentTweenWhenObjHide(); }
