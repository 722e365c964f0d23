#pragma once
#include <string>
#include <vector>

#include "game/core/tools/screen_singleton.h"

class DecorateItem;
class SetRoomItem;
struct unlockItemInfo;

// How far a room is open, as the device stores it.
namespace RoomState {
inline constexpr int locked = 0;
inline constexpr int reached = 1;  // stored by older versions; it waits from the next visit on
inline constexpr int waiting = 2;  // for the player's tap
inline constexpr int open = 3;
}  // namespace RoomState

// The three rooms of the house, which open one after the other. Their states can be asked in any scene.
class RoomsMannager : public ScreenSingleton<RoomsMannager> {
public:
    static constexpr const char* firstRoom = "room1";  // open whatever its state says
    static constexpr int listClosed = 1, listOpen = 2;
    int listType = listClosed;  // of the list of all furniture

    static int GetRoomLockState(const std::string& roomName);
    static void UpdateRoomLockState(const std::string& roomName, int unLockState);
    static void StoreOpen(const std::string& roomName);  // leaves its card alone, which is playing the unlock
    static bool IsReached(const std::string& roomName);  // open, or only waiting for a tap
    static bool IsOpen(const std::string& roomName);
    static int StarsToOpen(const std::string& roomName);  // 0 for a room that wants none

    static void Redraw();  // cards and furniture, as they are stored now; nothing away from home
    static void UnLockRooms();
    void closeRoomAnim(int roomIndex);
    Ref<DecorateItem> PieceOf(const unlockItemInfo& style) const;  // none when the map has no such piece
    Ref<DecorateItem> PieceOf(const std::string& roomName, const std::string& itemName) const;

private:
    void OnCreate() override;
    void OnStart() override { UnLockRooms(); }

    std::vector<Ref<SetRoomItem>> SetRoomItemList;
    FIELDS(SetRoomItemList)
};
