/*
 * Holds the node inside the canvas by shifting it each frame from its place at creation.
 */
#include "game/core/guide/stay_on_screen.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "engine/scene/screen.h"

void StayOnScreen::OnCreate() { usualPlace = node->LocalPosition(); }

void StayOnScreen::OnFrame() {
    const Vec2 reach = (Screen::CanvasSize() - node->Size() * largestScale) / 2;
    const float scale = node->Parent()->Rotation() == 0 ? largestScale : -largestScale;  // or upside down
    const Vec2 wanted = node->Parent()->CanvasPosition() + usualPlace * scale;
    const Vec2 allowed{std::clamp(wanted.x, -reach.x, reach.x), std::clamp(wanted.y, -reach.y, reach.y)};
    // Dividing by scale turns a canvas shift into the parent's units: 30 too far right at scale 2
    // gives -15.
    node->SetLocalPosition(usualPlace + (allowed - wanted) / scale);
}
