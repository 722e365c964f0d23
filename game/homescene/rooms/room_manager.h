#pragma once
#include <map>
#include <utility>

#include "game/homescene/rooms/unlock_item_info.h"

// A room's furniture, piece by piece and suit by suit.
struct Room {
    using Groups = std::vector<std::pair<std::string, Styles>>;  // in the table's order

    std::string name;
    Groups unlockInfos;    // by piece
    Groups suitLockInfos;  // by suit

    const Styles& StylesOf(const std::string& piece) const;  // empty for an unknown one
};

// All furniture there is. It stays while levels are played, since their stars open it.
struct RoomManager {
    static RoomManager* const instance;  // never none; without rooms until the table is read

    std::vector<Room> rooms;

    const Room& getRoom(const std::string& roomName) const;  // an empty one for an unknown name
    StylePtr FindStyle(const std::string& roomName, const std::string& style) const;  // or none
};

namespace MyDataSourceMgr {

inline std::map<int, StylePtr> starUnlockItems;           // the first style that wants so many stars
inline std::map<std::string, StylePtr> LevelUnlockItems;  // the first style that names a level

// A style that lacks a key, or repeats a name, is logged and left out.
void LoadDecorateJson(const std::string& json);
void SetRoomUnLockFactor();

}  // namespace MyDataSourceMgr
