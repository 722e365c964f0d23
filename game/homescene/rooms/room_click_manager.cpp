/*
 * Picks the piece in front under a tap, then acts on it in a second call. OnTap must have found a
 * piece before ShowOrHideLevelUp(true) in a reached room, which uses the remembered one; hiding
 * needs none.
 */
#include "game/homescene/rooms/room_click_manager.h"

#include "engine/input/gestures.h"
#include "engine/scene/screen.h"
#include "game/core/effects/audio_manager.h"
#include "game/homescene/rooms/decorate_hit_box.h"
#include "game/homescene/rooms/decorate_level_up.h"
#include "game/homescene/rooms/rooms_manager.h"
#include "game/homescene/rooms/set_room_item.h"
#include "game/homescene/unlock/star_unlock_tip.h"
#include "game/homescene/unlock/unlock_tips.h"

// No box counts as -1, so that even a piece whose parent is the first sibling, at 0, beats it.
static int DepthOf(const Ref<DecorateHitBox>& box) { return box ? box->node->Parent()->SiblingIndex() : -1; }

bool RoomClickManager::OnTap(const Gesture& gesture) {
    const Vec2 point = Screen::ToCanvas(gesture.focus);
    Ref<DecorateHitBox> front;
    // At equal depth the box that joined first stays in front.
    for (const Ref<DecorateHitBox>& box : allClickableObjs)
        if (box && box->IsHit(point) && DepthOf(box) > DepthOf(front)) front = box;
    // A tap that misses keeps the piece remembered from before.
    if (front) currentSource = front;
    return front != nullptr;
}

void RoomClickManager::ShowOrHideLevelUp(bool show) {
    if (!show) return DecorateLevelUp::OnScreen().Hide();
    AudioManager::PlayBtnSound();
    if (!RoomsMannager::IsReached(node->name))
        return UnlockTips::Instance->OpenStarUnLockTip({.roomName = node->name}, StarUnLockTip::forRoom);
    OnUnLockRoomClick();
    currentSource->Clicked();
}

void RoomClickManager::OnUnLockRoomClick() { node->Get<SetRoomItem>()->ShowUnlockAnim(node->name); }
