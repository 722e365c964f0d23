#pragma once
#include "engine/core/object.h"
#include "engine/scene/routine.h"
#include "engine/ui/spotlight.h"

// The dark sheet of a guide. Its hole closes in on what the player shall touch next; touches pass only there,
// from the beginning. Switch its node on before, and off when the player has understood.
class TeachSheet : public Spotlight {
public:
    void ClearTaget();

    // Does the sheet keep a touch here, in canvas units from the screen's middle, from what lies below?
    virtual bool IsRaycastLocationValid(Vec2 sp) const = 0;
    Vec2 ScreenToCanvasPos(Vec2 screenPos) const;  // the same place in the sheet's own coordinates
    bool Hits(Vec2 local) const override;

protected:
    Rect PlaceOf(const Node& target) const;
    // `target` lies in the hole after so many seconds.
    void CloseIn(Ref<Node> target, const Hole& hole, float seconds);

    Ref<Node> targetRT;

private:
    void OnEnable() override { ShowWholeHole(); }  // hidden meanwhile, it closes in no further
    Routine Shrink(Hole hole, float shrinkDuration);

    bool isAimed = false;  // a target was set, though it may be gone
    RoutineHandle shrinking;
};

// With a round hole, which stays where the target was.
class TeachCircle : public TeachSheet {
public:
    // The hole goes round the target's corners, but is no smaller than `leastRadius`.
    void SetTarget(Ref<Node> target, float seconds, float leastRadius = 0);
    bool IsRaycastLocationValid(Vec2 sp) const override;
};

// With a hole of the target's own shape. Touches reach the target also after it has moved, and nothing else
// that lies there, like a friend or a button.
class TeachRect : public TeachSheet {
public:
    void SetTarget(Ref<Node> target, float seconds, bool transparent = false);
    void LetThrough(const Ref<Node>& to) {
        thing = to;
    }  // when the target only marks its place; none: to anything
    bool IsRaycastLocationValid(Vec2 sp) const override;
    bool Hits(Vec2 local) const override;

private:
    void OnStart() override;

    Ref<Node> thing;        // takes the touches
    Ref<Node> firstTarget;  // for a guide that needs no code
    FIELDS_WITH(Spotlight, firstTarget)
};
