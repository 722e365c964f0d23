#pragma once
#include "engine/scene/component.h"

// A panel about a trip. The home screen makes it and keeps it.
class TravelPanel : public Component {
public:
    virtual void Init() {}
    virtual void Show() = 0;
};
