#pragma once
#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class GlobalPrefebSpawner;
class RawImage;

// The doors around the pages, with their red dots. A door shows only while there is something behind it.
class HomeButtons : public Component {
public:
    // ---- which of them show
    void SetSettingState();  // above a list
    void ShowRoomButtons();
    void HideRoomButtons();
    void ShowFirstRole();                     // a friend has just moved in
    void PutNoticeBelowRole(float distance);  // they stand in one column
    void ShowLottery();

    // ---- dots and pictures
    void ChangeRoleUIBtnRedDot();
    void CheckDecorateRedDot();
    void refreshSlotWarn();
    void SetIconImage();

    // ---- where they lead
    void OnClickSettingButton();
    void NoticeDemo();
    void ShowNoticesOfTheDay();  // by themselves
    void ShowSlotUI();
    void ShowRoleUIPanel();
    void OnClickDecorateList();
    void NoticeOpenArmoire();
    void NoticeOpenAppearance();
    void OnClickQuestionSurveyButton();
    void OnEndlessChallengeButtonClick();
    void JumpToOppoStore();
    void ShowTravelGuide();
    void ShowTravelNotReady();
    void ShowTravelingPanel();

private:
    void PutBelowRole(const Ref<Node>& button, float distance);

    Ref<Node> settingBtn, settingBtn2;  // with the player's picture where they can log in, and without
    Ref<RawImage> iconImage;            // the player's own picture, or
    Sprite defaultIcon;                 // ... the cat
    Ref<Node> noticeBtn1, noticeBtn2;   // above a list, among the rooms
    Ref<Node> signPlace;                // holds the sign-in button above a list
    Ref<Node> armoireBtn, slotBtn, surveyBtn, decorateListBtn;
    Ref<Node> decorateRedDot;
    Ref<Node> endlessBtn;  // for testers
    Ref<GlobalPrefebSpawner> prefebSpanwer;
    Ref<Node> travelGuide, travelNotReady;  // made when first wanted

    FIELDS(settingBtn, settingBtn2, iconImage, defaultIcon, noticeBtn1, noticeBtn2, signPlace, armoireBtn,
           slotBtn, surveyBtn, decorateListBtn, decorateRedDot, prefebSpanwer, endlessBtn)
    CALLS(OnClickSettingButton, NoticeDemo, ShowSlotUI, ShowRoleUIPanel, OnClickDecorateList,
          NoticeOpenArmoire, NoticeOpenAppearance, OnClickQuestionSurveyButton, OnEndlessChallengeButtonClick,
          JumpToOppoStore)
};
