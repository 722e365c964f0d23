#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/component.h"
#include "game/core/board/activity_data.h"

class ListView;

using ItemPtr = std::shared_ptr<ItemData>;

// A row of a list of items.
struct lineData {
    std::vector<ItemPtr> datas;  // from the left
    int PerRowCount = 1;
    std::string lineName;  // the row's template
    int lineType = 0;      // of all its items
};

// A list whose items stand side by side in rows, each kind in rows of its own. Derived lists say what there
// is.
class MyScrollView : public Component {
public:
    const std::vector<lineData>& Lines() const { return lines; }

protected:
    // How items of one kind are shown.
    struct RowKind {
        std::string lineName;
        int phoneCount = 1, padCount = 1;  // in a row
    };

    void OnStart() override { InitData(); }
    virtual void InitData() {}  // a derived list makes its `lines` here, then calls the next one
    virtual void InitListView(int totalCount, Ref<ListView> loopList);
    virtual Ref<Node> createMyPieces(ListView& galleryListView, int index);  // the row for one of `lines`

    // The usual way to make `lines`: from all items, top first, and how each `type` of them is shown.
    void MakeLines(const std::vector<ItemPtr>& items, const std::map<int, RowKind>& kinds);
    static void setPerRowCount(lineData& curLine, int phoneCount, int padCount);

    Ref<ListView> collections;
    std::vector<lineData> lines;
    FIELDS(collections)
};
