#pragma once
#include "engine/scene/component.h"

// A screen's main component, reachable from anywhere while its scene is up: the newest one counts.
template <class T>
class ScreenSingleton : public Component {
public:
    static inline Ref<T> Instance;

protected:
    void OnCreate() override { Instance = static_cast<T*>(this); }
};
