/*
 * Lays out the themes of one tab in rows. It numbers copies of the cells, so AppearanceDataMgr's
 * own lists stay as they were read.
 */
#include "game/homescene/themes/theme_list.h"

#include "engine/ui/list_view.h"
#include "game/homescene/themes/appearance_data_mgr.h"

// Rows break by the place in the whole list, and by the theme's own kind.
void UIListViews::InitData(const std::vector<ItemPtr>& list) {
    std::vector<ItemPtr> dataInfos;
    for (const ItemPtr& item : list) {
        const auto cell =
            std::make_shared<AppearanceCellData>(dynamic_cast<const AppearanceCellData&>(*item));
        cell->type = cell->itemInfo->type;
        // Counts only the cells taken so far: one of an unknown kind leaves no gap in the numbers.
        cell->dataGroupIndex = static_cast<int>(dataInfos.size());
        if (cell->type == ThemeKind::weather || cell->type == ThemeKind::appearance)
            dataInfos.push_back(cell);
    }
    MakeLines(dataInfos, {{ThemeKind::weather, {"UIWeatherLine", 3, 3}},
                          {ThemeKind::appearance, {"UIAppearanceLine", 3, 3}}});
    InitListView(static_cast<int>(lines.size()), collections);
    // From now on the panel refreshes this list instead of building it.
    isInit = true;
}

void UIListViews::RefreshCurrentItemList() { collections->RefreshShown(); }
