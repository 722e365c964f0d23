#pragma once
#include <string>

#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class Text;

// One line over the home screen that comes, stays a moment and goes: "not enough coins", "finish this first".
// One at a time: what comes meanwhile is dropped.
class FloatingTip : public Component {
public:
    void Show(const std::string& message, float leaving);  // a text, or the key of one
    void Hide();

private:
    void OnCreate() override;
    Routine PlayShow(float leaving);

    RoutineHandle showing;
    Ref<Node> bubble;
    Ref<Text> text;
    float startScaleSize = 0.5f, startScaleTime = 0.32f, showTime = 2, endScaleSize = 0.5f;
    FIELDS(bubble, text, startScaleSize, startScaleTime, showTime, endScaleSize)
};
