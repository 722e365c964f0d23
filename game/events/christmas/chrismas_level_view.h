#pragma once
#include "game/core/widgets/my_scroll_view.h"

// The Christmas levels, one below the other. A star in one opens the next.
class ChrismasLevelView : public MyScrollView {
public:
    int unlockLevelIndex = 1;  // the last open level's sequence

    void show();  // scrolls to that level
    void refreshList();

private:
    void OnCreate() override { loadData(); }
    void loadData();
    void InitData() override;

    std::vector<std::shared_ptr<ActivityLevelData>> datas;
    bool inited = false;
};
