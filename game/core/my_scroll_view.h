#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/component.h"
#include "game/core/activity_data.h"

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
    virtual void InitData() = 0;  // calls the next one with all items, from the top
    void InitListView(const std::vector<ItemPtr>& items, const std::map<int, RowKind>& kinds);

    Ref<ListView> collections;
    FIELDS(collections)

private:
    std::vector<lineData> lines;
};
