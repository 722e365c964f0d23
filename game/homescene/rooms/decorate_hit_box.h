#pragma once
#include "engine/scene/component.h"

// Where a piece of furniture can be tapped; a child of the piece. Taps reach it through its room.
class DecorateHitBox : public Component {
public:
    bool IsHit(Vec2 canvasPoint) const;
    void Clicked();
    void showLevelUpPanel();

private:
    void OnStart() override;
    bool MayAnswer() const;

    Ref<Node> rootParent;     // the room
    bool AnimParent = false;  // of a moving ornament: it takes the tap, and nothing follows
    FIELDS(AnimParent)
};
