/*
 * Runs the wardrobe screen from its entrance to its destruction. The current role lives in
 * ArmoireManager, and the shelf and the preview figure are found through it: ShowRole sets it,
 * then chooses the first tab, fills the cells and dresses the figure in the stored choices. Roles
 * count from 1, while the node groups and icon names are indexed from 0. Closing plays the exit
 * tweens and clears armoireUIOpen at their end, which lets Wardrobe open the screen again.
 */
#include "game/homescene/wardrobe/armoire_ui.h"

#include <algorithm>

#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "game/characters/figures/character_anim_controller.h"
#include "game/characters/outfits/armoire_data_manager.h"
#include "game/characters/outfits/armoire_manager.h"
#include "game/characters/roles/role_manager.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/core/widgets/panel_tip.h"
#include "game/homescene/wardrobe/armoire_list_item_cell.h"
#include "game/platform/reports/tga_event.h"

namespace {

constexpr float kEnterDelay = 0.2f, kEnterScale = 0.5f, kEnterSeconds = 0.35f;
constexpr float kLeaveScale = 0.6f, kLeaveSeconds = 0.2f, kDestroyDelay = 0.18f;

ArmoireManager& Wardrobes() { return *ArmoireManager::Instance; }
std::string RoleName() { return ArmoireManager::armoireIconArray.at(Wardrobes().currentRole - 1); }

// An index outside the group hides all of its nodes.
void ShowOnly(const std::vector<Ref<Node>>& group, int index) {
    for (int i = 0; i < std::ssize(group); i++) group[i]->SetActive(i == index);
}

void MarkClosed() { Board().isPanelShowing = Board().armoireUIOpen = false; }

}  // namespace

void ArmoireUI::OnStart() {
    Board().isPanelShowing = true;
    canvasGroup->alpha = 0;
    // Enter turns this back on after its delay, so the screen takes no taps while it is still
    // fully transparent.
    canvasGroup->interactable = false;
    if (TutorMgr::instance) TutorMgr::instance->Hide();
    entrance = StartRoutine(Enter());
    ChangeRoleBtn->SetActive(RoleManager::GetRoleUnlockNum() > 1);
    ShowRole(1);
}

Routine ArmoireUI::Enter() {
    co_await Seconds(kEnterDelay);
    FadeTo(canvasGroup, 1, startFadeTime);
    canvasGroup->interactable = true;
    moveAbleDialogue->SetScale(kEnterScale);
    ScaleTo(moveAbleDialogue, 1, kEnterSeconds).SetEase(Ease::Linear);
}

// ---- friends

void ArmoireUI::ChangeNextRole(int index) {
    // At least 1, so the wrap below lands on a valid role even if none is counted as unlocked.
    // With three roles, 3 plus 1 gives 4 and wraps to 1, while 1 minus 1 gives 0 and wraps to 3.
    const int count = std::max(1, RoleManager::GetRoleUnlockNum());
    const int next = Wardrobes().currentRole + index;
    ShowRole(next < 1 ? count : next > count ? 1 : next);
}

void ArmoireUI::ShowRole(int roleID) {
    // Set before the rest, because the shelf and the preview below read it back through RoleName
    // and Preview.
    Wardrobes().currentRole = roleID;
    nameText->SetText(GPLocalizeMgr::GetLocalizedValue(RoleManager::Get().GetRoleData(roleID).roleName));
    ShowOnly(roleAnimationGroup, roleID - 1);
    ChangeBtnChoose(0);
    OnArmoireDecorateClick(ArmoireManager::positions.front());
    ChangeCurrentRoleArmoire();
    Preview().DoDaZhaoHu();
}

CharacterAnimController& ArmoireUI::Preview() const {
    return *roleAnimationGroup.at(Wardrobes().currentRole - 1)->Get<CharacterAnimController>();
}

void ArmoireUI::ChangeCurrentRoleArmoire() { Preview().PutOnChosen(Wardrobes().currentRole); }

void ArmoireUI::TryOn(const std::string& outfit) {
    CharacterAnimController& preview = Preview();
    preview.ChangeSkin(std::to_string(Wardrobes().currentRole), outfit);
    // The callback keeps the controller picked here, so it still reaches the same figure if
    // currentRole changes before it runs.
    preview.DoGaoXing([&preview] { preview.DoIdle(); });
}

// ---- positions

void ArmoireUI::ChangeBtnChoose(int index) { ShowOnly(armoireChooseGroup, index); }

void ArmoireUI::OnArmoireDecorateClick(std::string position) {
    // A reference and not a copy: Init may change a record's lockType, and that has to land in the
    // manager's list.
    std::vector<armoireItemInfo>& items = Wardrobes().getRoleArmoire(RoleName()).unlockInfos[position];
    while (ItemCellContent->ChildCount() < std::ssize(items)) cellTemplate.Make(ItemCellContent);
    // Cells are added when short but not removed: going from 9 items to 4 keeps nine cells, fills
    // numbers 0 to 3 and hides the other five.
    for (int i = 0; i < ItemCellContent->ChildCount(); i++) {
        const Ref<Node> cell = ItemCellContent->Child(i);
        cell->SetActive(i < std::ssize(items));
        if (i < std::ssize(items)) cell->Get<ArmoireListItemCell>()->Init(items[i]);
    }
    // Follows the loop, because Init has just updated the marks of the items shown.
    ShowNews();
    TGAEvent::TrackCommonEvent("tab_" + position);
}

void ArmoireUI::ShowNews() {
    for (size_t i = 0; i < positionNewImg.size(); i++)
        positionNewImg[i]->SetActive(Wardrobes().HasNews(RoleName(), ArmoireManager::positions.at(i)));
    HomeController::Instance->armoireWarn->SetActive(Wardrobes().GetArmoireNewState());
}

void ArmoireUI::UnlockTipMessage(std::string message) { unlockPop->Show(message); }

// ---- leaving

void ArmoireUI::OnClickCloseBtn() {
    Board().isPanelShowing = false;
    AudioManager::PlayBtnSound();
    // Stopped before the exit begins: an entrance resuming after a quick close would turn taps
    // back on and start the fade-in again.
    entrance.Stop();
    Tweens::Kill(canvasGroup.Get());
    Tweens::Kill(moveAbleDialogue.Get());
    canvasGroup->interactable = false;
    FadeTo(canvasGroup, 0, fadeTime).SetDelay(delayTime);
    ScaleTo(moveAbleDialogue, kLeaveScale, kLeaveSeconds).SetEase(Ease::Linear).OnComplete([this] {
        // The inactive node is what tells OnDestroy, 0.18 seconds later, that the flags were
        // already cleared here.
        node->SetActive(false);
        MarkClosed();
        node->DestroyAfter(kDestroyDelay);
    });
}

// One that was closed has said so already, and the next may be open by now.
void ArmoireUI::OnDestroy() {
    // A node still active was destroyed without reaching the end of OnClickCloseBtn, so the flags
    // are cleared here instead.
    if (node->IsActiveSelf()) MarkClosed();
}
