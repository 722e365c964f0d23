/*
 * Shows one level of a friend enlarged, taking its texts, sprite and lock from the card it was
 * opened from. Show keeps the chapter's cards, and the arrows move index along them, with
 * NextGameClick refilling the same widgets each time.
 */
#include "game/characters/roles/role_level_detail.h"

#include <utility>

#include "engine/draw/backdrop_blur.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/characters/roles/role_game_item.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/level/catalogue/level_navigation.h"

static constexpr float fadeSeconds = 0.3f;

void RoleLevelDetail::Show(std::vector<Ref<RoleGameItem>> chapter, int curIndex) {
    cards = std::move(chapter);
    // A HideSecondUI still under way would otherwise shrink and fade against the new entrance.
    Tweens::Kill(secondMaskBg->node);
    Tweens::Kill(secondGamePanel->node);
    node->SetActive(true);
    secondMaskBg->SetAlpha(0);
    FadeTo(secondMaskBg, 0.6f, fadeSeconds);
    secondGamePanel->node->SetScale(0.6f);
    ScaleTo(secondGamePanel->node, 1, 0.35f).SetEase(Ease::OutBack);
    FadeTo(secondGamePanel, 0.9f, 0.1f).SetEase(Ease::Linear);
    NextGameClick(curIndex, 0);
}

void RoleLevelDetail::NextGameClick(int curIndex, int nextIndex) {
    // The sum must be a place in cards, or at() throws. The arrows keep to this by vanishing at
    // the ends: with three cards, index 0 has no left one and index 2 no right one.
    index = curIndex + nextIndex;
    const RoleGameItem& card = *cards.at(static_cast<size_t>(index));
    curJig = card.jigSawItemData;
    secondGameBtn->SetActive(card.isGameUnlock);
    secondGamePassLevelText->node->SetActive(card.isGameUnlock);
    secondFavorable->SetActive(!card.isGameUnlock);
    secondMaskImg->SetActive(!card.isGameUnlock);
    secondGamePassLevelText->SetText(card.nameText->GetText());
    secondFavorabletText->SetText(card.favorableText->GetText());
    secondLockGamePassLevelText->SetText(card.lockText->GetText());
    secondGameImg->SetSprite(card.gameImage->GetSprite());
    secondLeftBtn->SetActive(index > 0);
    secondRightBtn->SetActive(index + 1 < std::ssize(cards));
}

void RoleLevelDetail::Slide(int step) {
    constexpr float offScreen = 1200, slideSeconds = 0.2f;
    // A click while the card slides out is dropped; the lock opens as soon as the card starts to
    // come back.
    if (std::exchange(isLock, true)) return;
    const float from = offScreen * static_cast<float>(step);
    // With step 1 the card leaves to -1200, is refilled there and comes back from 1200; step -1
    // mirrors this.
    MoveLocalX(secondGameBG, -from, slideSeconds).OnComplete([this, step, from] {
        NextGameClick(index, step);
        MoveLocalX(secondGameBG, 0, slideSeconds).From(from);
        isLock = false;
    });
}

void RoleLevelDetail::GameBtnClick() {
    TutorMgr::Get().Hide();
    LevelNavigation::PlayRoleLevel(curJig);
}

void RoleLevelDetail::HideSecondUI() {
    FadeTo(secondMaskBg, 0, fadeSeconds).SetDelay(fadeSeconds);
    ScaleTo(secondGamePanel->node, 0.4f, fadeSeconds).SetEase(Ease::InBack).OnComplete([this] {
        node->SetActive(false);
    });
}
