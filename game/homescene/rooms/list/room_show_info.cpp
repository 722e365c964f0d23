/*
 * Shows a room's header as open, as waiting for a tap, or as not yet reached, from what
 * RoomsMannager says. A tap runs ShowUnlockAnim, which records the room as open at once, while the
 * pictures change only when the padlock's animation completes. OnEnable compares with the recorded
 * state again, so a header that missed the end of the animation, or whose room was opened
 * elsewhere, catches up.
 */
#include "game/homescene/rooms/list/room_show_info.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/button.h"
#include "game/core/texts/localize.h"
#include "game/homescene/rooms/list/decorate_list_view.h"
#include "game/homescene/rooms/padlock.h"
#include "game/homescene/rooms/rooms_manager.h"

static constexpr std::string_view knownRooms[] = {"room1", "room2", "room3"};

// Their number for an unknown room.
static size_t IndexOf(const std::string& roomName) {
    // "room2" gives 1; "room9" isn't found, so the search ends at 3.
    return static_cast<size_t>(std::ranges::find(knownRooms, roomName) - knownRooms);
}

void RoomShowInfo::OnCreate() { anim->onComplete.Add(this, &RoomShowInfo::AnimComplete); }

void RoomShowInfo::Init(const ItemPtr& data, MyScrollView&) {
    // The cast throws if the entry is of another type.
    Init(dynamic_cast<const DecorateListCellData&>(*data).roomName);
}

void RoomShowInfo::Init(const std::string& roomName) {
    curRoomName = roomName;
    const bool isOpen = RoomsMannager::IsOpen(roomName), isReached = RoomsMannager::IsReached(roomName);
    // Has to come before Rattle: it hides the padlock, and Rattle shows it again.
    ShowOpen(isOpen);
    lockImg->SetActive(!isReached);
    lockText1->SetText(SetRoomUnLockStarText(roomName));
    unLockButton->SetInteractable(isReached && !isOpen);
    if (unLockButton->IsInteractable()) Padlock::Rattle(*anim);
}

void RoomShowInfo::ShowOpen(bool open) {
    // The flag serves as the index: false takes element 0, the locked look, and true takes element
    // 1.
    titleImg1->SetSprite(title1SpList.at(open));
    titleImg2->SetSprite(title2SpList.at(open));
    SetRoomTitleText(curRoomName, !open);
    anim->node->SetActive(false);
}

void RoomShowInfo::SetRoomTitleText(const std::string& roomName, bool isLocked) {
    // An unknown room has no index into the picture lists, so it gets a fixed title and leaves
    // before SetRoomStateImage.
    if (IndexOf(roomName) == std::size(knownRooms)) return titleText->SetText("人民大会堂");
    titleText->SetText(GPLocalizeMgr::GetLocalizedValue(roomName + "_name"));
    SetRoomStateImage(IndexOf(roomName), isLocked);
}

void RoomShowInfo::SetRoomStateImage(size_t roomIndex, bool isLocked) {
    roomMask->SetActive(isLocked);
    roomImg->SetSprite((isLocked ? roomLockSpList : roomSpList).at(roomIndex));
}

std::string RoomShowInfo::SetRoomUnLockStarText(const std::string& roomName) {
    return std::to_string(RoomsMannager::StarsToOpen(roomName));
}

void RoomShowInfo::ShowUnlockAnim() {
    // A second tap during the animation must not open the room again.
    unLockButton->SetInteractable(false);
    Padlock::SpringOpen(*anim);
    RoomsMannager::UpdateRoomLockState(curRoomName, RoomState::open);
    if (IndexOf(curRoomName) < std::size(knownRooms))
        RoomsMannager::Instance->closeRoomAnim(static_cast<int>(IndexOf(curRoomName)));
}

void RoomShowInfo::AnimComplete(int, const std::string& animation) {
    // Other animations, the rattle among them, leave the pictures as they are.
    if (Padlock::HasOpened(animation)) ShowOpen(true);
}

void RoomShowInfo::closeMySelfAnim() {
    if (RoomsMannager::GetRoomLockState(curRoomName) == RoomState::open) ShowOpen(true);
}
