#pragma once
#include <functional>

#include "engine/scene/component.h"

class GameTabAnimController;
class LayoutGroup;

// The bar at the bottom of the home screen. A page that has nothing to show has no tab, and a single page
// needs no bar.
class TabBar : public Component {
public:
    // Which tabs there are, how large, and in which order.
    void SetGameEnter(const std::function<bool(int page)>& hasPage);
    void PlayTabAnim();  // the open page's tab rises

private:
    void SetBottom(bool shows);
    void NewOrOldUserBottomBtnSort(bool isNewUser);

    // Each in a slot of its own.
    Ref<GameTabAnimController> game1Button, game3Button, game4Button, decorateBtn, game9Button;
    Ref<LayoutGroup> bottomLayoutGroup;
    Ref<Node> bottomRect;
    Ref<Node> middleAreaRT;  // the lists' place, above the bar
    FIELDS(game1Button, game3Button, game4Button, decorateBtn, game9Button, bottomLayoutGroup, bottomRect,
           middleAreaRT)
};
