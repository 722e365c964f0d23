#pragma once
#include <string>

#include "engine/draw/sprite.h"
#include "engine/input/pointer.h"
#include "engine/input/sight.h"
#include "engine/scene/component.h"

class Graphic;

// Something to press: it sinks under the finger and springs back. "interactable" is tested once, then a copy
// of the listeners is called.
class Button : public Component, public TouchListener, public PressedOnSight {
public:
    BoundEvent<> onClick;

    // Set by the game: plays the sound that a widget names.
    static void (*playSound)(const std::string& name);

    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on);
    void SetCalling(bool on) { calling = on; }
    void Press() { OnClick({}); }  // as if touched
    Vec2 RestingScale() const;     // the node's scale without the button's own motion

    void OnTouchDown(const Pointer&) override;
    void OnTouchEnter(const Pointer& pointer) override { OnTouchDown(pointer); }
    void OnTouchExit(const Pointer&) override { held = false; }
    void OnClick(const Pointer&) override;
    bool TakesQuickTaps() const override { return quick; }

protected:
    void OnEnable() override;
    void OnFrame() override;
    void OnDisable() override;
    void OnCopied(const Component& original) override;

    bool interactable = true;
    Sprite pressed,
        disabled;  // instead of the image's own sprite meanwhile; without `disabled` it turns grey
    float pressedScale = 0.95f;
    bool calling = false;  // breathes, to say "press me"
    bool quick = false;    // pressed many times in a row, as a dial or a counter
    std::string sound = "button";

    FIELDS(onClick, interactable, pressed, disabled, pressedScale, calling, quick, sound)

private:
    void Look();
    void Wear(const Sprite& sprite);
    void SinkLabels(float depth);
    void ScaleBy(float factor);

    bool held = false;     // a finger is on it
    bool sinking = false;  // pressed so shortly that it has yet to reach the bottom
    float depth = 0;       // 1 is at the bottom; springs a little above 0
    float lowest = 0;      // where it turned back
    float risen = 1;       // share of the way back
    float breath = 0;      // seconds

    Vec2 ownScale{1, 1}, shownScale{1, 1};  // without and with its motion, as last set
    Sprite ownSprite, wornSprite;           // the image's before, and what it wears instead
    std::vector<Ref<Graphic>> greyed;
    std::vector<std::pair<Ref<Node>, Vec2>> sunk;  // labels, and where they were put
    float sunkBy = 0;
};

// Do the groups around a widget let it react?
bool GroupsLetReact(const Component& widget);
