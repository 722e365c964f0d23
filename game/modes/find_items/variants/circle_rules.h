#pragma once
#include "engine/scene/scenes.h"
#include "game/modes/find_items/variants/find_variant.h"

// A level without chips: what was found stays in the picture, and a circle is drawn round it.
class CircleRules : public FindVariant {
public:
    bool Prepare() override;
    void MakeRoomBelow(float) override {}
    void ShowFound(Ref<Node>, bool) override {}  // its circle is there since the tap

protected:
    // Seconds in which a circle is drawn; the second in a level of the festival's list.
    static constexpr float correctMarkerFillDuration = 0.25f, correctMarkerFillDuration_Wuyi = 0.35f;

    void PlayWuYiAnim(Ref<Node> source);  // sound, sparks and the circle
    void ShowCircle(Ref<Node> element, float seconds);
    void HideCircleAnim();

private:
    Template circleTemplate;

    FIELDS(circleTemplate)
};
