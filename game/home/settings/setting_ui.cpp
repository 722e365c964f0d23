/*
 * Runs the settings panel from its entry to its removal. OnStart fills in the switches, version,
 * contact and account, then StartPlay drops the window in; Hide takes it out and destroys the
 * node. In a level the panel also restarts the play or leaves for home, sending its reports before
 * the home scene is loaded. The account buttons start work whose answers come back through
 * callbacks, and ShowAccount redraws the panel for either state.
 */
#include "game/home/settings/setting_ui.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/device/device.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/screen.h"
#include "engine/ui/layout.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/phone.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/screen_tools.h"
#include "game/events/prompts/cd_key_panel.h"
#include "game/home/settings/ui_player_info.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/play/level_report.h"
#include "game/level/play/story_level_in_play.h"
#include "game/level/props/panels.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/reports/vlr_data_mgr.h"
#include "game/platform/rules/common_data.h"
#include "game/startup/account/login_controller.h"
#include "game/startup/account/ui_login_dialog.h"

void SettingUI::OnStart() {
    TGAEvent::CommonTrackEvent("setting_click");
    SetUpSwitches();
    if (versionText) versionText->SetText("版本号：" + CommonUtils::GetVerName());
    if (qqText && Settings::Has("contact")) ShowContact();
    // Only a layout with this node has an account to show; the others skip the card and both
    // listeners.
    if (unLoginObj) {
        // The picture may arrive after the card is drawn, so the card listens for it until
        // OnDestroy takes it off.
        if (LoginController::Instance)
            LoginController::Instance->avatarDownloaded.Add(uIPlayerInfo.Get(),
                                                            &UIPlayerInfo::OnDownloadSuccuessCallback);
        ShowAccount(LoginState::isLogin);
        AwaitLogin();
    }
    StartPlay();
}

// Its row makes the panel longer.
void SettingUI::ShowContact() {
    const Ref<Node> row = qqText->node->Parent();
    const float gap = row->Parent()->Get<LayoutGroup>()->gap.y;
    row->SetActive(true);
    qqText->SetText(Settings::Get("contact"));
    // The panel grows by the row and the one gap it brings: a row 90 high with a gap of 20 adds
    // 110.
    moveAbleDialogue->SetSize(moveAbleDialogue->Size() + Vec2{0, row->Size().y + gap});
}

void SettingUI::OnDestroy() {
    // The logout dialog holds a callback into this panel, and the login controller's list outlives
    // it, so both ties are cut here.
    if (objLoginDialog) objLoginDialog->Destroy();
    if (objLogoutDialog) objLogoutDialog->node->Destroy();
    LoginController::OnLoginCallback.Remove(this, &SettingUI::OnLoginSuccessCallback);
    if (uIPlayerInfo && LoginController::Instance)
        LoginController::Instance->avatarDownloaded.Remove(uIPlayerInfo.Get(),
                                                           &UIPlayerInfo::OnDownloadSuccuessCallback);
}

// ---- coming and going

void SettingUI::StartPlay() {
    Tweens::Kill(node);
    // A move still under way would pull against the new one.
    Tweens::Kill(moveAbleDialogue.Get());
    canvasGroup->touchable = true;
    FadeTo(canvasGroup, 1, startFadeTime).From(0);
    moveAbleDialogue->SetScale(1);
    SAUtil::WindowMove(moveAbleDialogue, Screen::Reference().y, startMoveTime);
}

void SettingUI::Hide() {
    // The flag also marks the panel as open: exchange returns its old value, so a second press on
    // close ends here and starts no second exit.
    if (!std::exchange(canvasGroup->touchable, false)) return;
    Tweens::Kill(moveAbleDialogue.Get());
    // With the default times the fade waits out the 0.5 seconds of the move and then takes 0.5
    // itself. The node is kept another 0.5 seconds after the move reports back, so the fade can
    // finish.
    FadeTo(canvasGroup, 0, fadeTime).SetDelay(delayTime);
    SAUtil::HideWindowMove(moveAbleDialogue, Screen::Reference().y, endMoveTime,
                           [this] { node->DestroyAfter(0.5f); });
}

// ---- in a level

// A clue level begins again in place; the others load their scene anew.
void SettingUI::OnClickRestartBtn() {
    if (Scenes::IsChanging()) return;
    ExternalMethodManager::InvokeAndroidMethod("ShowNative");
    if (LevelInPlay::Instance) LevelInPlay::Instance->RestartLevel();
    // No scene load takes the panel away here, so it has to close itself.
    if (Scenes::Active() == SceneName::clues) OnClickContinueBtn();
}

// Lists the entries that are "0", counted from 1, each with a comma after it: "0", "1", "0" gives
// "_1,_3,".
static std::string LeftItems(const StoryLevelInPlay& story) {
    std::string left;
    for (size_t i = 0; i < story.leftItem.size(); i++)
        if (story.leftItem[i] == "0") left += Format("_{},", i + 1);
    return left;
}

