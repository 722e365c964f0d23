/*
 * Notices a change of day while the home screen is open and sets off what a new day brings.
 */
#include "game/home/screen/new_day.h"

#include <utility>

#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/dates.h"
#include "game/events/festival/home_popups.h"
#include "game/home/guides/home_guides.h"
#include "game/home/lottery/slot_manager.h"
#include "game/home/screen/home_buttons.h"
#include "game/home/screen/home_events.h"
#include "game/platform/reports/adjust_log.h"

// Midnight, or the first frame after a night asleep.
void NewDay::OnFrame() {
    // Greet stores the new day, so the lines below run once for each change.
    if (Dates::Days(Clock::Now()) == today) return;
    AdjustLog::UserRemainReport();
    events->OnMidnight();
    Greet();
}

void NewDay::Greet() {
    today = Dates::Days(Clock::Now());
    if (!HomeGuides::galleryTutorialEnable()) events->CheckShowDailySign();
    if (std::exchange(Board().isNewDay, false)) Begin();
    if (!Board().noticesWait) return;
    popups->Enqueue([this] {
        // Asked again when its turn comes, since Greet may have queued this twice; the first to
        // run clears the flag.
        if (std::exchange(Board().noticesWait, false)) buttons->ShowNoticesOfTheDay();
    });
}

void NewDay::Begin() {
    SlotManager::SetFreeDraw(true);
    Preferences::SetInt(PrefsKey::resultsSinceRiddle, 0);
    Preferences::Save();
    buttons->refreshSlotWarn();
    // Greet tests this right after Begin, so the notices are queued in the same call.
    Board().noticesWait = true;
}
