#pragma once
#include <vector>

#include "engine/core/geometry.h"
#include "engine/core/object.h"

class Graphic;
class Node;

// A picture or a line of text in a section: it pops in.
struct sectionChild {
    Ref<Graphic> part;
    Colour originImageColor;

    void Init();
    void DoColorClear() const;
    void DoColor() const;
};

// One block of a page that is revealed block by block: it fades in and slides up.
struct Section {
    Ref<Node> selfRect;
    Ref<Graphic> image;  // its own, if it has one
    Colour originColor;
    Vec2 originPos;
    std::vector<sectionChild> allChildren;

    void Init();  // finds its parts and notes their colours
    void setOriginPos();
    void DoColorClear() const;
    void DoColor() const;
    void DoChildrenColorClear() const;
    void DoChildrenColor() const;
    void DoMove() const;
};
