/*
 * Fills one row of a scrolling list. While the row has no cells, Init sizes it and makes them;
 * after that it only hands other items to the same cells.
 */
#include "game/core/list_line.h"

#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/layout.h"
#include "game/core/list_cell.h"

void ListLine::adjustUI() {
    const bool wide = Screen::IsWide();
    const Ref<LayoutGroup> layout = cellParent->Get<LayoutGroup>();
    node->SetSize({node->Size().x, (wide ? PadBaseSize : PhoneBaseSize).y + heightOffeset});
    layout->padding.x = wide ? PadleftPading : PhoneleftPading;
    layout->gap.x = wide ? PadSpace : PhoneSpace;
    layout->Arrange();
}

void ListLine::MakeCells() {
    adjustUI();
    const int count = Screen::IsWide() ? padItemCountPerRow : phoneItemCountPerRow;
    for (int i = 0; i < count; i++)
        if (const Ref<Node> cell = cellPrefeb.Make(cellParent)) currentHolds.push_back(cell);
}

void ListLine::Init(const lineData& line, MyScrollView& view) {
    // The number of cells is settled here, for a wide screen or a narrow one, and isn't looked at
    // again once there are cells.
    if (currentHolds.empty()) MakeCells();
    size_t place = 0;
    for (const Ref<Node>& cell : currentHolds) {
        // With 4 cells and 3 items, places 0 to 2 are filled and the cell at place 3 is hidden.
        const bool used = place < line.datas.size();
        if (used) cell->Get<ListCell>()->Init(line.datas[place], view);
        cell->SetActive(used);
        place++;
    }
}
