/*
 * Hands consecutive levels to a row's cards from the left and hides the cards left over.
 */
#include "game/home/lists/list_item_line.h"

#include "engine/scene/node.h"
#include "game/home/lists/list_item_cell.h"
#include "game/level/catalogue/level_table.h"

void ListItemLine::Show(const LevelList& levels, int first, int count) {
    int place = 0;
    for (const Ref<ListItemCell>& cell : itemCellList) {
        // With `first` 6 and `count` 2, three cards get levels 6, 7 and none.
        const LevelPtr level = place < count ? LevelTable::At(levels, first + place) : nullptr;
        cell->node->SetActive(level != nullptr);
        if (level) cell->SetItemData(level);
        place++;
    }
}
