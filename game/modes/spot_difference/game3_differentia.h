#pragma once
#include "engine/scene/component.h"

class Image;

// A place where the two pictures differ, in one of them. Only one of the two shows the patch that makes the
// difference; both get a ring when it is found.
class Game3Differentia : public Component {
public:
    bool IsFound() const { return isFoundState; }
    void SetDifferentiaFoundState(bool found);

    bool GetSelfImageVisibleState() const;
    void SetSelfImageVisibleState(bool visible);

private:
    Ref<Image> correctMarkerImage;
    float correctMarkerFillDuration = 0.25f,
          correctMarkerFillDuration_Wuyi = 0.25f;  // the second: at festivals
    bool isFoundState = false;

    FIELDS(correctMarkerImage, correctMarkerFillDuration, correctMarkerFillDuration_Wuyi)
};
