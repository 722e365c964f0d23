#pragma once
#include <string>
#include <vector>

#include "engine/scene/scenes.h"
#include "game/story/clues/clue_popup.h"
#include "game/story/clues/level_rule.h"

class ScrollArea;
class Text;

// One clue of the list: covered until it is found, or a hint is spent on it.
class TipLableItem : public Component {
public:
    int id = 0;

    void SetData(int titpId, const std::string& text);
    void RefreshState(bool notFound);
    void UpdateState() { RefreshState(false); }  // revealed, until the list opens again
    void OnClickAdsCallBack();
    void UseFindProp();

private:
    Ref<Node> state1, state2;  // covered, open
    Ref<Text> desTxt, number;
    FIELDS(state1, state2, desTxt, number)
    CALLS(OnClickAdsCallBack)
};

// The hint as a list of clues.
class TipLablePanel : public CluePopup {
public:
    void Show(const std::vector<LevelProgressTitp>& levelProgressTitps);
    void ResetPanel();
    static bool IsExist(int id);  // is that clue still to be found?

private:
    void OnOpened() override;

    Template mTemplate;
    Ref<Node> mParent;
    Ref<ScrollArea> scrollRect;
    FIELDS_WITH(CluePopup, mTemplate, mParent, scrollRect)
};
