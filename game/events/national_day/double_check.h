#pragma once
#include "game/events/national_day/held_day.h"

// The choice for today's present: as it is, or twice for a video.
class DoubleCheck : public Component {
public:
    void Init(SignCell& tapped);
    void DirectGet();
    void DoubleGet();
    void Hide();

private:
    Ref<Node> dialog;
    Ref<Image> showImg;
    Ref<Text> showCount;
    HeldDay cell;
    bool isOpen = false;  // its buttons can still be hit while it shrinks

    FIELDS(dialog, showImg, showCount)
    CALLS(DirectGet, DoubleGet, Hide)
};
