#pragma once
#include <string>

#include "engine/draw/text.h"
#include "engine/input/input.h"
#include "engine/input/pointer.h"

// One line or several that the player types, with the system's input method.
class InputField : public Component, public TouchListener, public TextListener {
public:
    BoundEvent<std::string> onChange, onSubmit;

    const std::string& GetText() const { return text; }
    void SetText(std::string to);
    bool IsFocused() const;
    void Focus();
    void Leave() { Input::StopTyping(this); }  // the keyboard goes away

    void OnClick(const Pointer&) override { Focus(); }
    void OnTyped(const std::string& typed) override;
    void OnComposing(const std::string& shown) override;
    void OnKey(const std::string& name) override;
    void OnTypingEnded() override;

protected:
    void OnStart() override { Show(); }
    void OnFrame() override;
    void OnDisable() override { Leave(); }

    std::string text;
    int limit = 0;       // letters; 0: any number
    bool lines = false;  // enter begins a new line
    bool secret = false, digits = false;
    Ref<Text> label, placeholder;

    FIELDS(onChange, onSubmit, text, limit, lines, secret, digits, label, placeholder)

private:
    void Change(std::string to);
    void Show();

    std::string composing;  // what the input method has not settled yet
    float blink = 0;        // seconds since the last key
    bool caret = false;
};
