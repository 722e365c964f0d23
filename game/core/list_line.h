#pragma once
#include <vector>

#include "engine/scene/scenes.h"

class MyScrollView;
struct lineData;

// A row of such a list: it makes its cells once, and shows other items in them while the list scrolls.
class ListLine : public Component {
public:
    void Init(const lineData& line, MyScrollView& view);

private:
    void adjustUI();
    void MakeCells();

    Ref<Node> cellParent;  // with a LayoutGroup
    Template cellPrefeb;
    int phoneItemCountPerRow = 1, padItemCountPerRow = 1;
    Vec2 PhoneBaseSize, PadBaseSize;  // of a cell
    float PhoneleftPading = 0, PadleftPading = 0;
    float PhoneSpace = 0, PadSpace = 0;  // between cells
    float heightOffeset = 30;            // the row is so much higher than its cells
    FIELDS(cellParent, cellPrefeb, phoneItemCountPerRow, padItemCountPerRow, PhoneBaseSize, PadBaseSize,
           PhoneleftPading, PadleftPading, PhoneSpace, PadSpace, heightOffeset)

    std::vector<Ref<Node>> currentHolds;
};
