#pragma once
#include "game/core/widgets/my_scroll_view.h"

class BackdropBlur;

// The travel guide: for each destination, what to pack to bring its levels home.
class TravelGuideView : public MyScrollView {
public:
    void Init();  // the first call loads the list
    void Show();
    void Hide();
    void LoadJson();
    void refreshList();

private:
    void OnStart() override {}  // the rows wait for their table
    Routine LoadActivityData();
    void InitData() override;

    Ref<Node> MoveParent;
    Ref<BackdropBlur> backdrop;
    FIELDS_WITH(MyScrollView, MoveParent, backdrop)
    CALLS(Hide)

    std::vector<ItemPtr> allTravelGuideCells;
    bool Inited = false;
};
