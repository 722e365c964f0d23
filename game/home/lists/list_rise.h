#pragma once
#include <functional>

#include "engine/motion/tween.h"

class ListView;

// Tabs and levels lead back to a list that rises into place.
class ListRise {
public:
    void ListPosUp(Ref<ListView> list, std::function<void()> ListPosUpComplete);
    void Finish() { slide.Kill(true); }  // at once: the list is wanted elsewhere

private:
    Tween slide;
    Vec2 restingPlace;  // of the content, while it slides
};
