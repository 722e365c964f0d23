#pragma once
#include "engine/draw/graphic.h"

// A dark sheet over everything but one bright spot; touches pass only there.
class Spotlight : public Graphic {
public:
    struct Hole {
        Vec2 centre;        // in the node's own coordinates
        Vec2 half;          // half its width and height
        bool round = true;  // a circle, as wide as it says
    };

    Spotlight() { colour = {0.2f, 0.086f, 0.235f, 0.6f}; }

    void SetHole(const Hole& to) { hole = shown = to; }
    // Only what is seen: touches pass where the hole will be while it still closes in.
    void ShowHole(const Hole& to) { shown = to; }
    void ShowWholeHole() { shown = hole; }
    const Hole& ShownHole() const { return shown; }

    bool Hits(Vec2 local) const override;
    void Draw(Painter& painter) override;

protected:
    float softness = 24;  // width of the fading edge, outside the hole
    float corner = 40;    // radius of a rectangle's corners

    FIELDS_WITH(Graphic, softness, corner)

private:
    Hole hole, shown;
};
