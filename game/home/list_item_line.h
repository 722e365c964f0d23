#pragma once
#include <vector>

#include "engine/scene/component.h"

class ListItemCell;

// A row of a level list: two cards on phones, three on tablets.
class ListItemLine : public Component {
public:
    void Show(int firstLevel, int count);  // by their places in the mode's list

private:
    std::vector<Ref<ListItemCell>> itemCellList;  // from the left
    FIELDS(itemCellList)
};
