#pragma once
#include <vector>

#include "engine/scene/scenes.h"
#include "game/core/widgets/my_scroll_view.h"

// A row of such a list: it makes its cells once, in its child "cellparent" with a LayoutGroup, and shows
// other items in them while the list scrolls.
class ListLine : public Component {
public:
    void Init(const lineData& linedata, MyScrollView& view);

    lineData myLineData;  // as shown now

private:
    void setBaseSize();
    void adjustUI();
    void MakeCells(MyScrollView& view);
    void RefillCells(MyScrollView& view);

    Template cellPrefeb;
    int phoneItemCountPerRow = 1, padItemCountPerRow = 1;
    Vec2 PhoneBaseSize, PadBaseSize;  // of a cell
    float PhoneleftPading = 0, PadleftPading = 0;
    float PhoneSpace = 0, PadSpace = 0;  // between cells
    float heightOffeset = 30;            // the row is so much higher than its cells

    // Those of the above that fit this screen.
    int itemCountPerRow = 1;
    Vec2 itemBaseSize;
    float pading = 0, space = 0;

    Ref<Node> cellParent;
    std::vector<Ref<Node>> currentHolds;

    FIELDS(cellPrefeb, phoneItemCountPerRow, padItemCountPerRow, PhoneBaseSize, PadBaseSize, PhoneleftPading,
           PadleftPading, PhoneSpace, PadSpace, heightOffeset)
};
