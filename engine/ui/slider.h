#pragma once
#include "engine/input/pointer.h"
#include "engine/scene/component.h"

// A bar that shows a share, and lets it be dragged or tapped if interactable.
class Slider : public Component, public TouchListener, public DragListener {
public:
    BoundEvent<float> onChange;

    float Value() const { return value; }
    void SetValue(float to, bool tell = true);
    void SetInteractable(bool to) { interactable = to; }

    void OnClick(const Pointer& pointer) override { Follow(pointer); }
    bool TakesDrag(const Pointer&) const override;
    bool OnDragStart(const Pointer&) override;
    void OnDrag(const Pointer& pointer) override { Follow(pointer); }

protected:
    void OnEnable() override { Show(); }

    float value = 0, min = 0, max = 1;
    bool interactable = true;
    Ref<Node> fill, handle;  // fill grows from the left with the value; handle rides on its end

    FIELDS(onChange, value, min, max, interactable, fill, handle)

private:
    void Follow(const Pointer&);
    void Show();
};
