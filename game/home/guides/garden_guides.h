#pragma once
#include "engine/scene/component.h"

class TeachRect;

// Leads the player over the map, once each: to the first furniture, the garden's sign, the watering can.
class GardenGuides : public Component {
public:
    void ShowDecorateTutor();  // the furniture's own screens go on from there
    void setTutorRect();       // is it time for the garden, or for a friend?
    void HideGardenTutor();    // the garden was opened: on to the can
    void HideWaterCanTip();    // the can was used

private:
    Routine PointAtBed();
    Routine PointAtSign();
    Routine PointAtCan();
    void PointAt(const Ref<Node>& target, const Ref<Node>& tip, const char* words, Vec2 tipFromTarget);

    Ref<TeachRect> teachRect;
    Ref<Node> waterCanTutorRect;
    Ref<Node> gardenClickTip, waterCanClickTip;
    bool watercanTutorIng = false;
    FIELDS(teachRect, waterCanTutorRect, gardenClickTip, waterCanClickTip)
};
