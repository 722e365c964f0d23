#pragma once
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/scenes.h"
#include "game/startup/account/ui_logout_dialog.h"

class CanvasGroup;
class Image;
class LayoutGroup;
class Text;
class Toggle;
class UIPlayerInfo;

// The panel behind the gear, with or without accounts, and the pause of every level. A layout leaves out what
// it doesn't show.
class SettingUI : public Component {
public:
    void StartPlay();  // it drops in
    void Hide();       // it drops out, and is gone
    void OnClickCloseBtn() { Hide(); }
    void OnClickContinueBtn() { Hide(); }

    // ---- in a level
    void OnClickRestartBtn();
    void OnClickBackHomeBtn();

    // ---- switches with a ball that slides
    void OnClickBtnMusicCallback();
    void OnClickBtnSoundCallback();
    void OnClickBtnVibrateCallback();
    void OnPersonalizedClick();

    // ---- or toggles that strike the thing out: on means silent
    void OnClickMusicToggle();
    void OnClickSoundToggle();
    void OnClickVibrateToggle();

    // ---- help
    void OnClickFeedbackBtn();
    void OnClickPolicyBtn();
    void OnClickUseBtn();
    void OnClickBtnCopyCallback();
    void OnClickBtnCDKeyCallback() { clickTime++; }  // hidden: gift codes, for those who know

    // ---- the account
    void OnClickBtnLoginCallback();
    void OnClickBtnLogoutCallback();
    void OnClickBtnDeleteCallback();
    void OnClickBtnUpdateCallback();

private:
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;
    void SetUpSwitches();
    void ShowSwitches(float seconds);
    void DropPersonalized();
    void ShowContact();
    void ShowAccount(bool isLogin);
    void AwaitLogin();
    void AskBeforeLeaving(int type, void (SettingUI::*then)());
    void OnLoginSuccessCallback();
    void OnLogoutCallback();
    void OnDeleteCallback();

    Ref<Node> moveAbleDialogue;
    Ref<CanvasGroup> canvasGroup;
    float startFadeTime = 0.1f, startMoveTime = 0.5f, endMoveTime = 0.5f, delayTime = 0.5f, fadeTime = 0.5f;

    Ref<Toggle> musicToggle, soundToggle, VibrateToggle;
    Ref<Image> musicBtnBG, musicBtnBall, soundBtnBG, soundBtnBall, vibrateBtnBG, vibrateBtnBall;
    Ref<Image> PersonalizedBtn, personalizedBall;
    std::vector<Sprite> btnImageBg, btnImageBall, PersonalizedSpList;  // off, on
    Ref<Text> musicText, soundText, vibrateText, personalizedText;
    float topWidth = -53, bottomWidth = 53;  // from a label to its switch: the first three, the last one
    bool personalizedToggle = false;  // off; it holds until the panel closes, and nothing depends on it
    bool isCloseLogin = false;        // this layout goes without that row
    Ref<Node> personalizedObj;
    Ref<LayoutGroup> verticalLayoutGroup;

    Ref<Text> versionText;
    Ref<Text> qqText;  // the contact number, in its row

    Ref<Node> loginObj, unLoginObj;
    Ref<UIPlayerInfo> uIPlayerInfo;
    Ref<Node> logoutObj, quitBtnObj;
    Ref<Node> PolicyObj;
    Vec2 middlePos, rightPos;  // its place while the player is logged in, and else
    Template loginDialogTemplate, logoutDialogTemplate;
    Ref<Node> objLoginDialog;
    Ref<UILogoutDialog> objLogoutDialog;

    int clickTime = 0;      // presses of the hidden button
    bool IsTiming = false;  // they are enough: it works in the next frame
    float betweenTime = 0;  // its rest after that, seconds

    FIELDS(moveAbleDialogue, canvasGroup, startFadeTime, startMoveTime, endMoveTime, delayTime, fadeTime,
           musicToggle, soundToggle, VibrateToggle, musicBtnBG, musicBtnBall, soundBtnBG, soundBtnBall,
           vibrateBtnBG, vibrateBtnBall, PersonalizedBtn, personalizedBall, btnImageBg, btnImageBall,
           PersonalizedSpList, musicText, soundText, vibrateText, personalizedText, topWidth, bottomWidth,
           isCloseLogin, personalizedObj, verticalLayoutGroup, versionText, qqText, loginObj, unLoginObj,
           uIPlayerInfo, logoutObj, quitBtnObj, PolicyObj, middlePos, rightPos, loginDialogTemplate,
           logoutDialogTemplate)
    CALLS(OnClickCloseBtn, OnClickContinueBtn, OnClickRestartBtn, OnClickBackHomeBtn, OnClickBtnMusicCallback,
          OnClickBtnSoundCallback, OnClickBtnVibrateCallback, OnPersonalizedClick, OnClickMusicToggle,
          OnClickSoundToggle, OnClickVibrateToggle, OnClickFeedbackBtn, OnClickPolicyBtn, OnClickUseBtn,
          OnClickBtnCopyCallback, OnClickBtnCDKeyCallback, OnClickBtnLoginCallback, OnClickBtnLogoutCallback,
          OnClickBtnDeleteCallback, OnClickBtnUpdateCallback)
};

// Marks the layout with accounts.
class SettingLYUI : public Component {};
