#pragma once
#include <set>
#include <string>
#include <vector>

#include "engine/scene/component.h"

class StoryPicture;
class StoryTutorial;
class Text;

// The bubble that drops a remark about a puzzle every few seconds, as long as what it leads to isn't found.
// All are shown before one comes again.
class IdleTips : public Component {
public:
    // From now on it counts the seconds. `finds`: what each tip leads to, as far as that is known.
    void setTipsInGame(int tipsCount, std::vector<std::string> finds);
    void HideTipsBubble();

private:
    void OnStart() override { setTipsBubbleInit(); }
    void OnFrame() override;
    void setTipsBubbleInit();
    void BubbleUpdateCheck();
    void showTipsBubble();
    bool IsOfUse(size_t tip) const;

    Ref<Text> tipsBubble;  // its parent is the bubble
    Ref<Node> hintBubble;
    Ref<StoryPicture> picture;
    Ref<StoryTutorial> tutorial;
    std::vector<std::string> tips, finds;
    std::set<size_t> showedIndex;
    bool bubbleShowed = false;
    float bubbleWaitTime = 0, bubbleShowTime = 0;

    FIELDS(tipsBubble, hintBubble, picture, tutorial)
};
