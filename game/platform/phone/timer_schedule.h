#pragma once
#include <functional>

#include "engine/scene/component.h"

namespace TimerSchedule {

// Runs the task after so many game seconds, unless the component is gone by then.
inline void Schedule(Component& behaviour, float delay, std::function<void()> task) {
    behaviour.After(delay, std::move(task));
}

}  // namespace TimerSchedule
