/*
 * Keeps the clock of a timed level. OnBuilt sets the limit, OnZoomedIn starts the clock, and
 * OnFrame gathers frame time into whole seconds until the limit is used up and the level is lost.
 */
#include "game/modes/find_items/variants/count_down_rules.h"

#include "engine/core/clock.h"
#include "game/level/play/count_down_blink_controller.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/modes/find_items/game1_controller.h"

static constexpr float secondsPerThing = 8, secondsPerClock = 40, lastSeconds = 10;

void CountDownRules::OnBuilt() {
    // Only things still to be found count: 15 of them give 120 seconds.
    countDownMaxTimer = secondsPerThing * static_cast<float>(Level().activeChips.size());
    Level().countDown = true;
    ShowTimeLeft();
    MissionRules::OnBuilt();
}

// The last tap wins, not its arrival at the bar.
void CountDownRules::OnFrame() {
    if (isRunning && Level().countDown && !Level().activeChips.empty()) CountDown();
}

void CountDownRules::CountDown() {
    timeSpan += Clock::FrameTime();
    // Checked in each frame, so the loss comes one frame after the display has reached 0.
    if (curCostTimer >= countDownMaxTimer) return Level().Lose();
    if (timeSpan < 1) return;
    timeSpan = 0;
    curCostTimer++;
    ShowTimeLeft();
}

void CountDownRules::ShowTimeLeft() {
    const float left = countDownMaxTimer - curCostTimer;
    CommonTopBar::Instance->showCountDown(left);
    // Time from a clock prop can lift the rest above ten seconds again, which ends the blinking.
    if (left > lastSeconds)
        blink->StopBlink();
    else if (!blink->IsBlinking())
        blink->StartBlink();
}

void CountDownRules::addTime() {
    addTimeEffect.Make(addTimePlace);
    // Raises the limit and leaves the used seconds alone; the display follows at the next whole
    // second.
    countDownMaxTimer += secondsPerClock;
}

void CountDownRules::specialFinish(bool win) {
    isRunning = false;
    blink->StopBlink();
    MissionRules::specialFinish(win);
}
