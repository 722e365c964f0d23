#pragma once
#include "engine/scene/scenes.h"
#include "game/core/widgets/my_scroll_view.h"

class BackdropBlur;
class DoubleCheck;
class SignCell;
class Text;

// The sign-in calendar: a present for each day of the week, or of National Day's.
class SignView : public MyScrollView {
public:
    enum class SignType { NationDay = 1, Daily = 2 };

    Event<> onClaimed;
    bool isHaveAD = false;  // a missed day was offered for a video, and not taken yet

    void Show();
    void Hide();
    void LoadJson();
    void refreshList();
    void ShowDoubleCheck(SignCell& cell);
    void RewardLocationMD();

private:
    void OnStart() override {}  // the days come with each showing
    Routine Load();
    void InitData() override;
    void Dress(bool festive);

    std::vector<ItemPtr> NationSignJsons;
    Template doubleCheckPrefeb;
    Ref<DoubleCheck> doubleCheck;
    Ref<Text> timeDesc;
    Ref<Node> MoveParent, loadUncomplete;
    Ref<BackdropBlur> backdrop;
    int type = static_cast<int>(SignType::Daily);
    bool leaving = false;

    // A calendar whose table's name begins so wears the festive parts in place of the plain ones.
    std::string festiveTables;
    std::vector<Ref<Node>> plainParts, festiveParts;

    FIELDS_WITH(MyScrollView, doubleCheckPrefeb, timeDesc, MoveParent, loadUncomplete, backdrop, type,
                festiveTables, plainParts, festiveParts)
    CALLS(Hide)
};
