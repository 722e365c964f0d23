/*
 * Reads the furniture table and answers lookups in it. LoadDecorateJson empties the tables, then
 * passes each record to AddStyle, which checks it and files one shared style by piece, by suit
 * and, where stars or a level open it, in the unlock tables. The lookups search linearly, because
 * the lists keep the table's order, and fall back on a shared empty object or null. References
 * they return point into the vectors, so they go stale when the table is loaded again.
 */
#include "game/homescene/rooms/room_manager.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/files.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/tools/json.h"
#include "game/core/tools/strict_table.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/startup/pictures/furniture_prefetch.h"

// The address of a static object is a constant, so the pointer holds it before other files'
// globals are constructed.
static RoomManager allFurniture;
RoomManager* const RoomManager::instance = &allFurniture;

// AddStyle relies on the empty list when it looks for a repeated name, since a piece has no group
// until its first style is filed.
const Styles& Room::StylesOf(const std::string& piece) const {
    static const Styles none;
    const auto found = std::ranges::find(unlockInfos, piece, &Groups::value_type::first);
    return found == unlockInfos.end() ? none : found->second;
}

const Room& RoomManager::getRoom(const std::string& roomName) const {
    static const Room none;
    const auto found = std::ranges::find(rooms, roomName, &Room::name);
    return found == rooms.end() ? none : *found;
}

// An unknown room yields no groups, so the loop doesn't run and the answer is null. Otherwise the
// first match in the table's order wins.
StylePtr RoomManager::FindStyle(const std::string& roomName, const std::string& style) const {
    for (const auto& [piece, styles] : getRoom(roomName).unlockInfos)
        if (const auto found = std::ranges::find(styles, style, &unlockItemInfo::name); found != styles.end())
            return *found;
    return nullptr;
}

namespace MyDataSourceMgr {

// couponNum isn't demanded here, as ReadStyle has a default for it. The sprite has to be a plain
// file name because the picture paths are put together from it.
static bool IsWhole(const Json& record) {
    return StrictTable::HasKeys(record, {"name", "lockType", "sprite", "starCount", "description", "category",
                                         "Designated_Level_ID", "Suit_ID", "Level_show_index", "coinNum",
                                         "pos_x", "pos_y", "width", "height"}) &&
           Files::IsPlainName(TextIn(record, "sprite"));
}

static unlockItemInfo ReadStyle(const Json& record, const std::string& room, const std::string& piece) {
    constexpr int usualCoupons = 5;
    const auto length = [&](const char* key) { return static_cast<float>(NumberIn(record, key)); };
    return {.roomName = room,
            .name = TextIn(record, "name"),
            .lockType = IntIn(record, "lockType"),
            .spriteName = TextIn(record, "sprite"),
            .starCount = IntIn(record, "starCount"),
            .descripton = TextIn(record, "description"),
            .category = TextIn(record, "category"),
            .Designated_Level_ID = TextIn(record, "Designated_Level_ID"),
            .suitID = TextIn(record, "Suit_ID"),
            .decorateGameItemName = piece,
            .Level_show_index = IntIn(record, "Level_show_index"),
            .coinNum = IntIn(record, "coinNum"),
            .pos_x = length("pos_x"),
            .pos_y = length("pos_y"),
            .width = length("width"),
            .height = length("height"),
            .couponNum = IntIn(record, "couponNum", usualCoupons)};
}

// A new name opens a group at the end, so groups stand in the order in which their names first
// appear. Both arms of the choice yield a reference to the stored pair, so the style lands in the
// list itself and not in a copy.
static void AddTo(Room::Groups& groups, const std::string& name, const StylePtr& style) {
    const auto found = std::ranges::find(groups, name, &Room::Groups::value_type::first);
    (found == groups.end() ? groups.emplace_back(name, Styles()) : *found).second.push_back(style);
}

// Neither emplace replaces an entry. If two styles want 20 stars, the first goes into
// starUnlockItems and gets a goal in UnlockItemList; for the second, emplace reports false and the
// function returns without a goal. Styles with another kind of lock stop at the first half of the
// condition and never touch the star table.
static void NoteWhatOpens(const StylePtr& style) {
    if (style->lockType == FurnitureLock::level) LevelUnlockItems.emplace(style->Designated_Level_ID, style);
    if (style->lockType != FurnitureLock::stars || !starUnlockItems.emplace(style->starCount, style).second)
        return;
    FinishUnlockManager::UnlockItemList.push_back(FinishUnlockManager::CreatUnlockInfo(
        style->starCount, style->spriteName, UnlockItemType::Decorate, style->descripton, style->roomName));
}

static void AddStyle(Room& room, const std::string& piece, const Json& record) {
    const std::string name = TextIn(record, "name");
    // Both checks come before anything is stored, so a rejected record leaves no trace in the
    // groups, the save records or the download list. Names are compared within the same piece.
    if (!IsWhole(record) || std::ranges::count(room.StylesOf(piece), name, &unlockItemInfo::name) > 0)
        return Log::Error(Format("the furniture table has a faulty style: {} {} {}", room.name, piece, name));
    const StylePtr style = std::make_shared<unlockItemInfo>(ReadStyle(record, room.name, piece));
    // Both groupings hold the same pointer, so a change to the style through one shows in the
    // other.
    AddTo(room.unlockInfos, piece, style);
    AddTo(room.suitLockInfos, style->suitID, style);
    DecorationRecord::InitRecordDecorate(room.name, piece, name);
    if (SpriteAltasMgr::instance)
        SpriteAltasMgr::instance->decorateDownLoadList.push_back(room.name + "|" + name);
    NoteWhatOpens(style);
}

void LoadDecorateJson(const std::string& json) {
    // Everything is emptied before parsing, so an unreadable table leaves no furniture instead of
    // the old one. Goals of other types stay in UnlockItemList.
    allFurniture.rooms.clear();
    starUnlockItems.clear();
    LevelUnlockItems.clear();
    std::erase_if(FinishUnlockManager::UnlockItemList,
                  [](const auto& goal) { return goal.type == UnlockItemType::Decorate; });
    const Json table = ParseJson(json);
    if (!table.is_object()) return Log::Error("the furniture table can't be read");
    for (const auto& [roomName, pieces] : table.items()) {
        // The reference stays good for this turn of the loop only, since the next emplace_back may
        // move the rooms.
        Room& room = allFurniture.rooms.emplace_back(Room{.name = roomName});
        for (const auto& piece : pieces.items())
            for (const Json& record : ListIn(pieces, piece.key())) AddStyle(room, piece.key(), record);
    }
    // Started after the loop, when AddStyle has queued the pictures of all accepted styles.
    if (SpriteAltasMgr::instance) SpriteAltasMgr::instance->BeginLoadDecorateImage();
}

void SetRoomUnLockFactor() {
    // Reads the board at the moment of the call, so later changes there need another call. The
    // first room is missing because it counts as open whatever is stored.
    roomUnLockFactor = {{"room2", Board().room2_Unlock}, {"room3", Board().room3_Unlock}};
}

}  // namespace MyDataSourceMgr
