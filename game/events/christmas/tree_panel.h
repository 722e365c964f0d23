#pragma once
#include "engine/scene/component.h"

class ChrismasView;
class Skeleton;
class Text;

// The tab around the Christmas tree: the player's snowmen, the box that opens, the list of what is to be had.
class TreePanel : public Component {
public:
    Event<> SnowCountChange;

    void show();
    void refresh();

    // ---- a present is being unwrapped; its prize is owed until the box has opened
    void playPresntBox();
    void presentBoxComplete();  // at once; nothing when no box is opening
    bool IsUnwrapping() const;

    // ---- no snowman left
    void snowManNeedMore();
    void hideFailWin();
    void GoPLayLevel();

    void showRewardView();
    void hideRewardView();

private:
    Ref<Text> snowManCount;
    Ref<Node> failWindow, rewardView;
    Ref<ChrismasView> chirismasView;
    Ref<Skeleton> presentSkg;  // its parent shows only while it plays

    FIELDS(snowManCount, failWindow, rewardView, chirismasView, presentSkg)
    CALLS(hideFailWin, GoPLayLevel, showRewardView, hideRewardView)
};
