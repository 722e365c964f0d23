/*
 * Fills one row of a scrolling list with cells. The first Init sizes the row for the screen's
 * shape and makes the cells; later ones put other items into the same cells. Cells are matched to
 * items by position, so currentHolds keeps the order of the row from the left.
 */
#include "game/core/widgets/list_line.h"

#include <cmath>
#include <utility>

#include "engine/ui/layout.h"
#include "game/core/tools/screen_tools.h"
#include "game/core/widgets/list_cell.h"

void ListLine::Init(const lineData& linedata, MyScrollView& view) {
    myLineData = linedata;
    cellParent = node->Find("cellparent");
    // The held cells tell whether this row is new. The screen's shape is read only on the way
    // through MakeCells, so a refilled row keeps its first measures.
    currentHolds.empty() ? MakeCells(view) : RefillCells(view);
}

void ListLine::setBaseSize() {
    const bool wide = SAUtil::isWidthSreen();
    itemCountPerRow = wide ? padItemCountPerRow : phoneItemCountPerRow;
    itemBaseSize = wide ? PadBaseSize : PhoneBaseSize;
    pading = wide ? PadleftPading : PhoneleftPading;
    space = wide ? PadSpace : PhoneSpace;
}

void ListLine::adjustUI() {
    setBaseSize();
    // The width stays; a cell height of 200 with the default offset of 30 gives a row 230 high.
    node->SetSize({node->Size().x, itemBaseSize.y + heightOffeset});
    const Ref<LayoutGroup> layout = cellParent->Get<LayoutGroup>();
    layout->padding.x = std::floor(pading);
    layout->gap.x = std::floor(space);
    layout->Arrange();
}

void ListLine::MakeCells(MyScrollView& view) {
    adjustUI();
    // Makes a full row of cells even for fewer items, because a later line may need them: with 3
    // per row and 2 items, the third is made but switched off. Items beyond itemCountPerRow get no
    // cell, so this count must agree with the line's PerRowCount.
    for (size_t i = 0; std::cmp_less(i, itemCountPerRow); i++) {
        const Ref<Node> cell = cellPrefeb.Make(cellParent);
        const bool used = i < myLineData.datas.size();
        cell->SetActive(used);
        currentHolds.push_back(cell);
        if (!used) continue;
        cell->Get<ListCell>()->Init(myLineData.datas[i], view);
        cell->Get<ListCell>()->UIAdaption(itemBaseSize);
    }
}

// Off and on again, so that what a cell was doing for its last item ends.
void ListLine::RefillCells(MyScrollView& view) {
    for (size_t i = 0; i < currentHolds.size(); i++) {
        const Ref<Node> cell = currentHolds[i];
        cell->SetActive(false);
        // A cell without an item stays off and keeps its old contents until a later refill.
        if (i >= myLineData.datas.size()) continue;
        cell->Get<ListCell>()->Init(myLineData.datas[i], view);
        cell->SetActive(true);
        cell->Get<ListCell>()->UIAdaption(itemBaseSize);
    }
}
