#pragma once
#include <vector>

#include "engine/core/geometry.h"

// Saves the battery while nobody touches the phone: what only breathes and sways is drawn half as often. A
// thing that flies by, or a list that still runs, keeps the full pace.
class Calm {
public:
    void Set(bool isAlone);  // has nobody touched for a while?
    bool SkipsFrame() const;

    // ---- one walk over all that shows
    void BeginWalk();
    void Note(const Matrix& toPixels, const Rect& rect);
    void EndWalk(float screenWidth);

private:
    struct Spot {
        Vec2 middle;
        float size;
    };
    std::vector<Spot> spots, before;
    bool isAlone = false, isLively = true;
    double lastWalk = 0;
};
