#pragma once
#include <string>

#include "engine/input/pointer.h"
#include "engine/input/sight.h"
#include "engine/scene/component.h"

// A switch. Tells each change, on and off.
class Toggle : public Component, public TouchListener, public PressedOnSight {
public:
    BoundEvent<bool> onChange;

    bool IsOn() const { return on; }
    void SetOn(bool to, bool tell = true);
    void SetInteractable(bool to) { interactable = to; }
    void OnClick(const Pointer&) override;

protected:
    void OnEnable() override {
        Appear();
        ShowMarks();
    }
    void OnDisable() override { Vanish(); }

    bool on = false;
    bool interactable = true;
    Ref<Node> onMark, offMark;  // one of them shows
    Ref<Node> group;            // a node around several toggles that name it: one of them is on at a time
    std::string sound = "button";

    FIELDS(onChange, on, interactable, onMark, offMark, group, sound)

private:
    void ShowMarks();

    bool isShowingMarks = false;  // a mark may be the toggle itself, or switch it on
};
