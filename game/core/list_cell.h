#pragma once
#include "game/core/my_scroll_view.h"

// One item in a row; derived cells know how it looks.
class ListCell : public Component {
public:
    virtual void Init(const ItemPtr& data, MyScrollView& view) = 0;
};
