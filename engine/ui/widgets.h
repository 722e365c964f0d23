#pragma once
#include <string>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/input/pointer.h"

// Something to press. "interactable" is tested once, then a copy of the listeners is called.
class Button : public Component, public TouchListener {
public:
    BoundEvent<> onClick;

    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on);
    void Press() { OnClick({}); }  // as if touched
    void OnTouchDown(const Pointer&) override;
    void OnTouchExit(const Pointer&) override;
    void OnClick(const Pointer&) override;

protected:
    bool interactable = true;
    Sprite pressed, disabled;  // instead of the image's own sprite meanwhile
    float pressedScale = 0.95f;
    bool calling = false;  // breathes, to say "press me"
    std::string sound = "button";

    FIELDS(onClick, interactable, pressed, disabled, pressedScale, calling, sound)
};

// A switch. Tells each change, on and off.
class Toggle : public Component, public TouchListener {
public:
    BoundEvent<bool> onChange;

    bool IsOn() const { return on; }
    void SetOn(bool to, bool tell = true);
    void OnClick(const Pointer&) override;

protected:
    void OnStart() override;
    bool on = false;
    bool interactable = true;
    Ref<Node> onMark, offMark;  // one of them shows
    Ref<Node> group;            // toggles with the same group: one is on at a time

    FIELDS(onChange, on, interactable, onMark, offMark, group)
};

// A bar that shows a share, and lets it be dragged if interactable.
class Slider : public Component, public DragListener {
public:
    BoundEvent<float> onChange;

    float Value() const { return value; }
    void SetValue(float to, bool tell = true);
    bool OnDragStart(const Pointer&) override;
    void OnDrag(const Pointer&) override;

protected:
    void OnStart() override;
    float value = 0, min = 0, max = 1;
    bool interactable = true;
    Ref<Node> fill, handle;  // fill grows from the left with the value; handle rides on its end

    FIELDS(onChange, value, min, max, interactable, fill, handle)
};

// One line or several that the player types, with the system's input method.
class InputField : public Component, public TouchListener {
public:
    BoundEvent<std::string> onChange, onSubmit;

    const std::string& GetText() const { return text; }
    void SetText(std::string to);
    bool IsFocused() const;
    void Focus();
    void OnClick(const Pointer&) override;

protected:
    void OnFrame() override;
    void OnDisable() override;
    std::string text;
    int limit = 0;       // letters; 0: any number
    bool lines = false;  // enter begins a new line
    bool secret = false, digits = false;
    Ref<Text> label, placeholder;

    FIELDS(onChange, onSubmit, text, limit, lines, secret, digits, label, placeholder)
};
