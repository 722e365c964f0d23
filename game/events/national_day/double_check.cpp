/*
 * Lets the player choose between today's present as it is and twice as much for a video. Init
 * keeps the tapped day and opens the dialog; either answer hides it first, then acts on the day
 * kept. Because Hide clears isOpen, a second tap during the shrinking does nothing.
 */
#include "game/events/national_day/double_check.h"

#include <utility>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "game/core/tools/screen_tools.h"
#include "game/platform/reports/tga_event.h"

static constexpr float popSeconds = 0.3f;

void DoubleCheck::Init(SignCell& tapped) {
    cell = HeldDay(tapped);
    isOpen = true;
    node->SetActive(true);
    // Ends a shrink still under way, which would work against the new opening.
    Tweens::Kill(dialog.Get());
    SAUtil::WindowScaleShow(dialog, popSeconds);
    tapped.ShowPresentOn(*showImg, *showCount);
    TGAEvent::RewardADLocationEvent("doublesign");
}

void DoubleCheck::DirectGet() {
    if (!isOpen) return;
    Hide();
    cell.Cell()->getPresent(1);
    TGAEvent::RewardADErrorCodeEvent("doublesign", "505");
}

void DoubleCheck::DoubleGet() {
    if (!isOpen) return;
    Hide();
    cell.Cell()->ShowReward(RewardType::SignUpDouble);
}

void DoubleCheck::Hide() {
    if (std::exchange(isOpen, false))
        SAUtil::HideWindowScale(dialog, popSeconds, [this] { node->SetActive(false); });
}
