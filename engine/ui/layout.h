#pragma once
#include "engine/scene/component.h"

// Sets its active children in a row or column, or in a grid when `columns` is given.
class LayoutGroup : public Component {
public:
    bool vertical = false;
    int columns = 0;
    Vec2 gap;
    Rect padding;            // left, bottom, right, top
    Vec2 align{0.5f, 0.5f};  // where the children sit when there is room to spare; 0,0 is lower left
    bool stretch = false;    // children share the room across the row's direction
    bool fitSelf = false;    // the node takes the size of what it holds

    void Arrange();
    Vec2 ContentSize() const;

private:
    void OnEnable() override;
    FIELDS(vertical, columns, gap, padding, align, stretch, fitSelf)
};

// Makes its node as large as its own text or image wants to be.
class SizeFitter : public Component {
public:
    bool width = true, height = true;
    Vec2 extra;  // around the content

    void Fit();

private:
    void OnEnable() override;
    FIELDS(width, height, extra)
};
