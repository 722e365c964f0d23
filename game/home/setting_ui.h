#pragma once
#include "engine/scene/scenes.h"
#include "game/startup/ui_logout_dialog.h"

class SettingSwitch;
class Text;
class UIPlayerInfo;

// The panel behind the gear, with or without accounts, and the pause of every level. A layout leaves out what
// it doesn't show.
class SettingUI : public Component {
public:
    void OnClickCloseBtn();
    void OnClickContinueBtn() { OnClickCloseBtn(); }

    // ---- in a level
    void OnClickRestartBtn();
    void OnClickBackHomeBtn();

    // ---- switches
    void OnClickBtnMusicCallback();
    void OnClickBtnSoundCallback();
    void OnClickBtnVibrateCallback();
    void OnPersonalizedClick();

    // ---- help
    void OnClickFeedbackBtn();
    void OnClickPolicyBtn();
    void OnClickUseBtn();
    void OnClickBtnCopyCallback();
    void OnClickBtnCDKeyCallback();  // hidden: gift codes, for those who know

    // ---- the account
    void OnClickBtnLoginCallback();
    void OnClickBtnLogoutCallback();
    void OnClickBtnDeleteCallback();
    void OnClickBtnUpdateCallback();

private:
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;
    void Hide();
    void ShowSwitches();
    void ShowContact();
    void ShowAccount(bool isLogin);
    void AskBeforeLeaving(int type);
    void OnLoginSuccessCallback();
    void OnLogoutCallback();
    void OnDeleteCallback();

    Ref<Node> moveAbleDialogue;
    Ref<SettingSwitch> musicBtn, soundBtn, vibrateBtn, personalizedBtn;
    Ref<Text> versionText;
    Ref<Text> qqText;  // the contact number, in its row
    Ref<Node> loginObj, unLoginObj;
    Ref<UIPlayerInfo> uIPlayerInfo;
    Template loginDialogTemplate, logoutDialogTemplate;
    Ref<Node> objLoginDialog;
    Ref<UILogoutDialog> objLogoutDialog;

    int clickTime = 0;      // presses of the hidden button
    float betweenTime = 0;  // its rest after it has worked, seconds
    bool leaving = false;

    FIELDS(moveAbleDialogue, musicBtn, soundBtn, vibrateBtn, personalizedBtn, versionText, qqText, loginObj,
           unLoginObj, uIPlayerInfo, loginDialogTemplate, logoutDialogTemplate)
    CALLS(OnClickCloseBtn, OnClickContinueBtn, OnClickRestartBtn, OnClickBackHomeBtn, OnClickBtnMusicCallback,
          OnClickBtnSoundCallback, OnClickBtnVibrateCallback, OnPersonalizedClick, OnClickFeedbackBtn,
          OnClickPolicyBtn, OnClickUseBtn, OnClickBtnCopyCallback, OnClickBtnCDKeyCallback,
          OnClickBtnLoginCallback, OnClickBtnLogoutCallback, OnClickBtnDeleteCallback,
          OnClickBtnUpdateCallback)
};
