/*
 * Adds a one-time extra, a gift or a call to FinishUI2, after the win sequence of the base class.
 * TakeFirstPerfectWin both asks and marks, so a second call for the same level returns false.
 */
#include "game/level/win/perfect_win_panel.h"

#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/level_progress.h"
#include "game/level/result/finish_ui2.h"
#include "game/level/result/gift_ui.h"
#include "game/level/result/template_complete_particle.h"
#include "game/platform/reports/tga_event.h"

Routine PerfectWinPanel::Start() {
    co_await WinPanel::Start();
    if (!TakeFirstPerfectWin()) co_return;
    // The base sequence has just freed the buttons; they stay locked until the extra is done.
    SetButtons(false);
    co_await Seconds(1);
    if (Board().allAdsEnableState)
        co_await OfferGift();
    else if (FinishUI2::Instance)
        FinishUI2::Instance->Test();
    SetButtons(true);
}

Routine PerfectWinPanel::OfferGift() {
    templateCompleteParticle->AllParticleStop();
    giftUI->Block();
    co_await Seconds(0.3f);
    giftUI->Show();
    TGAEvent::TrackUserCumulativeProperty("complete_template", 1);
    co_await Seconds(0.3f);
}

bool PerfectWinPanel::TakeFirstPerfectWin() {
    const std::string key = Game1DataManager::PerfectKey(Board().templateName);
    if (!FindItemsLevel() || Preferences::GetInt(key) == 1) return false;
    // Saved before the gift is shown, so it comes once even if the game ends right after.
    Preferences::SetInt(key, 1);
    Preferences::Save();
    return true;
}
