/*
 * Connects the themes a player owns with the scenery that shows them and the panel that offers
 * them. InitDic queues the themes in use, and Init starts that queue once, a second later. After
 * that, SetChange handles the player's choices one at a time, while CatchUp repeats the setup for
 * a changed account. The weather switch turns off the setup and the ways to open the panel.
 */
#include "game/homescene/themes/appearance_controller.h"

#include <utility>

#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/seams/game_events.h"
#include "game/core/seams/home_controller.h"
#include "game/homescene/themes/appearance_panel.h"
#include "game/homescene/themes/theme_hand.h"
#include "game/homescene/unlock/unlock_tips.h"
#include "game/platform/reports/tga_event.h"

static bool AreThemesOn() { return Board().weather_Switch != 0; }

void AppearanceController::OnCreate() {
    if (!Instance) Instance = this;
    GameEvents::AccountReplaced.Add(this, &AppearanceController::CatchUp);
}

void AppearanceController::OnFrame() {
    // The lock is decided before the time is taken off. From 0.5 with frames of 0.2 seconds, three
    // frames are locked and the fourth is free.
    changeLock = time > 0;
    if (changeLock) time -= Clock::FrameTime();
}

// ---- when the home screen opens

void AppearanceController::InitDic() {
    themeButton->SetActive(AreThemesOn());
    if (!AreThemesOn()) return;
    ReadStored();
    for (const ThemePtr& theme : InUse()) scenery->Prepare(*theme, atStart);
    CheckItemIsExpire();
    // InUse is asked again after the expiry check, so that whatever the check has changed reaches
    // the queue too.
    for (const ThemePtr& theme : InUse()) scenery->Prepare(*theme, atStart);
}

void AppearanceController::Init() {
    // The switch is tested first, so a call while themes are off doesn't use up the one start.
    if (!AreThemesOn() || std::exchange(isInit, true)) return;
    // The queue is taken when the second is over, not now. If CatchUp runs in between, it takes
    // the queue itself and this call finds it empty.
    After(1, [this] { scenery->StartChange(std::exchange(atStart, {})); });
    hand->StartTutor();
}

void AppearanceController::CatchUp() {
    InitDic();
    // Before Init the queue is left to wait, and Init's delayed start picks it up.
    if (isInit) scenery->StartChange(std::exchange(atStart, {}));
    RefreshPanel();
}

// ---- what the player does

void AppearanceController::SetChange(const ThemePtr& info) {
    if (!info) return;
    // Tested before Use, so a refused change doesn't alter which theme is in use.
    if (!isCompleted) return HomeController::Instance->ShowUnlockTipPopUp("ID_room_frequently");
    if (!Use(*info)) return;
    TGAEvent::TrackAppearanceChangeEvent("room_changestyle", info->name);
    ThemeScenery::Queue parts;
    scenery->Prepare(*info, parts);
    Change(std::move(parts));
}

Task<> AppearanceController::Change(ThemeScenery::Queue parts) {
    // Stays false until the scenery has finished, which is what makes SetChange refuse. CatchUp
    // doesn't look at it.
    isCompleted = false;
    co_await scenery->StartChange(std::move(parts));
    isCompleted = true;
}

void AppearanceController::SetCurrentUnLockItem(const ThemePtr& info) {
    // Records the theme as owned, but doesn't put it on the map.
    SetUnlockItem(info->name);
    const char* paidWith = info->unlockType == AppearanceInfo::forCoins     ? "coin"
                           : info->unlockType == AppearanceInfo::forCoupons ? "item"
                                                                            : "default";
    TGAEvent::TrackAppearanceUnlockEvent("room_reward", paidWith, info->name);
    UnlockTips::OpenTanchu(info);
    CloseAppearancePanel();
}

void AppearanceController::SetCurrentItemExperience(const ThemePtr& info) {
    if (!Lend(*info)) return;
    SetChange(info);
    RefreshPanel();
}

bool AppearanceController::Give(const std::string& name) {
    OwnedThemes awayFromHome;
    // Away from home there is no Instance, so a short-lived OwnedThemes takes the call.
    OwnedThemes& themes = Instance ? *Instance : awayFromHome;
    if (themes.CheckItemIsUnlock(name)) return false;
    themes.SetUnlockItem(name);
    return true;
}

// ---- the panel

void AppearanceController::OpenAppearance() {
    // isOpen isn't set here but in SetAppearancePanel, when the panel is handed over.
    if (!isOpen && AreThemesOn()) Panels::ShowAppearancePanel();
}

void AppearanceController::SetAppearancePanel(const Ref<UIAppearancePanel>& panel) {
    appearancePanel = panel;
    isOpen = true;
}

void AppearanceController::OpenAppearancePanel() {
    // Unlike OpenAppearance, the button is also ignored during the tutorial.
    if (isOpen || !AreThemesOn() || HomeController::isInTutorial) return;
    OpenAppearance();
    hand->StopTutor();
}

void AppearanceController::RefreshPanel() {
    if (appearancePanel) appearancePanel->RefreshUI();
}

void AppearanceController::CloseAppearancePanel() {
    if (appearancePanel) appearancePanel->ImmediateClose();
}
