#pragma once
#include <string>
#include <vector>

#include "engine/scene/routine.h"
#include "engine/scene/scenes.h"

class CanvasGroup;
class CharacterAnimController;
class PanelTip;
class Text;

// The wardrobe screen: one friend before the mirror, and the things of one kind that they can wear.
class ArmoireUI : public Component {
public:
    void OnArmoireDecorateClick(std::string position);
    void ChangeBtnChoose(int index);  // the tab that looks chosen
    void ChangeNextRole(int index);   // 1 to the next friend, -1 to the one before
    void OnClickCloseBtn();
    void UnlockTipMessage(std::string message);  // the key of a text

    // ---- for its cells
    void TryOn(const std::string& outfit);
    void ShowNews();  // which tabs hold something not yet seen

private:
    void OnStart() override;
    void OnDestroy() override;
    Routine Enter();
    void ShowRole(int roleID);
    void ChangeCurrentRoleArmoire();
    CharacterAnimController& Preview() const;

    Ref<Node> moveAbleDialogue;
    Ref<CanvasGroup> canvasGroup;
    std::vector<Ref<Node>> roleAnimationGroup;                  // by role
    std::vector<Ref<Node>> armoireChooseGroup, positionNewImg;  // by position
    Ref<Text> nameText;
    Ref<Node> ChangeRoleBtn;
    Ref<Node> ItemCellContent;  // gets as many cells as it comes to need
    Template cellTemplate;
    Ref<PanelTip> unlockPop;
    float fadeTime = 0.5f, delayTime = 0.5f, startFadeTime = 0.1f;
    FIELDS(moveAbleDialogue, canvasGroup, roleAnimationGroup, armoireChooseGroup, positionNewImg, nameText,
           ChangeRoleBtn, ItemCellContent, cellTemplate, unlockPop, fadeTime, delayTime, startFadeTime)
    CALLS(OnArmoireDecorateClick, ChangeBtnChoose, ChangeNextRole, OnClickCloseBtn, UnlockTipMessage)

    RoutineHandle entrance;
};
