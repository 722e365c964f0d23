#pragma once
#include <set>
#include <string>
#include <vector>

#include "engine/scene/component.h"

class StoryTutorial;
class Text;

// The bubble that drops a remark about a puzzle every few seconds; all are shown before one comes again.
class IdleTips : public Component {
public:
    void setTipsInGame(int tipsCount);  // from now on it counts the seconds
    void HideTipsBubble();

private:
    void OnStart() override { setTipsBubbleInit(); }
    void OnFrame() override { BubbleUpdateCheck(); }
    void setTipsBubbleInit();
    void BubbleUpdateCheck();
    void showTipsBubble();

    Ref<Text> tipsBubble;  // its parent is the bubble
    Ref<StoryTutorial> tutorial;
    std::vector<std::string> tips;
    std::set<int> showedIndex;
    int tipsIndex = 0;
    bool bubbleShowed = false;
    float bubbleWaitTime = 0, bubbleShowTime = 0;

    FIELDS(tipsBubble, tutorial)
};
