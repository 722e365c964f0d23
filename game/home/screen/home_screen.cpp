/*
 * Starts the home scene and ties its parts together. Tabs, buttons, tips, events and guides each
 * do their own work; this class sets the order in which they start and passes calls made on the
 * home controller on to them. OnStart reads progress, shows the current page and then fills in
 * what stands around it. What needs a built list hangs on the tabs' onListBuilt, and what needs
 * the late tables waits a frame in a routine.
 */
#include "game/home/screen/home_screen.h"

#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/files/preferences.h"
#include "game/characters/figures/character_mgr.h"
#include "game/characters/missions/mission_bubble.h"
#include "game/characters/roles/role_manager.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/guide/guide.h"
#include "game/core/phone/phone.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/owed.h"
#include "game/core/seams/game_events.h"
#include "game/core/seams/new_item_window.h"
#include "game/events/festival/home_popups.h"
#include "game/home/chapters/story_tab_hint.h"
#include "game/home/guides/garden_guides.h"
#include "game/home/guides/home_guides.h"
#include "game/home/guides/role_guides.h"
#include "game/home/lists/level_positions.h"
#include "game/home/lists/new_pictures.h"
#include "game/home/screen/floating_tip.h"
#include "game/home/screen/home_buttons.h"
#include "game/home/screen/home_events.h"
#include "game/home/screen/home_prompts.h"
#include "game/home/screen/home_tabs.h"
#include "game/home/screen/home_title_area.h"
#include "game/home/screen/new_day.h"
#include "game/homescene/garden/coin_label_anim_controller.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/level/catalogue/home_ui_state.h"
#include "game/level/catalogue/level_entry.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/attribution.h"
#include "game/platform/rules/compliance_gate.h"
#include "game/startup/account/login_controller.h"

void HomeScreen::OnCreate() {
    HomeController::OnCreate();
    GameDataManager::currentGameMode = GameDataManager::GameMode::Normal;
    if (!CommonUtils::CheckAndroidPermission("android.permission.READ_PHONE_STATE"))
        PlatformFun::RequestPermission();
    Log::Write("结束load，进入主场景！");
    Log::Write("发起初始化数仓等SDK");
    // The SDKs are started whether or not the permission was already held.
    Device::Call("activity", "initSdk");
}

// Analytics hears of a player's garden before there is one.
static void ReportGardenOnce() {
    constexpr const char* reportedKey = "GardenRecord";
    // Only the presence of the key counts, not its value. It is written before the report goes
    // out, so the report is made at most once for these preferences.
    if (Preferences::Has(reportedKey)) return;
    Preferences::SetInt(reportedKey, 1);
    TGAEvent::TrackUserUpdateProperty("garden_level", 0);
}

void HomeScreen::OnStart() {
    ReadProgress();
    Owed::PayAll(Owed::When::HomeOpens);
    // Must be settled before events->Begin further down, which shows or hides the knot by it.
    showFestivalKnot =
        Board().showFestivalKnot && Board().allStarCount >= Preferences::GetInt("festival_show_starNum");
    ADSStateManager::HideBanner();
    AudioManager::PlayMenuBgm();
    popups->Enqueue(HomePrompts::CheckQuestionSurvey);
    Board().ResetSeekPropNumCounterPerTemplate();
    LevelEntry::Leave();

    // The default page is chosen before ShowCurrentView shows it.
    HomeUI::SetDefaultGameIndex();
    // Joined before the first page is shown. Later, a list built during ShowCurrentView would go
    // unheard, and its guides and compliance check would not start.
    tabs->onListBuilt.Add(this, &HomeScreen::OnListBuilt);
    ShowCurrentView();
    AppearanceController::Instance->InitDic();
    SetStarNumText();
    GameEvents::AccountReplaced.Add(this, &HomeScreen::SetStarNumText);
    CurrencyMgr::refeshUI();
    // Put off for a moment, so the rest of OnStart has run before the new item window can open.
    After(0.4f, [this] { CheckIfCanUnlockItem(); });
    Board().DirectShowNextLevel = false;
    // This call may raise ShowIDFAInGallery, so the flag is tested after it. The other way round,
    // a question due now would be missed here.
    HomePrompts::CheckIDFA_OPEN(Attribution::checkIDFAState());
    if (Board().ShowIDFAInGallery) Attribution::CreateIDFAPanel();

    ReportGardenOnce();
    if (LoginController::Instance) {
        // The handler is joined before AutoLogin, so a picture that arrives at once is not missed.
        // OnDestroy takes it off again.
        LoginController::Instance->avatarDownloaded.Add(this, &HomeScreen::SetIconImage);
        LoginController::Instance->AutoLogin();
    }
    // Puts up whatever picture there is now, with or without a LoginController; a later download
    // replaces it.
    SetIconImage();
    buttons->ShowLottery();
    tips->CreatePopTips();
    // The window is made only for a board with IsOpenGM set, only if a template was given, and
    // only when there is none yet.
    if (Board().IsOpenGM && !GMWindow && gmWindowTemplate) GMWindow = gmWindowTemplate.Make();
    FinishUnlockManager::SequenceUnlockList();
    // Begin works out the sign-in button and queues what is owed before the day's greeting starts.
    events->Begin();
    day->Greet();
}

// The tables are read once a run, some of them a frame later.
void HomeScreen::ReadProgress() {
    MyDataSourceMgr::StartUp();
    MyDataSourceMgr::needInitGarden = true;
    // Only started here: its work begins a frame later, after the rest of this method has run.
    StartRoutine(SetUpNewPlayer());
    LevelPositions::GetHighestLevel();
    LevelPositions::LoadLocalLevel();
    NewPictures::LoadCountDownWithView();
    clock->Restart();
}

