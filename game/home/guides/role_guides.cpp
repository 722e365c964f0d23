#include "game/home/guides/role_guides.h"

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/scene/routine.h"
#include "game/core/board/login_state.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/core/seams/home_friends.h"
#include "game/core/tools/screen_tools.h"
#include "game/home/guides/home_guides.h"
#include "game/home/guides/role_panels.h"
#include "game/home/screen/home_buttons.h"
#include "game/level/props/panels.h"

static HomeController& Home() { return *HomeController::Instance; }

// On another device.
static bool HasMetFirstRole() {
    return LoginState::isLogin && UserInfoMgr::Instance->userInfo->mainMissionRole1 != 0;
}

void RoleGuides::CheckRoleUnlock() {
    const Ref<HomeFriends> friends = HomeFriends::Instance;
    if (!friends) return;
    const int newcomer = friends->CheckUnlockRole();
    if (newcomer == 1) buttons->ShowFirstRole();
    if (newcomer > 1) UnLockRole(newcomer);
    if (HasMetFirstRole()) {
        Preferences::SetInt(PrefsKey::FirstRoleShow, 1);
        friends->SetRoleLevelTutor();
    }

    if (Preferences::Has(PrefsKey::FirstRoleShow)) {
        for (int role = 1; role <= friends->GetRoleUnlockNum(); role++) friends->CreateRole(role);
    } else if (ScenePath::Instance->allStarCount >= friends->ConditionStar(1)) {
        const Ref<Node> panel = SAUtil::LoadPrefabs("UIRoleGuide", Home().uiCanvasTF);
        if (!panel) return;
        panel->Get<UIRoleGuide>()->Init();
        Preferences::SetInt(PrefsKey::FirstRoleShow, 1);
        Preferences::Save();
    }
}

void RoleGuides::UnLockRole(int roleID) {
    const Ref<Node> panel = SAUtil::LoadPrefabs("UIUnlockRolePanel", Home().uiCanvasTF);
    if (!panel) return;
    panel->Get<UIUnlockRolePanel>()->Init(roleID);
    Home().armoireWarn->SetActive(true);
}

void RoleGuides::CharacterTutor() {
    Log::Write("show character tutor");
    HomeGuides::ForgoStoryGuide();
    if (!Preferences::Has("dialogueTutor")) StartRoutine(PointAtDialogue());
}

Routine RoleGuides::PointAtDialogue() {
    Panels::homeMapMoves = false;
    HomeController::isInTutorial = true;
    co_await Seconds(0.15f);
    TutorMgr::Get().Show({dialogueTutorRect->WorldPosition(), dialogueTutorRect->Size(), dialoguetutorImg});
}
