/*
 * Cuts a flat list of items into rows and builds the row for an index when the list view asks for
 * it. MakeLines or a derived class fills `lines` first; InitListView then passes on a callback
 * that looks rows up there. The count given to it must not exceed the size of `lines`, since a
 * higher index throws.
 */
#include "game/core/widgets/my_scroll_view.h"

#include "engine/scene/node.h"
#include "engine/ui/list_view.h"
#include "game/core/tools/screen_tools.h"
#include "game/core/widgets/list_line.h"

void MyScrollView::InitListView(int totalCount, Ref<ListView> loopList) {
    // Goes through the virtual createMyPieces, so a derived list can build its rows in another
    // way.
    loopList->Init(totalCount, [self = Ref<MyScrollView>(this)](ListView& list, int index) {
        return self->createMyPieces(list, index);
    });
}

Ref<Node> MyScrollView::createMyPieces(ListView& galleryListView, int index) {
    if (index < 0) return nullptr;
    const lineData& line = lines.at(static_cast<size_t>(index));
    const Ref<Node> row = galleryListView.NewRow(line.lineName);
    if (row) row->Get<ListLine>()->Init(line, *this);
    return row;
}

// A row ends when it is full, where a group of items ends, and where another kind begins.
void MyScrollView::MakeLines(const std::vector<ItemPtr>& items, const std::map<int, RowKind>& kinds) {
    lines.clear();
    for (const ItemPtr& item : items) {
        // With 3 in a row, items of one type with group indexes 0, 1, 2, 3, 4, 0 make rows of 3, 2
        // and 1: the fourth finds the row full, and the last starts a new group. The size test
        // stands before the remainder, so a count of 0 is never divided by.
        const bool fits = !lines.empty() && lines.back().lineType == item->type &&
                          std::ssize(lines.back().datas) < lines.back().PerRowCount &&
                          item->dataGroupIndex % lines.back().PerRowCount != 0;
        if (!fits) {
            // A type that `kinds` doesn't list throws here.
            const RowKind& kind = kinds.at(item->type);
            lines.push_back({.lineName = kind.lineName, .lineType = item->type});
            // Must be set before the next item comes, whose test reads this row's count.
            setPerRowCount(lines.back(), kind.phoneCount, kind.padCount);
        }
        lines.back().datas.push_back(item);
    }
}

void MyScrollView::setPerRowCount(lineData& curLine, int phoneCount, int padCount) {
    curLine.PerRowCount = SAUtil::isWidthSreen() ? padCount : phoneCount;
}
