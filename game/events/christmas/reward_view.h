#pragma once
#include "game/core/widgets/list_cell.h"

class Image;
class Text;

// A kind of thing that the Christmas presents hold, by the name of its picture.
struct rewardItemData : ItemData {
    int count = 0;
};

// The list of what is in the Christmas presents.
class RewardView : public MyScrollView {
public:
    void refreshList();

private:
    void OnCreate() override { loadData(); }
    void loadData();
    void InitData() override;

    std::vector<ItemPtr> datas;
};

// One thing in that list.
class rewardCell : public ListCell {
public:
    void Init(const ItemPtr& record, MyScrollView& list) override;

private:
    void loadImg(const std::string& name);

    Ref<Text> countLbl;
    Ref<Image> showimg;
    Ref<Node> loading;

    FIELDS(countLbl, showimg, loading)
};
