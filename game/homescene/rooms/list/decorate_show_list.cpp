/*
 * Builds the list of furniture as plain rows under `grid` whenever the node is enabled: a header
 * for the room, then a title and a row of cells for each suit. CreateItemCell is a routine with
 * two pauses, so the rows come in three goes. RealHide destroys them before it switches the node
 * off, so the next opening starts with an empty grid. DecorateListCell fills a single row.
 */
#include "game/homescene/rooms/list/decorate_show_list.h"

#include "engine/draw/text.h"
#include "game/homescene/rooms/decorate_data_manager.h"
#include "game/homescene/rooms/list/decorate_title_cell.h"
#include "game/homescene/rooms/list/room_show_info.h"
#include "game/homescene/rooms/room_manager.h"
#include "game/homescene/rooms/rooms_manager.h"
#include "game/homescene/rooms/style_cell.h"

void DecorateShowList::OnEnable() { StartRoutine(CreateItemCell()); }

Routine DecorateShowList::CreateItemCell() {
    constexpr size_t suitsAtOnce = 2;
    const std::vector<Room> rooms = RoomManager::instance->rooms;  // a login may replace them meanwhile
    if (rooms.empty()) co_return;
    roomsDone = 0;
    AddHeader(rooms.front());
    AddSuits(rooms.front(), 0, suitsAtOnce);
    co_await Seconds(0.75f);
    // With five suits, 0 and 1 are there at once and 2 to 4 follow here. With one suit this adds
    // nothing, as `from` is already past the end.
    AddSuits(rooms.front(), suitsAtOnce, SIZE_MAX);
    EndRoom();
    co_await Seconds(1.25f);
    for (size_t i = 1; i < rooms.size(); i++) {
        AddHeader(rooms[i]);
        AddSuits(rooms[i], 0, SIZE_MAX);
        EndRoom();
    }
}

void DecorateShowList::AddHeader(const Room& room) {
    roomShowPrefeb.Make(grid)->Get<RoomShowInfo>()->Init(room.name);
}

void DecorateShowList::AddSuits(const Room& room, size_t from, size_t to) {
    // The smaller bound lets callers pass SIZE_MAX for "to the last suit".
    for (size_t i = from; i < std::min(to, room.suitLockInfos.size()); i++) {
        const auto& [suit, styles] = room.suitLockInfos[i];
        listTitle.Make(grid)->GetInChildren<Text>()->SetText(DecorateTitleCell::TitleOf(room.name, suit));
        ListCell.Make(grid)->Get<DecorateListCell>()->createItemCell(styles);
    }
}

void DecorateShowList::EndRoom() {
    constexpr int joints = 2;
    // The first and second rooms get a joint below them, the third gets none; CreateItemCell sets
    // the count back to 0 for each building.
    if (++roomsDone <= joints) listJoint.Make(grid);
}

// Open switches the node on, and OnEnable then starts the building.
void DecorateShowList::Show() { Open(*node); }

void DecorateShowList::Hide() {
    Close([this] { RealHide(); });
}

void DecorateShowList::RealHide() {
    DestroyListAllClone();
    darkBg->SetActive(false);
    node->SetActive(false);
}

void DecorateShowList::DestroyListAllClone() {
    while (const Ref<Node> row = grid->Child(0)) row->Destroy();
}

void DecorateListCell::createItemCell(const Styles& infos) {
    // Each style looks up its own piece, since a suit can span several; the other overload looks
    // up one piece for all its styles.
    for (const StylePtr& style : infos)
        levelUpItemCell.Make(node)->Get<DecoratelevelUpItemCell>()->Init(
            style, RoomsMannager::Instance->PieceOf(*style));
}

void DecorateListCell::createItemCell(const Styles& infos, const std::string& itemName,
                                      const std::string& roomName) {
    if (infos.empty()) return;
    // Comes before the cells are made, so that their Init already meets the first style as the
    // player's own.
    DecorateDataManager::setItemSkinUnlock(*infos.front());
    const Ref<DecorateItem> piece = RoomsMannager::Instance->PieceOf(roomName, itemName);
    for (const StylePtr& style : infos)
        levelUpItemCell.Make(node)->Get<DecoratelevelUpItemCell>()->Init(style, piece);
}
