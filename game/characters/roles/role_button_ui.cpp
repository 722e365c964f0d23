/*
 * Shows a friend's tab as locked or open and passes taps on to the RoleUI above it.
 */
#include "game/characters/roles/role_button_ui.h"

#include "engine/scene/node.h"
#include "game/characters/roles/role_store.h"
#include "game/characters/roles/role_ui.h"
#include "game/core/guide/tutor_mgr.h"

void RoleButtonUI::CkeckBtnState() {
    // OnClick goes by this stored value, so call this again whenever the lock state changes.
    isLock = RoleStore::GetRoleLockState(roleID) == RoleStore::Locked;
    redDot->SetActive(RoleStore::GetRoleRedDotState(roleID) == 1);
    LockImage->SetActive(isLock);
    UnlockImage->SetActive(!isLock);
}

void RoleButtonUI::OnClick() {
    const Ref<RoleUI> roleUI = node->GetInParents<RoleUI>();
    if (isLock) return roleUI->UnlockTipMessage("ID_Decoration_RoleLock_title");
    TutorMgr::Get().Hide();
    roleUI->RoleListBtnClick(roleID);
}
