/*
 * Shows the panels that greet a friend, where UIRoleGuide creates role 1 as soon as it opens and
 * UIUnlockRolePanel creates its role only on the Next tap, after which either panel destroys
 * itself.
 */
#include "game/home/guides/role_panels.h"

#include "engine/core/log.h"
#include "engine/draw/image.h"
#include "game/characters/figures/character_mgr.h"
#include "game/core/board/scene_path.h"
#include "game/core/seams/home_controller.h"

void UIRoleGuide::Init() {
    node->SetActive(true);
    Log::Write("UIRoleGuide");
    ScenePath::Instance->notShowDialogueTutor = true;
    CharacterMgr::Instance->CreateRole(1);
}

void UIRoleGuide::OnClickBtnNextCallback() {
    HomeController::Instance->CharacterTutor();
    node->Destroy();
}

// The first friend has a panel of their own.
void UIUnlockRolePanel::Init(int role) {
    roleID = role;
    node->SetActive(role != 1);
    // Only roles 2 and 3 have a figure and a picture here: role 2 takes sprites[0], role 3
    // sprites[1]. An id such as 4 shows the panel without either.
    if (role != 2 && role != 3) return;
    roleObj = (role == 2 ? role2 : role3).Make(trans);
    roleObj->SetAnchoredPosition({0, 0});
    image->SetSprite(sprites.at(role == 2 ? 0 : 1));
}

void UIUnlockRolePanel::OnClickNextCallback() {
    CharacterMgr::Instance->CreateRole(roleID);
    node->Destroy();
}
