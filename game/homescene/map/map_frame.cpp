/*
 * Scales the frame so that the node's height counts 2560 units, and shrinks the content on longer
 * screens.
 */
#include "game/homescene/map/map_frame.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "engine/scene/screen.h"

float MapFrame::scaleFactor() const { return Screen::PixelsPerUnit() * frame->Scale().y; }

float MapFrame::ContentScale() {
    const Vec2 screen = Screen::Pixels();
    // A screen of 1080 x 2400 gives 16 / 9 * 0.45 = 0.8.
    return std::min(1.f, 16 / 9.f * screen.x / screen.y);
}

void MapFrame::Fit() {
    const float scale = node->Size().y / height;
    frame->SetScale(scale);
    // Divided by the scale, the scaled frame still covers its node exactly.
    frame->SetSize(node->Size() / scale);
    content->SetScale(ContentScale());
}