// Whichever page opens first, and only when all tables are in: it is never done again.
Routine HomeScreen::SetUpNewPlayer() {
    co_await NextFrame();
    // Set up on an earlier visit, so there is nothing to do.
    if (RoleManager::AreRolesSetUp()) co_return;
    RoleManager::Get().InitRoleIntroduction();
    // Asked a second time because the introduction may not have succeeded. Travel items are then
    // left alone, and the next home start tries both again.
    if (RoleManager::AreRolesSetUp()) TravelManager::Get().InitTravelItem();
}

void HomeScreen::OnListBuilt(int gameIndex) {
    // Only these two lists have something to start; other pages pass through without effect.
    if (gameIndex == HomePage::findItems) {
        StartRoutine(Welcome());
    } else if (gameIndex == HomePage::clues) {
        ComplianceGate::CheckAgain(Attribution::ClueList);
        guides->BeginOnClueList();
    }
}

void HomeScreen::CreatGame1View() {
    // Set before the tab is opened, because Welcome reads it once the list is built to choose the
    // compliance check and the guide.
    isUnhurried = true;
    tabs->OnClickGame1Button_Notice();
}

// What meets the player on the find-items list.
Routine HomeScreen::Welcome() {
    ComplianceGate::CheckAgain(isUnhurried ? Attribution::UnhurriedFindList : Attribution::FindList);
    // Both must hold. An unhurried player whose gallery tutorial is off gets the ordinary guide of
    // the list.
    if (HomeGuides::galleryTutorialEnable() && isUnhurried)
        guides->BeginUnhurried();
    else
        guides->BeginOnFindList();
    co_await NextFrame();  // for the late tables
    // Comes after the wait, so it can count on tables that are read a frame late.
    RoleManager::Get().CheckUnlockGamePass();
}

void HomeScreen::OnFrame() {
    // Characters are moved on from here, once a frame, and stand still while there is no
    // CharacterMgr.
    if (CharacterMgr::Instance) CharacterMgr::Instance->CharacterUpdate();
}

void HomeScreen::OnDestroy() {
    if (MissionBubble::instance) MissionBubble::instance->Hide();
    // Without this a picture that arrives later would call a screen that is gone. The controller
    // is tested because it may be absent, as in OnStart.
    if (LoginController::Instance)
        LoginController::Instance->avatarDownloaded.Remove(this, &HomeScreen::SetIconImage);
}

void HomeScreen::ShowCurrentView() {
    // A running guide ends before the page changes, so it does not go on over another page.
    Guide::End();
    storyHint->setGame4RedDot();
    tabs->ShowCurrentView();
}

void HomeScreen::CheckIfCanUnlockItem() {
    // What the stars have earned is unlocked first, and only then is the window shown.
    NewItemWindow::Instance->UnlockItem(UnlockWay::stars, false);
    NewItemWindow::Instance->Show(NewItemWindow::offerToGoHome);
}

// ---- passed on to the part that does it

void HomeScreen::ShowUnlockTipPopUp(const std::string& message, bool isNeedGet, bool isNeedAdd,
                                    bool isGarden) {
    // Other parts reach the tip through HomeController::Instance and need not know FloatingTip;
    // HomeEvents does so when the calendar is closed.
    tips->ShowUnlockTipPopUp(message, isNeedGet, isNeedAdd, isGarden);
}
void HomeScreen::ShowDecorateUnlockPop(int StarCount, const std::string& gameModeNameKey, int levelIndex) {
    tips->ShowDecorateUnlockPop(StarCount, gameModeNameKey, levelIndex);
}
void HomeScreen::ClosePop() { tips->ClosePop(); }

// Also the handler of avatarDownloaded, so it runs again when the player's picture has come.
void HomeScreen::SetIconImage() { buttons->SetIconImage(); }
// The component is looked up at each call, so coinLblBG must carry a CoinLabelAnimController.
void HomeScreen::DoCollectAnim() { coinLblBG->Get<CoinLabelAnimController>()->DoCollectAnim(); }
// Also answers AccountReplaced, so the count follows the new account.
void HomeScreen::SetStarNumText() { titleArea->ShowStars(); }
void HomeScreen::ChangeRoleUIBtnRedDot() { buttons->ChangeRoleUIBtnRedDot(); }
void HomeScreen::SetGame4RedDotFun(bool showRedDot) { storyHint->SetGame4RedDotFun(showRedDot); }
void HomeScreen::CheckDecorateRedDot() { buttons->CheckDecorateRedDot(); }

void HomeScreen::OnClickGame1Button() { tabs->OnClickGame1Button(); }
void HomeScreen::OnClickDecorateButton() { tabs->showDecoratePage(); }
// Call this only while a Game5FingerController exists.
void HomeScreen::BackToOriginPos() { Game5FingerController::instance->BackToOriginPos(); }
void HomeScreen::ShowTravelGuide() { buttons->ShowTravelGuide(); }
void HomeScreen::ShowTravelNotReady() { buttons->ShowTravelNotReady(); }
void HomeScreen::ShowTravelingPanel() { buttons->ShowTravelingPanel(); }

// Calls about roles go to roleGuides and those about the garden to gardenGuides; callers need only
// the home controller for either.
void HomeScreen::CheckRoleUnlock() { roleGuides->CheckRoleUnlock(); }
void HomeScreen::UnLockRole(int roleID) { roleGuides->UnLockRole(roleID); }
void HomeScreen::CharacterTutor() { roleGuides->CharacterTutor(); }
void HomeScreen::setTutorRect() { gardenGuides->setTutorRect(); }
void HomeScreen::HideGardenTutor() { gardenGuides->HideGardenTutor(); }
void HomeScreen::HideWaterCanTip() { gardenGuides->HideWaterCanTip(); }
