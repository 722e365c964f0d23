#pragma once
#include "engine/scene/component.h"

class Text;

// The red dot on the story's tab, and the bubble that tells of a story level that was never entered.
class StoryTabHint : public Component {
public:
    void setGame4RedDot();  // at every visit of the home screen
    void SetGame4RedDotFun(bool showRedDot);
    void OnStoryOpened();  // the dot has done its work for this run
    void HideBubble();

private:
    Ref<Node> redDotImage;
    Ref<Text> game4Tips;  // in its bubble
    bool redDotHasShow = false;
    FIELDS(redDotImage, game4Tips)
};
