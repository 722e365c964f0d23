/*
 * Draws a level's card in the role panel and answers the finger on it. RoleGameItemClick handles
 * the touches and passes a tap to the RoleGameItem above it, which hands itself to RoleUI; what
 * happens next is decided there.
 */
#include "game/characters/roles/role_game_item.h"

#include <utility>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/characters/roles/role_level_picture.h"
#include "game/characters/roles/role_ui.h"
#include "game/core/effects/audio_manager.h"

void RoleGameItem::LoadThumbnail(bool isUnLock, LevelPtr level, int roleID) {
    isGameUnlock = isUnLock;
    // The parameter is moved from, so the lines below read the member.
    jigSawItemData = std::move(level);
    lockUI->SetActive(!isUnLock);
    lockImage->SetActive(!isUnLock);
    unlockUI->SetActive(isUnLock);
    nameText->SetText(RoleLevelPicture::TitleOf(roleID, jigSawItemData->sequence));
    RoleLevelPicture::ShowOnCard(jigSawItemData->name, gameImage);
}

void RoleGameItem::ShowWayToNext(std::optional<float> share) {
    // No share hides the bar with its well; a share of 0 shows it empty.
    nextBar->node->Parent()->SetActive(share.has_value());
    nextBar->SetFill(share.value_or(0));
}

void RoleGameItem::Flash() {
    constexpr float leftOfCard = -350, rightOfCard = 400;
    MoveLocalX(flashLight, rightOfCard, 1).From(leftOfCard);
}

void RoleGameItem::OnButtonClick() { node->GetInParents<RoleUI>()->GameButtonClick(*this); }

// ---- under the finger

static constexpr float pressedScale = 0.94f, pressSeconds = 0.1f;

void RoleGameItemClick::OnTouchDown(const Pointer&) {
    // pointEnter keeps a repeated touch from starting the shrinking again.
    if (!std::exchange(pointEnter, true)) ScaleTo(node, pressedScale, pressSeconds);
}

void RoleGameItemClick::OnTouchExit(const Pointer&) {
    pointEnter = false;
    ScaleTo(node, 1, pressSeconds);
}

void RoleGameItemClick::OnClick(const Pointer& pointer) {
    // Lets the card grow back and clears pointEnter, so that the next touch shrinks it again.
    OnTouchExit(pointer);
    AudioManager::PlayBtnSound();
    node->GetInParents<RoleGameItem>()->OnButtonClick();
}
