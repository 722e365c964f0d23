/*
 * Keeps the lock state of each room as a number in the device's preferences and derives the
 * answers about rooms from it. The static questions need no screen. On a visit, UnLockRooms moves
 * rooms from reached to waiting, and StoreOpen later records them as open. Redraw makes cards and
 * furniture read the stored state again, so a state has to be stored before it is called.
 */
#include "game/homescene/rooms/rooms_manager.h"

#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/game_events.h"
#include "game/homescene/rooms/decorate_item.h"
#include "game/homescene/rooms/set_room_item.h"
#include "game/level/catalogue/my_data_source_mgr.h"

static std::string KeyOf(const std::string& roomName) { return Game5PrefsKey::RoomLockState + roomName; }

void RoomsMannager::OnCreate() {
    ScreenSingleton::OnCreate();
    // The catalogue has to take the account over first.
    GameEvents::AccountReplaced.Add(this, [this] { After(0, Redraw); });
}

int RoomsMannager::GetRoomLockState(const std::string& roomName) {
    return Preferences::GetInt(KeyOf(roomName));
}

void RoomsMannager::UpdateRoomLockState(const std::string& roomName, int unLockState) {
    Preferences::SetInt(KeyOf(roomName), unLockState);
    Preferences::Save();
    Redraw();
}

// Doesn't call Redraw, because the card's Refresh would hide the padlock while it is still
// springing open.
void RoomsMannager::StoreOpen(const std::string& roomName) {
    Preferences::SetInt(KeyOf(roomName), RoomState::open);
}

// A stored `reached` (1) doesn't count yet; it does once UnLockRooms has turned it into `waiting`
// (2).
bool RoomsMannager::IsReached(const std::string& roomName) {
    return IsOpen(roomName) || GetRoomLockState(roomName) == RoomState::waiting;
}

bool RoomsMannager::IsOpen(const std::string& roomName) {
    return roomName == firstRoom || GetRoomLockState(roomName) == RoomState::open;
}

int RoomsMannager::StarsToOpen(const std::string& roomName) {
    return roomName == "room2" ? Board().room2_Unlock : roomName == "room3" ? Board().room3_Unlock : 0;
}

// Opens nothing and compares no stars: it takes the room names from the table and moves 1 to 2.
// Rooms in other states stay as they are, so a second run changes nothing.
void RoomsMannager::UnLockRooms() {
    for (const auto& [room, stars] : MyDataSourceMgr::roomUnLockFactor)
        if (GetRoomLockState(room) == RoomState::reached) UpdateRoomLockState(room, RoomState::waiting);
}

void RoomsMannager::Redraw() {
    if (!Instance) return;
    for (const Ref<SetRoomItem>& card : Instance->SetRoomItemList) card->Refresh();
    for (const Ref<DecorateItem>& piece : Instance->node->GetAllInChildren<DecorateItem>()) piece->CatchUp();
}

void RoomsMannager::closeRoomAnim(int roomIndex) {
    // The index counts from 0 in the list's order. A negative one becomes a huge size_t, so at()
    // throws for it as for one past the end.
    SetRoomItemList.at(static_cast<size_t>(roomIndex))->CloseAnim();
}

Ref<DecorateItem> RoomsMannager::PieceOf(const unlockItemInfo& style) const {
    return PieceOf(style.roomName, style.decorateGameItemName);
}

Ref<DecorateItem> RoomsMannager::PieceOf(const std::string& roomName, const std::string& itemName) const {
    // The scene's node names have to match the table: piece "sofa" of "room2" is looked up as
    // "room2/pieces/sofa".
    const Ref<Node> piece = node->Find(roomName + "/pieces/" + itemName);
    return piece ? piece->Get<DecorateItem>() : nullptr;
}
