/*
 * Runs the friends' panel, which slides in and shows one friend at a time with favour, figure and
 * level cards. RoleListBtnClick does the switching, also for the first friend shown, and hands the
 * freshly worked out favour on to the cards. The two marks on the board, isPanelShowing and
 * roleUIOpen, are set on the way in and cleared at different moments on the way out.
 */
#include "game/characters/roles/role_ui.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "engine/scene/stage.h"
#include "engine/ui/scroll_area.h"
#include "game/characters/figures/character_anim_controller.h"
#include "game/characters/missions/dialogue_guide.h"
#include "game/characters/rewards/prize_motion.h"
#include "game/characters/roles/role_button_ui.h"
#include "game/characters/roles/role_game_item.h"
#include "game/characters/roles/role_level_detail.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/board/scene_path.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/core/widgets/panel_tip.h"
#include "game/level/props/panels.h"
#include "game/platform/reports/tga_event.h"
#include "game/story/catalogue/game4_story.h"

using GPLocalizeMgr::GetLocalizedValue;

Ref<Node> Panels::ShowRoleUIPanel() {
    if (!Guide::homeMapMoves || Board().roleUIOpen) return nullptr;
    TGAEvent::CommonTrackEvent("click_favorable");
    const Ref<Node> panel = Open("RoleFavoraUI");
    // Set only when a panel did open, so a failed try doesn't block the next one.
    Board().roleUIOpen = panel != nullptr;
    return panel;
}

// ---- coming and going

void RoleUI::OnEnable() {
    Board().isPanelShowing = true;
    // Unseen and untouchable until PlayTween, after 0.2 seconds, hands over to SlidingPanel.
    canvasGroup->alpha = 0;
    canvasGroup->touchable = false;
    TutorMgr::Get().Hide();
    entrance = StartRoutine(PlayTween());
}

void RoleUI::OnStart() { RoleListBtnClick(RoleManager::Get().curRoleUID); }

// The dialogue guide ends here, with a look at the first level.
Routine RoleUI::PlayTween() {
    co_await Seconds(0.2f);
    SlidingPanel::OnEnable();
    co_await Seconds(startMoveTime);
    Guide::End();
    // OnStart has filled the cards by now; a length of 0 means that there is no level to point at.
    if (!DialogueGuide::IsDue() || RoleManager::GetRoleLevelTutor() != 0 || length == 0) co_return;
    RoleManager::SetRoleLevelTutor();
    DialogueGuide::PointAt(levelTutor);
}

void RoleUI::OnClickCloseBtn() {
    // PlayTween would have ended the guide after the slide; when it is stopped before that, the
    // guide has to end here.
    if (entrance.IsRunning()) Guide::End();
    entrance.Stop();
    Board().isPanelShowing = false;
    SlidingPanel::OnClickCloseBtn();
}

void RoleUI::OnSlidOut() {
    hasLeft = true;
    // The open mark falls only now and not at the click, so that no second panel opens while this
    // one slides out.
    Board().roleUIOpen = false;
    node->DestroyAfter(PrizeMotion::lingerSeconds);
}

// Once it has left, the marks may be another panel's.
void RoleUI::OnDestroy() {
    if (!IsLeaving()) Board().isPanelShowing = false;
    if (!hasLeft) Board().roleUIOpen = false;
}

void RoleUI::UnlockTipMessage(const std::string& message) { unlockPop->Show(message); }

// ---- one friend

void RoleUI::RoleListBtnClick(int roleID) {
    RoleManager& roles = RoleManager::Get();
    const RoleItemData& role = roles.GetRoleData(roleID);
    roles.SetRoleRedDotState(roleID, 0);
    if (HomeController::Instance) HomeController::Instance->ChangeRoleUIBtnRedDot();
    const FavourProgress favour = roles.UpdateRoleFavorableLevel(role);
    RefreshRoleUI(roleID);
    // This sets length, which FlashNewLevel compares with, so the two calls can't swap places.
    RefreshRoleList(roleID, favour);
    FlashNewLevel(roleID);
    roles.curRoleUID = roleID;

    nameText->SetText(GetLocalizedValue(role.roleName));
    favoraLevelText->SetText(std::to_string(favour.level));
    favoraText->SetText(Format("{}/{}", favour.into, favour.span));
    favoraBar->SetFill(std::min(favour.Share(), 1.f));
    intructionText->SetText(GetLocalizedValue(role.roleIntroduction));
    gameTitleText->SetText(GetLocalizedValue(Format("ID_Role_Favorable_role{}_missiontitle", roleID)));
}

void RoleUI::RefreshRoleUI(int roleID) {
    int role = 0;
    for (const Ref<Node>& figure : roleAnimationGroup) {
        figure->SetActive(++role == roleID);
        if (const auto dressed = figure->Get<CharacterAnimController>(); dressed && role == roleID)
            dressed->WearOutfits(roleID);
    }
    for (const Ref<RoleButtonUI>& tab : roleBtnGroup) {
        tab->CkeckBtnState();
        tab->node->Get<Image>()->SetSprite(tab->roleID == roleID ? selectImg : disableImg);
    }
}

void RoleUI::RefreshRoleList(int roleID, const FavourProgress& favour) {
    const LevelList& levels = Game4Story::GetTagerList(contentType::character, roleID);
    length = std::min(levels.size(), roleGameGroup.size());
    for (size_t k = 0; k < roleGameGroup.size(); k++) {
        RoleGameItem& card = *roleGameGroup[k];
        card.node->SetActive(k < length);
        if (k >= length) continue;
        const int wanted = static_cast<int>(k) + 1;
        // Card k, counted from 0, opens at favour level k + 1. isFullUnlock opens it regardless,
        // but leaves the way to the next as the favour has it.
        card.LoadThumbnail(favour.level >= wanted || Board().isFullUnlock, levels[k], roleID);
        // At level 3 with a share of 0.4, the first two cards get 1, the third gets 0.4 and the
        // later ones 0. The last card shown has no next one and gets no value.
        const float onward = favour.level > wanted ? 1 : favour.level == wanted ? favour.Share() : 0;
        card.ShowWayToNext(k + 1 < length ? std::optional(onward) : std::nullopt);
    }
}

void RoleUI::FlashNewLevel(int roleID) {
    float x = 0;
    // Taken out of the map and the store together: the flash comes once, and CheckUnlockGamePass
    // doesn't bring it back in the next run.
    if (const auto pending = RoleManager::Get().gamePassDic.extract(roleID)) {
        RoleManager::SetUnlockGamePass(roleID, RoleManager::noGamePass);
        // A negative card turns into a huge number here and fails the test as well.
        if (const auto card = static_cast<size_t>(pending.mapped()); card < length) {
            x = gamePosition.at(card);
            roleGameGroup[card]->Flash();
        }
    }
    Stage::FlushLayout();  // a row that is still as short as before would spring back from there
    roleGameContent->Parent()->Get<ScrollArea>()->Stop();
    // Without a pending card x is still 0, so the row goes back to its start.
    roleGameContent->SetAnchoredPosition({x, roleGameContent->AnchoredPosition().y});
}

void RoleUI::GameButtonClick(const RoleGameItem& card) {
    TutorMgr::Get().Hide();
    // Cards from length on are hidden, and the arrows must not reach them. card.index has to be
    // the place in this list, because Show indexes with it.
    secondGameUI->Show({roleGameGroup.begin(), roleGameGroup.begin() + static_cast<std::ptrdiff_t>(length)},
                       card.index);
}
