#pragma once
#include "engine/draw/sprite.h"
#include "game/story/clues/clue_popup.h"

class Image;
class Text;

// The hint as a picture of the solution, under a cover that costs two hints.
class TipTexturePanel : public CluePopup {
public:
    void SetIcon(const Sprite& picture);
    void Show();
    void OnClickGetResultsCallBack();
    void UseFindProp();
    void SetNum();
    void ResetPanel() { isGetResults = false; }

private:
    void ShowCover();

    bool isGetResults = false;
    Ref<Text> ItemNumTxt;
    Ref<Image> Icon;
    Ref<Node> state1, getResultsBtn;
    FIELDS_WITH(CluePopup, ItemNumTxt, Icon, state1, getResultsBtn)
    CALLS_WITH(CluePopup, OnClickGetResultsCallBack)
};
