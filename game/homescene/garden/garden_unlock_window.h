#pragma once
#include "engine/core/geometry.h"
#include "engine/scene/component.h"

class CanvasGroup;

// Over a level's result, once: the stars are enough for the garden, and this way leads there.
class GardenUnLockWindows : public Component {
public:
    void GoGallary();
    void Hide();

private:
    void OnCreate() override;
    void OnEnable() override;

    Ref<CanvasGroup> canvasGroup;
    FIELDS(canvasGroup)
    CALLS(GoGallary, Hide)

    Vec2 originScale;
};
