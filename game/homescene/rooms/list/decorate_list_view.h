#pragma once
#include "game/core/widgets/my_scroll_view.h"
#include "game/homescene/rooms/list/list_pop_up.h"
#include "game/homescene/rooms/unlock_item_info.h"

class DecorateItem;

// An entry of that list. A suit's title stands in `name`.
struct DecorateListCellData : ItemData {
    enum Kind { room = 1, title, style, joint };

    std::string roomName;
    StylePtr iteminfo;
    Ref<DecorateItem> itemobj;
};

// The list of all furniture: room by room and suit by suit, four styles in a row.
class DecorateListView : public MyScrollView, private ListPopUp {
public:
    bool IsShowComplete = false;  // it has opened and isn't closing
    bool isLocation = false;      // analytics has heard of its video offers since it opened

    void Init();  // does its work once
    void Show();
    void Hide();
    void RealHide();

    void refreshList();
    void RewardLocationMD();
    void OnClickReward();  // its cells tell anew of their video offers

private:
    void loadJson();
    DecorateListCellData& AddEntry(DecorateListCellData::Kind kind);
    void InitData() override;

    std::vector<ItemPtr> allDecorateCells;
    bool Inited = false;

    FIELDS_WITH(MyScrollView, darkBg, bgImg, contentTF)
    CALLS(Hide)
};
