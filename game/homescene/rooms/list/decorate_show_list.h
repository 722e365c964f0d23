#pragma once
#include "engine/scene/routine.h"
#include "engine/scene/scenes.h"
#include "game/homescene/rooms/list/list_pop_up.h"
#include "game/homescene/rooms/unlock_item_info.h"

struct Room;

// All furniture as plain rows that exist all at once, made in three goes so that it opens without a hitch.
// The home screen uses DecorateListView; the template Rooms/PlainList can take its place.
class DecorateShowList : public Component, private ListPopUp {
public:
    void Show();
    void Hide();
    void RealHide();

private:
    void OnEnable() override;
    Routine CreateItemCell();
    void AddHeader(const Room& room);
    void AddSuits(const Room& room, size_t from, size_t to);
    void EndRoom();
    void DestroyListAllClone();

    Template listTitle, ListCell, roomShowPrefeb, listJoint;
    Ref<Node> grid;
    int roomsDone = 0;

    FIELDS(listTitle, ListCell, roomShowPrefeb, listJoint, grid, darkBg, bgImg, contentTF)
    CALLS(Show, Hide)
};

// The styles of one suit in that list.
class DecorateListCell : public Component {
public:
    void createItemCell(const Styles& infos);
    // The styles of one piece instead; the player is given the first.
    void createItemCell(const Styles& infos, const std::string& itemName, const std::string& roomName);

private:
    Template levelUpItemCell;
    FIELDS(levelUpItemCell)
};