// How far the player had got. Of a clue level analytics hears nothing.
static void ReportLeaving() {
    const ScenePath& board = *ScenePath::Instance;
    const std::string mode = LevelReport::ModeTag();
    const bool isPicture = mode == "g2" || mode == "g3";
    const auto now = static_cast<float>(Clock::UnscaledSeconds());
    // Without a mode tag no model event is sent, but the second report below still goes out.
    if (!mode.empty() && LevelInPlay::Instance) {
        TGAEvent::ModelEvent event;
        event.templateType = board.curItemData->isLocalTemp;
        event.templateId = board.templateName;
        event.templateStarNum = LevelReport::BestStars();
        event.templateLevelIndex = board.curItemData->sequence;
        if (isPicture && GameDataManager::currentGameMode != GameDataManager::GameMode::Normal)
            event.gamemode = "time";
        // This counts from the level's own startTime, the second report from the board's
        // levelStartTime, so the two durations may differ.
        if (mode != "g1") event.duration = now - LevelInPlay::Instance->startTime;
        if (mode != "g2") event.findedItems = LevelReport::FoundFlags();
        if (const auto story = StoryLevelInPlay::Running()) event.left_items = LeftItems(*story);
        TGAEvent::TrackModelEvent(mode + "_back_menu", event);
    }
    // The first match wins: no mode gives "1", g2 or g3 within a story gives "4", and otherwise
    // the letter is cut off, so "g3" becomes "3".
    const std::string gameType = mode.empty() ? "1" : isPicture && board.storyMode ? "4" : mode.substr(1);
    VlrDataMgr::BackMenuEvent(board.templateName, gameType, std::to_string(board.curItemData->sequence),
                              Format("{:.2f}", now - board.levelStartTime));
}

void SettingUI::OnClickBackHomeBtn() {
    // A second press during the change would send the reports and ask for the interstitial again.
    if (Scenes::IsChanging()) return;
    ExternalMethodManager::InvokeAndroidMethod("ShowNative");
    ScenePath& board = *ScenePath::Instance;
    // The report reads the board and the running level, so it must come before the next scene is
    // loaded.
    ReportLeaving();
    InterstitialPacing::ShowCommonInterstitial("back_menu");
    board.isSplashIntoGallery = false;
    board.isNextLevelFlag = 0;
    Scenes::Load(SceneName::home);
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

// Two presses of the hidden button, however far apart. Those during its rest count afterwards.
void SettingUI::OnFrame() {
    // Once two presses are in, the first frame only raises IsTiming, as exchange returns the old
    // false. The next frame opens the panel, drops all presses counted so far and starts a rest of
    // 2.5 seconds.
    if (betweenTime > 0) {
        betweenTime -= Clock::FrameTime();
    } else if (clickTime >= 2 && std::exchange(IsTiming, true)) {
        clickTime = 0;
        IsTiming = false;
        betweenTime = 2.5f;
        Panels::ShowCDKeyPanel();
    }
}

// ---- the account

void SettingUI::ShowAccount(bool isLogin) {
    unLoginObj->SetActive(!isLogin);
    for (const Ref<Node>& part : {loginObj, logoutObj, quitBtnObj})
        if (part) part->SetActive(isLogin);
    if (PolicyObj) PolicyObj->SetAnchoredPosition(isLogin ? middlePos : rightPos);
    uIPlayerInfo->Init(isLogin);
}

// Once, however often the player tries.
void SettingUI::AwaitLogin() {
    LoginController::OnLoginCallback.Remove(this, &SettingUI::OnLoginSuccessCallback);
    LoginController::OnLoginCallback.Add(this, &SettingUI::OnLoginSuccessCallback);
}

void SettingUI::OnClickBtnLoginCallback() {
    if (!objLoginDialog) objLoginDialog = loginDialogTemplate.Make();
    objLoginDialog->Get<UILoginDialog>()->Init();
    // OnLoginSuccessCallback and OnLogoutCallback take the listener off, so each try has to put it
    // back.
    AwaitLogin();
}

void SettingUI::OnClickBtnUpdateCallback() {
    ShowAccount(false);
    // The listener is in place before the request, so even an immediate answer finds it and can
    // show the account again.
    AwaitLogin();
    LoginController::Instance->UpdateData();
}

// One dialog serves both questions. Type and action are handed over anew each time, so that the
// answer fits the question last asked.
void SettingUI::AskBeforeLeaving(int type, void (SettingUI::*then)()) {
    if (!objLogoutDialog) objLogoutDialog = logoutDialogTemplate.Make()->Get<UILogoutDialog>();
    objLogoutDialog->Init(type);
    objLogoutDialog->OnClickLogoutCallback.Set(this, then);
}
void SettingUI::OnClickBtnLogoutCallback() { AskBeforeLeaving(0, &SettingUI::OnLogoutCallback); }
void SettingUI::OnClickBtnDeleteCallback() { AskBeforeLeaving(1, &SettingUI::OnDeleteCallback); }

void SettingUI::OnLoginSuccessCallback() {
    ShowAccount(true);
    LoginController::OnLoginCallback.Remove(this, &SettingUI::OnLoginSuccessCallback);
}
void SettingUI::OnLogoutCallback() {
    ShowAccount(false);
    LoginController::OnLoginCallback.Remove(this, &SettingUI::OnLoginSuccessCallback);
}

// The service answers the login controller; until it has, the account stays.
void SettingUI::OnDeleteCallback() { LoginController::Instance->DeleteUserLogin(); }
