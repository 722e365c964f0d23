#pragma once
#include <vector>

#include "engine/scene/component.h"

class GardenGuides;
class HomeButtons;
class RightButtonGroup;
class Text;

// The page of the rooms and the garden: the stars it wants first, and all that stands around the map.
class DecoratePage : public Component {
public:
    Event<> onInPlace;  // the garden is set up

    static int MissingStars();
    void TellMissingStars();
    void HideDecorateBtnUnlockTip();

    void Open();
    void Hide();

private:
    void ShowParts(bool open);
    void SetUpGarden();

    Ref<HomeButtons> buttons;
    Ref<RightButtonGroup> rightBtnGroup;
    Ref<GardenGuides> guides;
    std::vector<Ref<Node>> BG;                  // behind the lists; the map
    Ref<Node> titleAreaImage, titleAreaImage1;  // the awning and the game's name: the map goes without
    Ref<Node> decorateBtnUnlockTip;
    FIELDS(buttons, rightBtnGroup, guides, BG, titleAreaImage, titleAreaImage1, decorateBtnUnlockTip)
    CALLS(HideDecorateBtnUnlockTip)
};
