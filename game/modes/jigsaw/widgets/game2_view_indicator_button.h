#pragma once
#include "engine/draw/sprite.h"
#include "engine/scene/component.h"

class Button;
class ClipPlayer;
class Image;
class Text;

// A small tab with a sign and a word: in colour while its view shows, else grey.
class Game2ViewIndicatorButton : public Component {
public:
    bool activeState = false, interactableState = true;

    void SetActiveState(bool active);
    void SetInteractableState(bool interactable);
    void PlayShakeAnim();

private:
    Sprite colorSprite, greySprite;
    Ref<Image> buttonLogoImage;
    Ref<Text> buttonText;
    Colour activeTextColor{1, 0.4156f, 0.6842f}, inactiveTextColor{0.6981f, 0.6421f, 0.6732f};
    Ref<Button> selfButton;
    Ref<ClipPlayer> selfAnim;

    FIELDS(colorSprite, greySprite, buttonLogoImage, buttonText, activeTextColor, inactiveTextColor,
           selfButton, selfAnim)
    CALLS(SetActiveState, SetInteractableState, PlayShakeAnim)
};
