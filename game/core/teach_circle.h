#pragma once
#include "engine/core/object.h"
#include "engine/scene/routine.h"
#include "engine/ui/spotlight.h"

// The dark sheet of a guide. Its hole closes in on what the player shall touch next; touches pass only there,
// from the beginning. Switch its node on before, and off when the player has understood.
class TeachSheet : public Spotlight {
public:
    void ClearTaget() { targetRT = nullptr; }

protected:
    // `target` lies in the hole after so many seconds.
    void CloseIn(Ref<Node> target, const Hole& hole, float seconds);

private:
    Routine Shrink(Hole hole, float seconds);

    Ref<Node> targetRT;
    RoutineHandle shrinking;
};

// With a round hole.
class TeachCircle : public TeachSheet {
public:
    // The hole goes round the target's corners, but is no smaller than `leastRadius`.
    void SetTarget(Ref<Node> target, float seconds, float leastRadius = 0);
};

// With a hole of the target's own shape.
class TeachRect : public TeachSheet {
public:
    void SetTarget(Ref<Node> target, float seconds, bool transparent = false);
};
