#pragma once
#include <vector>

#include "engine/draw/image.h"

// The page behind a level's pictures. It covers its rectangle, but leaves out what they hide anyway.
class PageAround : public RawImage {
public:
    void LeaveOut(Ref<Node> picture) { holes.push_back(picture); }  // each below the one before
    void Draw(Painter& painter) override;

private:
    std::vector<Ref<Node>> holes;
};
