/*
 * Draws the card of one room in one of three looks, chosen by the stored state of the room that
 * its node is named after. Refresh picks the look anew each time. The unlock runs apart from it:
 * ShowUnlockAnim starts the padlock and stores the room as open, and AnimComplete clears the card
 * when the padlock is done.
 */
#include "game/homescene/rooms/set_room_item.h"

#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/homescene/rooms/padlock.h"
#include "game/homescene/rooms/progress_bubble.h"
#include "game/homescene/rooms/rooms_manager.h"

void SetRoomItem::OnCreate() { anim->onComplete.Add(this, &SetRoomItem::AnimComplete); }

bool SetRoomItem::RoomIsLockState(const std::string& roomName) { return RoomsMannager::IsReached(roomName); }

std::string SetRoomItem::ShowUnLockStarNum(const std::string& roomName) {
    return roomName == "room2" || roomName == "room3" ? std::to_string(RoomsMannager::StarsToOpen(roomName))
                                                      : "";
}

// Locked shows mask, lock and bubble; waiting shows the mask and a rattling padlock; open shows
// none of them.
void SetRoomItem::Refresh() {
    const bool isUnLock = RoomIsLockState(node->name), isOpen = RoomsMannager::IsOpen(node->name);
    unLockMask->SetActive(!isOpen);
    Lock->SetActive(!isUnLock);
    proBu->node->SetActive(!isUnLock);
    anim->node->SetActive(false);
    if (!isUnLock)
        ShowProgress();
    else if (!isOpen)
        Padlock::Rattle(*anim);
}

void SetRoomItem::ShowProgress() {
    // At least 1, so that a room wanting no stars doesn't cause a division by zero.
    const int stars = Board().allStarCount, wanted = std::max(RoomsMannager::StarsToOpen(node->name), 1);
    starNumText->SetText(Format("<color=#C4FF94>{}</color>/{}", stars, ShowUnLockStarNum(node->name)));
    // The casts avoid integer division: 30 stars of 60 give 0.5, not 0.
    proBu->setWaterYpos(static_cast<float>(stars) / static_cast<float>(wanted));
}

void SetRoomItem::ShowUnlockAnim(const std::string& roomName) {
    Padlock::SpringOpen(*anim);
    // Stored at the start, so the room counts as open even if the animation is cut short.
    RoomsMannager::StoreOpen(roomName);
}

void SetRoomItem::AnimComplete(int, const std::string& animation) {
    // The rattle plays on the same skeleton, so its completion arrives here too and must not clear
    // the card.
    if (Padlock::HasOpened(animation)) CloseAnim();
}

void SetRoomItem::CloseAnim() {
    unLockMask->SetActive(false);
    anim->node->SetActive(false);
}
