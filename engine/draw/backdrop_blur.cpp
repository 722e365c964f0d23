#include "engine/draw/backdrop_blur.h"

#include "engine/draw/frame.h"
#include "engine/draw/painter.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"

void BackdropBlur::Draw(Painter& painter) {
    const Rect at = node->LocalRect();
    const Vec2 screen = painter.GetFrame().Pixels();
    if (!snapshot.IsOf(screen)) {
        snapshot.SetBlur(blur * Screen::PixelsPerUnit());
        painter.GetFrame().Take(snapshot);
        return painter.Fill(at, colour);  // the picture is there from the next frame on
    }
    if (painter.HidesAll(at)) painter.GetFrame().DropAllBehind();
    const Vec2 low = painter.ToPixels() * at.Min(), high = painter.ToPixels() * Vec2{at.Right(), at.Top()};
    // The card keeps its own pictures bottom row first.
    const Rect shares{low.x / screen.x, 1 - low.y / screen.y, (high.x - low.x) / screen.x,
                      (low.y - high.y) / screen.y};
    painter.Picture(snapshot.Picture(), at, {}, shares);
    painter.Fill(at, colour);
}
