#pragma once
#include "engine/scene/component.h"

class HomeTabs;

// The two arrows beside a long list. They lead to the level that the player should play next if it lies that
// way, and else to the list's end.
class ListLocator : public Component {
public:
    void OnLocationBtnUpClick();
    void OnLocationBtnDownClick();

private:
    void OnFrame() override { IsShowListLocationBtn(); }
    void IsShowListLocationBtn();
    void GlideTo(int row);
    void MovePanelFinish() { btnClickEnable = true; }

    Ref<HomeTabs> tabs;
    Ref<Node> LocationBtnUp, LocationBtnDown;
    bool btnClickEnable = true;  // no glide under way
    FIELDS(tabs, LocationBtnUp, LocationBtnDown)
    CALLS(OnLocationBtnUpClick, OnLocationBtnDownClick)
};
