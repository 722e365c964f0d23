/*
 * Pulses the opacity of a set of images while blinking is on. Starting and stopping both reset the
 * timer and the alpha, so a blink begins from fully clear.
 */
#include "game/level/play/count_down_blink_controller.h"

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"

// It swings past fully opaque, and so rests there for a moment.
static constexpr float pace = 1.25f, peak = 1.2f;

void CountDownBlinkController::StartBlink() { SetBlinking(true); }
void CountDownBlinkController::StopBlink() { SetBlinking(false); }

void CountDownBlinkController::SetBlinking(bool on) {
    realtimeAlpha = blinkTimer = 0;
    SetAllBlinkImageAlpha(0);
    SetAllBlinkImageActiveState(on);
    blinkState = on;
}

void CountDownBlinkController::OnFrame() {
    if (!blinkState) return;
    // A triangle wave from 0 up to 1.2 and back in 2.4 / 1.25 = 1.92 seconds. At 0.4 seconds the
    // phase is 0.5 and so is the alpha; at 0.96 seconds it is 1.2, which is drawn as 1.
    realtimeAlpha = peak - std::abs(std::fmod(blinkTimer * pace, 2 * peak) - peak);
    blinkTimer += Clock::FrameTime();
    SetAllBlinkImageAlpha(realtimeAlpha);
}

void CountDownBlinkController::SetAllBlinkImageAlpha(float alpha) {
    for (const Ref<Image>& image : allBlinkImageArray) image->SetColour({1, 1, 1, std::min(alpha, 1.f)});
}

void CountDownBlinkController::SetAllBlinkImageActiveState(bool state) {
    for (const Ref<Image>& image : allBlinkImageArray) image->node->SetActive(state);
}
