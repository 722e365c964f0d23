#pragma once
#include "game/core/widgets/my_scroll_view.h"

// The themes of one tab, three in a row.
class UIListViews : public MyScrollView {
public:
    bool isInit = false;

    void InitData(const std::vector<ItemPtr>& list);  // of AppearanceCellData
    void RefreshCurrentItemList();

private:
    void InitData() override {}  // the panel brings the themes
};
