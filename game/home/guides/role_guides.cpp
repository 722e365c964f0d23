/*
 * Brings the friends into the house and greets the new ones. CheckRoleUnlock is the centre: it
 * asks RoleManager for a newcomer, creates the figures of unlocked friends, and sends the greeting
 * panels through WhenNewsIsTold, which holds them back while the decoration window is telling its
 * news. FirstRoleShow in the preferences parts two cases: unset, the first friend may still be
 * welcomed; set, the figures are created. CharacterTutor points at the first friend's dialogue.
 */
#include "game/home/guides/role_guides.h"

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/scene/routine.h"
#include "game/characters/figures/character_mgr.h"
#include "game/characters/figures/ui_character_base.h"
#include "game/characters/missions/dialogue.h"
#include "game/characters/missions/dialogue_guide.h"
#include "game/characters/missions/mission_store.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/board/login_state.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/guide.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/seams/game_events.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/screen_tools.h"
#include "game/home/guides/home_guides.h"
#include "game/home/guides/role_panels.h"
#include "game/home/screen/home_buttons.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/unlock/get_decorate_window.h"

static HomeController& Home() { return *HomeController::Instance; }

// On another device.
static bool HasMetFirstRole() {
    return LoginState::isLogin && UserInfoMgr::Instance->userInfo->mainMissionRole1 != 0;
}

void RoleGuides::OnCreate() { GameEvents::AccountReplaced.Add(this, &RoleGuides::OnAccountReplaced); }

// In an open house, who has moved in on another phone is there at once. Else they come when it opens, as it
// does after another player's login.
void RoleGuides::OnAccountReplaced() {
    After(0, [this] {
        if (!LoginState::isUseLocal || Board().curGameIndex != HomePage::rooms) return;
        CheckRoleUnlock();
        for (const auto& [role, friendThere] : CharacterMgr::Instance->roleDic) friendThere->InitSkin();
    });
}

void RoleGuides::CheckRoleUnlock() {
    RoleManager& roles = RoleManager::Get();
    // Until the roles are loaded and set up nothing happens at all, so a call that comes too early
    // has to be repeated.
    if (roles.roleItemList.empty() || !roles.AreRolesSetUp()) return;
    const int newcomer = roles.CheckUnlockRole();
    // Newcomer 1 is announced by the home buttons, higher numbers by a panel of their own.
    if (newcomer == 1) buttons->ShowFirstRole();
    if (newcomer > 1) WhenNewsIsTold([this, newcomer] { UnLockRole(newcomer); });
    // Must stand before the next test: with the key set here, a first friend met on another device
    // is created without a second welcome.
    if (HasMetFirstRole()) {
        Preferences::SetInt(PrefsKey::FirstRoleShow, 1);
        roles.SetRoleLevelTutor();
    }

    if (Preferences::Has(PrefsKey::FirstRoleShow)) {
        // Role numbers start at 1, so a count of 3 creates roles 1, 2 and 3.
        for (int role = 1; role <= roles.GetRoleUnlockNum(); role++) CharacterMgr::Instance->CreateRole(role);
    } else if (ScenePath::Instance->allStarCount >= roles.GetRoleData(1).conditionStar) {
        WhenNewsIsTold([this] { WelcomeFirstRole(); });
    }
}

// greet is taken by value, so it lives in the routine for as long as the wait lasts.
static Routine AfterNews(std::function<void()> greet) {
    co_await Until([] { return !GetDecorateWindow::IsTelling(); });
    greet();
}

// Else the window would come to lie over a friend's first words.
void RoleGuides::WhenNewsIsTold(std::function<void()> greet) {
    // With no news being told, the greeting runs within the call itself.
    if (!GetDecorateWindow::IsTelling()) return greet();
    StartRoutine(AfterNews(std::move(greet)));
}

void RoleGuides::WelcomeFirstRole() {
    if (Preferences::Has(PrefsKey::FirstRoleShow)) return;  // two calls may have waited
    const Ref<Node> panel = SAUtil::LoadPrefabs("UIRoleGuide", Home().uiCanvasTF);
    if (!panel) return;
    panel->Get<UIRoleGuide>()->Init();
    // Written only once the panel exists; if it can't be loaded, the key stays unset and the next
    // check may try again.
    Preferences::SetInt(PrefsKey::FirstRoleShow, 1);
    Preferences::Save();
}

void RoleGuides::UnLockRole(int roleID) {
    const Ref<Node> panel = SAUtil::LoadPrefabs("UIUnlockRolePanel", Home().uiCanvasTF);
    if (!panel) return;
    panel->Get<UIUnlockRolePanel>()->Init(roleID);
    Home().armoireWarn->SetActive(true);
}

void RoleGuides::CharacterTutor() {
    Log::Write("show character tutor");
    // Done even if the dialogue turns out not to be due.
    HomeGuides::ForgoStoryGuide();
    const bool isFirstTalkWaiting = MissionStore::MissionOf(1) == DialogueGuide::firstMission;
    if (DialogueGuide::IsDue() && isFirstTalkWaiting) StartRoutine(PointAtDialogue());
}

Routine RoleGuides::PointAtDialogue() {
    Guide::Begin(nullptr, Guide::finger | Guide::map);
    Game5FingerController::instance->BackToStartPos();
    co_await Seconds(0.15f);
    // Needs the first friend's figure in roleDic, so it must have been created before this guide
    // starts.
    const Ref<Dialogue> bubble = CharacterMgr::Instance->roleDic.at(1)->node->GetInChildren<Dialogue>();
    DialogueGuide::PointAt(dialogueTutorRect, dialoguetutorImg, bubble->node);
}
