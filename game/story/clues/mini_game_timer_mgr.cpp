/*
 * Puts callbacks off and counts a level down. StartLevelCountDown arms the count, and OnFrame
 * gathers frame time and takes one off levelTime when a second is full.
 */
#include "game/story/clues/mini_game_timer_mgr.h"

#include <cmath>
#include <utility>

#include "engine/core/clock.h"

void MiniGameTimerMgr::Delay(float seconds, std::function<void()> callback) {
    if (!callback) return;
    // Whole milliseconds only: 0.0009 seconds becomes 0 and runs at once.
    const float milliseconds = std::trunc(seconds * 1000);
    if (milliseconds > 0)
        After(milliseconds / 1000, std::move(callback));
    else
        callback();
}

void MiniGameTimerMgr::StartLevelCountDown(int seconds, std::function<void(int)> step,
                                           std::function<void()> finish) {
    levelTime = seconds;
    stepCallBack = std::move(step);
    finsihCallBack = std::move(finish);
    isInit = true;
    isPaused = false;
}

void MiniGameTimerMgr::ResetLevelCountDonw() {
    StartLevelCountDown(0, {}, {});
    isInit = false;
    timer = 0;
}

void MiniGameTimerMgr::RemoveTime(int seconds) { levelTime = levelTime < seconds ? 1 : levelTime - seconds; }

void MiniGameTimerMgr::OnFrame() {
    if (!isInit || isPaused) return;
    timer += Clock::FrameTime();
    if (timer >= 1) {
        timer = 0;
        levelTime--;
        // The local copy keeps the function alive if it resets or restarts the countdown while it
        // runs.
        if (const auto step = stepCallBack) step(levelTime);
    }
    if (levelTime != 0) return;
    // Disarmed before the callback, so that finish can start a new countdown.
    isInit = false;
    if (const auto finish = finsihCallBack) finish();
}
