/*
 * Runs the settings panel: its switches, the ways out of a level, help and the account. A tap on
 * the music, sound or vibration switch slides it, stores the new value and then acts on it.
 * Closing, restarting and going home share the flag leaving, so only the first of them takes
 * effect. The account part swaps between two nodes and adds its handler to
 * LoginController::OnLoginCallback while it waits for a login.
 */
#include "game/home/setting_ui.h"

#include <algorithm>
#include <utility>

#include "engine/core/clock.h"
#include "engine/device/device.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"
#include "engine/ui/layout.h"
#include "game/core/audio_manager.h"
#include "game/core/level_in_play.h"
#include "game/core/localize.h"
#include "game/core/phone.h"
#include "game/core/scene_path.h"
#include "game/home/setting_switch.h"
#include "game/home/ui_player_info.h"
#include "game/level/interstitial_pacing.h"
#include "game/level/level_report.h"
#include "game/level/panels.h"
#include "game/platform/common_data.h"
#include "game/platform/tga_event.h"
#include "game/startup/login_controller.h"
#include "game/startup/ui_login_dialog.h"

// Written when music is turned on, and assumed when nothing is saved yet, so music starts out on.
static constexpr float musicVolume = 0.5f;

void SettingUI::OnStart() {
    TGAEvent::CommonTrackEvent("setting_click");
    ShowSwitches();
    if (versionText) versionText->SetText("版本号：" + CommonUtils::GetVerName());
    if (qqText && Settings::Has("contact")) ShowContact();
    // A panel without the account part ends here; the rest works on its nodes.
    if (!unLoginObj) return;
    if (LoginController::Instance)
        LoginController::Instance->avatarDownloaded.Add(uIPlayerInfo.Get(),
                                                        &UIPlayerInfo::OnDownloadSuccuessCallback);
    ShowAccount(LoginState::isLogin);
}

// Its row makes the panel longer.
void SettingUI::ShowContact() {
    const Ref<Node> row = qqText->node->Parent();
    const float gap = row->Parent()->Get<LayoutGroup>()->gap.y;
    row->SetActive(true);
    qqText->SetText(Settings::Get("contact"));
    // A row 80 high with a gap of 20 makes the panel 100 higher.
    moveAbleDialogue->SetSize(moveAbleDialogue->Size() + Vec2{0, row->Size().y + gap});
}

void SettingUI::OnDestroy() {
    // The dialogs are made by this panel and go with it.
    if (objLoginDialog) objLoginDialog->Destroy();
    if (objLogoutDialog) objLogoutDialog->node->Destroy();
    // The event is static and outlives the panel, so a login still awaited must not call a panel
    // that is gone.
    LoginController::OnLoginCallback.Remove(this, &SettingUI::OnLoginSuccessCallback);
}

void SettingUI::OnClickCloseBtn() { Hide(); }

void SettingUI::Hide() {
    // Nothing here resets leaving: a second close, or one after restart or home, does nothing.
    if (std::exchange(leaving, true)) return;
    moveAbleDialogue->Get<ClipPlayer>()->Trigger("Close");
    node->DestroyAfter(0.16f);
}

// ---- switches

void SettingUI::ShowSwitches() {
    musicBtn->Show(Preferences::GetFloat("music_on", musicVolume) > 0);
    soundBtn->Show(Preferences::GetInt("sound_on", 1) > 0);
    vibrateBtn->Show(Preferences::GetInt("vibrate_on") > 0);
    if (personalizedBtn) personalizedBtn->Show(true);
}

void SettingUI::OnClickBtnMusicCallback() {
    const bool on = !musicBtn->IsOn();
    musicBtn->Slide(on);
    Preferences::SetFloat("music_on", on ? musicVolume : 0);
    Preferences::Save();
    if (on)
        AudioManager::PlayMenuBgm();
    else
        AudioManager::PauseMusic();
    TGAEvent::TrackUserUpdateProperty("music_state", on ? "on" : "off");
}

void SettingUI::OnClickBtnSoundCallback() {
    const bool on = !soundBtn->IsOn();
    soundBtn->Slide(on);
    Preferences::SetInt("sound_on", on);
    Preferences::Save();
    TGAEvent::TrackUserUpdateProperty("sound_state", on ? "on" : "off");
    // Comes after the save, so the setting already says on when the sound is asked for.
    if (on) AudioManager::PlayBtnSound();
}

void SettingUI::OnClickBtnVibrateCallback() {
    const bool on = !vibrateBtn->IsOn();
    vibrateBtn->Slide(on);
    Preferences::SetInt("vibrate_on", on);
    Preferences::Save();
    if (on) AudioManager::Vibrate();
}

// It holds until the panel closes, and nothing depends on it.
void SettingUI::OnPersonalizedClick() { personalizedBtn->Slide(!personalizedBtn->IsOn()); }

