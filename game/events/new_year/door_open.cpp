/*
 * Opens a double door by narrowing its leaves while the light between them widens, and fades out a
 * white flash. Both animations draw from a progress that runs evenly from 0 to 1.
 */
#include "game/events/new_year/door_open.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "game/core/effects/audio_manager.h"

void DoorOpen::OnCreate() {
    // Both leaves take their size from the left one.
    doorWidth = leftDoor->Size().x;
    doorHeight = leftDoor->Size().y;
}

void DoorOpen::PlayAnim() {
    constexpr float perSecond = 2.5f;
    AudioManager::PlayOpenDoorSound();
    // Lasts 1 / 2.5 = 0.4 seconds; halfway, each leaf is 47.5 narrower.
    TweenNumber(0, 1, 1 / perSecond, [this](float progress) { Open(progress); }, this).SetEase(Ease::Linear);
}

void DoorOpen::Open(float progress) {
    constexpr float swing = 95;
    for (const Ref<Node>& leaf : {leftDoor, rightDoor})
        leaf->SetSize({doorWidth - swing * progress, doorHeight});
    light->SetScale({progress, 1});
}

void DoorOpen::PlayFlashLight() {
    constexpr float perSecond = 1.5f;
    if (!lightObj) lightObj = board.Make()->Get<Image>();
    lightObj->node->SetAsLastSibling();
    // Shows the flash at full strength at once; the last one left it switched off.
    scaleBoard(0);
    const auto fade = [this](float progress) { scaleBoard(progress); };
    TweenNumber(0, 1, 1 / perSecond, fade, this).SetEase(Ease::Linear);
}

void DoorOpen::scaleBoard(float progress) {
    lightObj->SetColour({1, 1, 1, 1 - progress});
    lightObj->node->SetActive(progress < 1);
}
