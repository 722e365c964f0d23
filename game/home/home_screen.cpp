/*
 * Sets up the home screen each time it opens and passes outside calls on to its parts. OnStart
 * prepares things in a fixed order: lists first, then saved positions, then the page to show,
 * whose first build comes back through OnListBuilt. That handler runs the compliance check for
 * modes 1 and 9, begins a new day if one is due, and lets the guides start. Shared state sits in
 * ScenePath, while the pages themselves are left to HomeTabs.
 */
#include "game/home/home_screen.h"

#include <utility>

#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/audio_manager.h"
#include "game/core/currency_mgr.h"
#include "game/core/finish_unlock_manager.h"
#include "game/core/game_data_manager.h"
#include "game/core/new_item_window.h"
#include "game/core/scene_path.h"
#include "game/home/floating_tip.h"
#include "game/home/gallery_list.h"
#include "game/home/home_guides.h"
#include "game/home/home_tabs.h"
#include "game/home/home_title_area.h"
#include "game/home/level_positions.h"
#include "game/home/new_pictures.h"
#include "game/level/home_ui_state.h"
#include "game/level/my_data_source_mgr.h"
#include "game/level/panels.h"
#include "game/platform/ads_state_manager.h"
#include "game/platform/attribution.h"
#include "game/platform/compliance_gate.h"
#include "game/platform/tga_event.h"
#include "game/startup/login_controller.h"

static ScenePath& Board() { return *ScenePath::Instance; }

void HomeScreen::OnCreate() {
    HomeController::OnCreate();
    GameDataManager::currentGameMode = GameDataManager::GameMode::Normal;
    Log::Write("结束load，进入主场景！");
    Log::Write("发起初始化数仓等SDK");
    Device::Call("activity", "initSdk");
}

void HomeScreen::OnStart() {
    // Has to come before LoadLocalLevel, which caps the saved positions by the lengths of these
    // lists.
    ReadCatalogue();
    ADSStateManager::HideBanner();
    AudioManager::PlayMenuBgm();
    Board().ResetSeekPropNumCounterPerTemplate();
    Board().isSpecialLevel = false;
    LevelPositions::LoadLocalLevel();
    NewPictures::LoadCountDownWithView();

    HomeUI::SetDefaultGameIndex();
    // Added before ShowCurrentView, since opening a page may build its list and raise the event at
    // once.
    tabs->onListBuilt.Add(this, &HomeScreen::OnListBuilt);
    ShowCurrentView();
    titleArea->ShowStars();
    CurrencyMgr::refeshUI();
    After(0.4f, [this] { CheckIfCanUnlockItem(); });
    Board().DirectShowNextLevel = false;

    // The key stays in the preferences, so the starting value 0 is sent on the first visit and not
    // again on later ones.
    if (!Preferences::Has("GardenRecord")) {
        Preferences::SetInt("GardenRecord", 1);
        TGAEvent::TrackUserUpdateProperty("garden_level", 0);
    }
    if (LoginController::Instance)
        LoginController::Instance->avatarDownloaded.Add(this, &HomeScreen::SetIconImage);
    SetIconImage();
    FinishUnlockManager::SequenceUnlockList();
}

// The lists are read once a run. From then on the account may be saved, and a known player logs in.
void HomeScreen::ReadCatalogue() {
    MyDataSourceMgr::StartUp();
    MyDataSourceMgr::needInitGarden = true;
    const Ref<LoginController> login = LoginController::Instance;
    // OnStart comes here at each return to the home screen; clearing isNeedWait in the same step
    // keeps AutoLogin from running again each time.
    if (login && std::exchange(login->isNeedWait, false)) login->AutoLogin();
}

void HomeScreen::OnListBuilt(int gameIndex) {
    constexpr int findItems = 1, clues = 9;
    if (gameIndex == findItems) {
        ComplianceGate::CheckAgain(Attribution::FindList);
        // The exchange clears the mark, so the daily values are reset once, and only when the find
        // list is the one built.
        if (std::exchange(Board().isNewDay, false)) BeginDay();
    } else if (gameIndex == clues) {
        ComplianceGate::CheckAgain(Attribution::ClueList);
    }
    guides->Begin();
}

// The lottery gives a free turn again.
void HomeScreen::BeginDay() {
    Preferences::SetInt("freeSlot", 1);
    Preferences::SetInt("specialTimes", 0);
    Preferences::Save();
}

void HomeScreen::OnDestroy() {
    if (LoginController::Instance)
        LoginController::Instance->avatarDownloaded.Remove(this, &HomeScreen::SetIconImage);
}

// ---- pages

void HomeScreen::ShowCurrentView() { tabs->ShowCurrentView(); }
// Unlike ShowCurrentView, the button calls go through CanSwitch in HomeTabs, so they do nothing
// while a page slides in or a guide runs.
void HomeScreen::OnClickGame1Button() { tabs->OnClickGame1Button(); }
void HomeScreen::OnClickDecorateButton() { tabs->showDecoratePage(); }

// ---- small things around the pages

void HomeScreen::OnClickSettingButton() {
    if (!isInTutorial) Panels::ShowSettingPanel();
}

// Who is told to get something reads a little longer.
void HomeScreen::ShowUnlockTipPopUp(const std::string& message, bool isNeedGet, bool isNeedAdd, bool) {
    if (!isNeedGet) endScaleTime = isNeedAdd ? 3 : 1;
    unlockPop->Show(message, endScaleTime);
}
void HomeScreen::ClosePop() { unlockPop->Hide(); }

void HomeScreen::SetIconImage() {
    const Ref<LoginController> login = LoginController::Instance;
    // The player's own picture needs a login, a controller and a texture that has arrived. Without
    // one of them the default shows, until avatarDownloaded calls this again.
    iconImage->SetTexture(LoginState::isLogin && login && login->tex2d ? login->tex2d : defaultIcon.texture);
}

void HomeScreen::DoCollectAnim() { titleArea->Jump(coinLblBG); }

void HomeScreen::CheckIfCanUnlockItem() {
    if (!NewItemWindow::Instance) return;
    NewItemWindow::Instance->UnlockItem(1, false);
    NewItemWindow::Instance->Show(1);
}
