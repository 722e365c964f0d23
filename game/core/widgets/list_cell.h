#pragma once
#include "engine/scene/node.h"
#include "game/core/widgets/my_scroll_view.h"

// One item in a row; derived cells know how it looks.
class ListCell : public Component {
public:
    // The cell is active when it is new, and switched off when it showed another item before.
    virtual void Init(const ItemPtr& /*data*/, MyScrollView& /*view*/) {}
    virtual void UIAdaption(Vec2 /*baseSize*/) { node->SetScale(1); }
};
