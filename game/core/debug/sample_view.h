#pragma once
#include "game/core/widgets/list_cell.h"
#include "game/core/widgets/list_line.h"

class Text;

// How a list of items is written, to copy from: `./play --set scene=SampleList` shows it.
class SampleView : public MyScrollView {
public:
    void refreshList();

private:
    void OnStart() override;
    void InitData() override;

    std::vector<ItemPtr> datas;
    CALLS(refreshList)
};

class SimpleCell : public ListCell {
    void Init(const ItemPtr& data, MyScrollView& view) override;

    Ref<Text> nameLbl;
    FIELDS(nameLbl)
};

class SimpleLine : public ListLine {};
