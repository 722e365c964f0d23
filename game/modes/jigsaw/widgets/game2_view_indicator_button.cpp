/*
 * Keeps two flags of a tab, active and interactable, and carries each over to what is drawn or
 * clicked. They are independent: a grey tab can still take clicks.
 */
#include "game/modes/jigsaw/widgets/game2_view_indicator_button.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/clip_player.h"
#include "engine/ui/button.h"

void Game2ViewIndicatorButton::SetActiveState(bool active) {
    activeState = active;
    buttonLogoImage->SetSprite(active ? colorSprite : greySprite);
    buttonText->SetColour(active ? activeTextColor : inactiveTextColor);
}

void Game2ViewIndicatorButton::SetInteractableState(bool interactable) {
    // Flag and button are set together, so they agree after each call.
    selfButton->SetInteractable(interactableState = interactable);
}

void Game2ViewIndicatorButton::PlayShakeAnim() { selfAnim->Trigger("Shake"); }
