/*
 * Breaks a flat list of items into rows, then gives the list view the number of rows and a
 * callback that builds a row from its index. The callback reads the rows from `lines` of this
 * object, so both have to stay while the list is in use.
 */
#include "game/core/my_scroll_view.h"

#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/list_view.h"
#include "game/core/list_line.h"

// A row ends when it is full, where a group of items ends, and where another kind begins.
void MyScrollView::InitListView(const std::vector<ItemPtr>& items, const std::map<int, RowKind>& kinds) {
    lines.clear();
    for (const ItemPtr& item : items) {
        // With 3 in a row, group indexes 0 1 2 3 4 make rows of three and two. A following item
        // with index 0 starts a new row although there is room, as 0 % 3 is 0.
        const bool fits = !lines.empty() && lines.back().lineType == item->type &&
                          std::ssize(lines.back().datas) < lines.back().PerRowCount &&
                          item->dataGroupIndex % lines.back().PerRowCount != 0;
        if (!fits) {
            // Each type among the items needs an entry, or `at` throws.
            const RowKind& kind = kinds.at(item->type);
            lines.push_back(
                {{}, Screen::IsWide() ? kind.padCount : kind.phoneCount, kind.lineName, item->type});
        }
        lines.back().datas.push_back(item);
    }
    collections->Init(static_cast<int>(lines.size()), [this](ListView& list, int index) {
        const lineData& line = lines.at(static_cast<size_t>(index));
        const Ref<Node> row = list.NewRow(line.lineName);
        if (row) row->Get<ListLine>()->Init(line, *this);
        return row;
    });
}
