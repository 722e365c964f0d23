/*
 * Fills the popup that tells why a level is locked, and moves it in and out. InitPanel chooses the
 * travel or the character part, has SetUIState write the friend's favour where one is needed, and
 * then opens the panel. Opening and closing work on the same scale and fade, so opening first
 * stops whatever still runs.
 */
#include "game/home/chapters/lock_popup.h"

#include "engine/core/format.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/texts/localize.h"

using GPLocalizeMgr::GetLocalizedValue;

static constexpr const char* figures[] = {"Skeletons/cat", "Skeletons/panda", "Skeletons/rabbit"};

// The first two friends' texts have each other's numbers.
static std::string DisplayName(const RoleItemData& role) {
    // A name with neither digit is itself the text key.
    if (role.roleName.find('2') != std::string::npos)
        return GetLocalizedValue("ID_Role_Favorable_role1_name");
    if (role.roleName.find('1') != std::string::npos)
        return GetLocalizedValue("ID_Role_Favorable_role2_name");
    return GetLocalizedValue(role.roleName);
}

void PopupPanel::InitPanel(const ChapterItemData& chapter, const JigSawItemData& level, contentType kind) {
    travelObj->SetActive(kind == contentType::travel);
    characterObj->SetActive(kind == contentType::character);
    titleText->SetText(GetLocalizedValue("ID_NotObtained"));
    infoTrvaleText->SetText(GetLocalizedValue("ID_PopupTravleInfo"));
    promptlTrvaleText->SetText(GetLocalizedValue("ID_PopupTravlePromptlInfo"));
    // Only for characters is the chapter's sortStage a role number, and the level's number the
    // favour level it asks for.
    if (kind == contentType::character) SetUIState(chapter.sortStage, level.level);
    OpenPanel();
}

void PopupPanel::SetUIState(int role, int wantedLevel) {
    const RoleItemData& roleItem = RoleManager::Get().GetRoleData(role);
    const FavourProgress favour = RoleManager::Get().UpdateRoleFavorableLevel(roleItem);
    const std::string name = DisplayName(roleItem);
    infoText->SetText(
        Format("和{0}的亲密度等级达到\n<color=#FD5BA7>{1}级</color>才能获取哦～", name, wantedLevel));
    levelInfoText->SetText(GetLocalizedValue("ID_CurrentLevelDes") + ":");
    levelText->SetText(Format("{}", favour.level));
    scrollbarText->SetText(Format("{}/{}", favour.into, favour.span));
    scrollbar->SetFill(favour.Share());
    promptlText->SetText(Format("去喵屋和{0}玩耍可以提高亲密度等级", name));
    // Roles count from 1 and the figures from 0. Numbers outside 1 to 3 take the nearest figure,
    // so role 5 gets the rabbit.
    roleObj->SetData(figures[std::clamp(role, 1, 3) - 1]);
    roleObj->Play("daiji", true);
}

void PopupPanel::SetShown(bool shown) {
    CanvasGroup& group = *node->Get<CanvasGroup>();
    group.alpha = shown ? 1 : 0;
    group.interactable = group.touchable = shown;
    root->SetActive(shown);
}

void PopupPanel::OpenPanel() {
    // A closing shrink that still runs would hide the panel at its end, after it was opened again.
    Tweens::Kill(root.Get());
    Tweens::Kill(rootImage->node);
    SetShown(true);
    // Closing leaves the scale at endScaleSize, so the start is set anew each time.
    root->SetScale(startScaleSize);
    ScaleTo(root, scaleParm, startScaleTime).SetEase(Ease::OutBack);
    FadeTo(rootImage, startFadeValue, startFadeTime).SetEase(Ease::Linear);
}

void PopupPanel::OnCloseButton() {
    FadeTo(rootImage, 0, 0.4f).SetEase(Ease::Linear);
    // Hidden only when the shrink is done, or the movement would not be seen.
    ScaleTo(root, endScaleSize, endScaleTime).SetEase(Ease::InBack).OnComplete([this] { SetShown(false); });
}
