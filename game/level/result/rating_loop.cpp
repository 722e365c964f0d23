/*
 * Decides when a win brings up the rating dialogue. CountWin is called for each win; PutOff starts
 * a waiting time after the first refusal, and CountWhileWaiting ends it by arming one more
 * showing. The setters change the board and the preferences together, so the two do not drift
 * apart.
 */
#include "game/level/result/rating_loop.h"

#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/level/props/panels.h"

namespace RatingLoop {

using namespace GameDataManager;

static void SetWaiting(bool on) {
    SetBoolToPrefs(PrefsKey::commentDialogWaitLoopKey, Board().commentDialogWaitLoop = on);
}
static void SetArmed(bool on) {
    SetBoolToPrefs(PrefsKey::commentDialogLoopKey, Board().commentDialogLoop = on);
}
static void SetWinsWaited(int wins) {
    SetIntToPrefs(PrefsKey::commentDialogLoopCounterKey, Board().commentDialogLoopCounter = wins);
}

static void CountWhileWaiting() {
    if (Board().commentDialogCurrentLoopNum >= Board().commentDialogTargetLoopNum) return;
    SetWinsWaited(Board().commentDialogLoopCounter + 1);
    // With an interval of 2, the second win arms the dialogue. The run stood at 0 meanwhile, so
    // the fifth win asks, if nothing else changes these counts.
    if (Board().commentDialogLoopCounter != Board().commentDialogLoopInterval) return;
    SetWinsWaited(0);
    SetWaiting(false);
    SetArmed(true);
}

void CountWin(bool newUser) {
    constexpr int winsToAsk = 3;
    if (!commentDialogNeeded || !Board().commentDialogEnable) return;
    const bool again = Board().commentDialogShown;
    if (again && Board().commentDialogWaitLoop) return CountWhileWaiting();
    // The run grows even when nobody is asked, and only exactly 3 asks; a fourth win stays quiet
    // until the count is set back.
    if (++Board().comboTemplateNum == winsToAsk && (again ? Board().commentDialogLoop : newUser))
        Panels::ShowCommentDialog(!again);
}

void PutOff(bool wasFirstShowing) {
    int& timesPutOff = Board().commentDialogCurrentLoopNum;
    Board().comboTemplateNum = 0;
    if (wasFirstShowing) {
        SetWaiting(true);
        SetWinsWaited(0);
        timesPutOff = 0;
    } else {
        // Waiting is not switched on again here, so a second refusal leaves the dialogue unarmed
        // for good.
        SetArmed(false);
        timesPutOff++;
    }
    SetIntToPrefs(PrefsKey::commentDialogCurrentLoopNumKey, timesPutOff);
}

void Answered() { SetBoolToPrefs(PrefsKey::commentDialogEnableKey, Board().commentDialogEnable = false); }

}  // namespace RatingLoop
