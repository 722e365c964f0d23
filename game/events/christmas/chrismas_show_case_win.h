#pragma once
#include "engine/scene/component.h"

class Skeleton;

// The announcement that Christmas has come.
class ChrismasShowCaseWin : public Component {
public:
    Event<> onPlay;  // the player wants to see it

    void Show();
    void Close();
    void goPlayChrismasView();

private:
    void Complete(int track, const std::string& animation);
    void playIdelAnim();
    void ShowButtons(bool on);

    Ref<Skeleton> myGraphic;
    Ref<Node> goChirsBtn, closeBtn;

    FIELDS(myGraphic, goChirsBtn, closeBtn)
    CALLS(Close, goPlayChrismasView)
};
