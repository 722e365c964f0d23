/*
 * Sets nodes' offsets from the screen's safe area. Both Fit methods run every frame, so they
 * compare first and write only a change.
 */
#include "game/core/widgets/safe_area.h"

#include "engine/scene/node.h"
#include "engine/scene/screen.h"

void SafeArea::Fit() {
    const Rect safe = Screen::SafeArea();
    const Vec2 screen = Screen::CanvasSize();
    const Vec2 lowerLeft{safe.x, bottom ? safe.y : 0};
    // Measured from the canvas's upper right corner: a safe top of 2300 on a canvas 2400 high
    // gives -100.
    const Vec2 upperRight{safe.Right() - screen.x, safe.Top() - screen.y};
    if (node->OffsetMin() != lowerLeft || node->OffsetMax() != upperRight)
        node->SetOffsets(lowerLeft, upperRight);
}

void UnderNotch::Fit() {
    // The opposite sign, +100 in that case, takes the node back up to the canvas's top.
    const Vec2 upperRight{node->OffsetMax().x, Screen::CanvasSize().y - Screen::SafeArea().Top()};
    if (node->OffsetMax() != upperRight) node->SetOffsets(node->OffsetMin(), upperRight);
}
