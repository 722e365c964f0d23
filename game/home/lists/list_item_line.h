#pragma once
#include <vector>

#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"

class ListItemCell;

// A row of a level list: two cards on phones, three on tablets.
class ListItemLine : public Component {
public:
    void Show(const LevelList& levels, int first, int count);

private:
    std::vector<Ref<ListItemCell>> itemCellList;  // from the left
    FIELDS(itemCellList)
};
