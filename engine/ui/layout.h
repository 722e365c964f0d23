#pragma once
#include "engine/scene/component.h"

// Sets its active children in a row or column, or in a grid when `columns` is given. Works only when
// something in it has changed: a child's size or presence, its own size. After changing a field from code,
// call Arrange.
class LayoutGroup : public Component {
public:
    bool vertical = false;
    int columns = 0;
    Vec2 gap;                // may be negative
    Rect padding;            // left, bottom, right, top
    Vec2 align{0.5f, 0.5f};  // where the children sit when there is room to spare; 0,0 is lower left
    bool stretch = false;    // children share the room across the row's direction
    bool fitSelf = false;    // the node takes the size of what it holds

    void Arrange();
    Vec2 ContentSize() const;  // with the padding

private:
    void OnEnable() override;
    void OnRectChanged() override;
    struct Plan;
    Plan MakePlan() const;
    FIELDS(vertical, columns, gap, padding, align, stretch, fitSelf)

private:
    Vec2 arrangedSize;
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

// What the stage calls for a node that asked for layout.
void LayoutNode(Node& node);