// ---- in a level

void SettingUI::OnClickRestartBtn() {
    if (std::exchange(leaving, true)) return;
    Device::Call("activity", "ShowNative");
    if (LevelInPlay::Instance) LevelInPlay::Instance->RestartLevel();
}

void SettingUI::OnClickBackHomeBtn() {
    if (std::exchange(leaving, true)) return;
    Device::Call("activity", "ShowNative");
    ScenePath& board = *ScenePath::Instance;
    board.isSpecialLevel = false;
    LevelReport::BackToMenu();
    InterstitialPacing::ShowCommonInterstitial("back_menu");
    board.isSplashIntoGallery = false;
    board.isNextLevelFlag = 0;
    Scenes::Load("Gallery");
}

// ---- help

void SettingUI::OnClickFeedbackBtn() {
    CommonUtils::SendEmail(Settings::Get("support", "support@puzzle.example"), "",
                           GPLocalizeMgr::GetLocalizedValue("ID_ORBISQ"));
}
void SettingUI::OnClickPolicyBtn() { CommonUtils::OpenURL(CommonData::getPrivacyUrl()); }
void SettingUI::OnClickUseBtn() { CommonUtils::OpenURL(CommonData::getServiceUrl()); }

void SettingUI::OnClickBtnCopyCallback() {
    CommonUtils::CopyTextToClipboard(qqText->GetText());
    CommonUtils::ShowToast("复制成功！");
}

// Only counts; OnFrame opens the panel at the second tap.
void SettingUI::OnClickBtnCDKeyCallback() { clickTime++; }

void SettingUI::OnFrame() {
    // After the panel has opened, 2.5 seconds must pass before it can open again. Taps in that
    // time still count, so two of them open it once the wait is over. The time between two taps
    // has no limit.
    if (betweenTime > 0) {
        betweenTime -= Clock::FrameTime();
    } else if (clickTime >= 2) {
        clickTime = 0;
        betweenTime = 2.5f;
        Panels::Open("CDKeyPanel");
    }
}

// ---- the account

void SettingUI::ShowAccount(bool isLogin) {
    loginObj->SetActive(isLogin);
    unLoginObj->SetActive(!isLogin);
    uIPlayerInfo->Init(isLogin);
}

void SettingUI::OnClickBtnLoginCallback() {
    // Made on the first tap and kept for the next; Init runs each time.
    if (!objLoginDialog) objLoginDialog = loginDialogTemplate.Make();
    objLoginDialog->Get<UILoginDialog>()->Init();
    // Removing first keeps it to one handler, however often the player taps.
    LoginController::OnLoginCallback.Remove(this, &SettingUI::OnLoginSuccessCallback);
    LoginController::OnLoginCallback.Add(this, &SettingUI::OnLoginSuccessCallback);
}

// Type 0 asks about logging out, 1 about deleting the account. The caller adds its handler after
// this, since the dialog may not exist before.
void SettingUI::AskBeforeLeaving(int type) {
    if (!objLogoutDialog) objLogoutDialog = logoutDialogTemplate.Make()->Get<UILogoutDialog>();
    objLogoutDialog->Init(type);
}
void SettingUI::OnClickBtnLogoutCallback() {
    AskBeforeLeaving(0);
    objLogoutDialog->OnClickLogoutCallback.Add(this, &SettingUI::OnLogoutCallback);
}
void SettingUI::OnClickBtnDeleteCallback() {
    AskBeforeLeaving(1);
    objLogoutDialog->OnClickLogoutCallback.Add(this, &SettingUI::OnDeleteCallback);
}

void SettingUI::OnClickBtnUpdateCallback() {
    ShowAccount(false);
    LoginController::OnLoginCallback.Remove(this, &SettingUI::OnLoginSuccessCallback);
    LoginController::OnLoginCallback.Add(this, &SettingUI::OnLoginSuccessCallback);
    // Comes after the handler is added, so an answer given during the call isn't missed. Until one
    // comes, the panel shows the logged-out side.
    LoginController::Instance->UpdateData();
}

void SettingUI::OnLoginSuccessCallback() {
    ShowAccount(true);
    // One login is enough; the next tap on login or update adds the handler again.
    LoginController::OnLoginCallback.Remove(this, &SettingUI::OnLoginSuccessCallback);
}
void SettingUI::OnLogoutCallback() {
    ShowAccount(false);
    // Drops a handler still waiting, so a late login answer doesn't bring the account back into
    // view.
    LoginController::OnLoginCallback.Remove(this, &SettingUI::OnLoginSuccessCallback);
}

// The service answers the login controller; until it has, the account stays.
void SettingUI::OnDeleteCallback() { LoginController::Instance->DeleteUserLogin(); }
