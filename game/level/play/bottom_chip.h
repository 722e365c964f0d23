#pragma once
#include <string>

#include "engine/draw/sprite.h"
#include "engine/input/pointer.h"
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class Image;
class Text;

// One thing to find, in the bar below the picture: how it looks, what it is called, and whether it was found.
// A tap asks the level for a hint.
class BottomChip : public Component, public TouchListener {
public:
    enum Scene { FindItems = 1, Story = 4 };
    int currenScene = FindItems;
    Ref<Image> chip;  // the thing's picture: where it flies to

    void SetChipSprite(const Sprite& sprite);
    void SetName(const std::string& name);
    void SetChipHilight(bool isHilight);  // found
    Routine DoBreath(float duration);
    void SetChooseActive(bool active);  // the mark; only one chip of a bar has it

    void OnClick(const Pointer&) override;

private:
    void Pulse(float by, float seconds, int vibrations);

    Ref<Image> card;  // behind it all
    Sprite openCard, foundCard;
    Ref<Node> hilight;  // the tick
    Ref<Node> Choose;
    Ref<Text> nameText;
    bool finished = false;
    bool isAnimating = false;
    Tween pulse;
    Vec2 restingScale{1, 1};

    FIELDS(chip, card, openCard, foundCard, hilight, Choose, nameText, currenScene)
};
