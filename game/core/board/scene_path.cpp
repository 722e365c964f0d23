/*
 * Owns the single board and the few actions on it that need more than a plain assignment.
 */
#include "game/core/board/scene_path.h"

#include <utility>

#include "engine/run/loop.h"
#include "game/core/seams/game_events.h"

static ScenePath board;
ScenePath* const ScenePath::Instance = &board;

void ScenePath::SetCurGameIndex(int index) {
    // The new index is stored before the event, so listeners already read it from the board.
    // Choosing the same tab again raises the event too.
    const int from = std::exchange(curGameIndex, index);
    GameEvents::TabChanged.Raise(from, index);
}

void ScenePath::ResetLevelStartTime() { levelStartTime = static_cast<float>(Clock::UnscaledSeconds()); }

void ScenePath::ResetSeekPropNumCounterPerTemplate() {
    obtainedSeekPropNumPerTemplate = consumedSeekPropNumPerTemplate = 0;
    obtainedScanPropNumPerTemplate = consumedScanPropNumPerTemplate = 0;
    obtainedClockNumPerTemplate = consumedClockNumPerTemplate = 0;
}

void ScenePath::AppQuitGame() { MainLoop::Quit(); }

void ScenePath::Reset() {
    // Assigns in place, so `Instance` stays valid; the static flags are outside the object and
    // need their own reset.
    board = {};
    isPanelShowing = PanelGiftBlocking = false;
}
