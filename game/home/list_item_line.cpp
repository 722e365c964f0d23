/*
 * Fills a row of cards with consecutive levels of each cell's mode and hides a card when count or
 * the list has no level for it, so with count 1 only the first card can show.
 */
#include "game/home/list_item_line.h"

#include "engine/scene/node.h"
#include "game/home/list_item_cell.h"
#include "game/level/my_data_source_mgr.h"

void ListItemLine::Show(int firstLevel, int count) {
    int place = 0;
    for (const Ref<ListItemCell>& cell : itemCellList) {
        const LevelPtr level = place < count
                                   ? MyDataSourceMgr::GetItemDataByIndex(cell->gameIndex, firstLevel + place)
                                   : nullptr;
        cell->node->SetActive(level != nullptr);
        if (level) cell->SetItemData(level);
        place++;
    }
}
