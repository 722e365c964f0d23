#pragma once
#include <string>

#include "engine/core/event.h"

// What features tell each other without knowing each other. Counts of props have their own events in
// GameDataManager.
struct GameEvents {
    static inline Event<int, int> MissionPaid;  // mission, coins
    static inline Event<int, int> TabChanged;   // of the home screen: from, to
    static inline Event<> AccountReplaced;      // the progress now on the device is another one

    // The step-by-step exchange of levels with the account.
    enum class Sync { Upload = 1, Download = 2 };
    static inline Event<> SyncNext;                     // this step is done
    static inline Event<Sync, std::string> SyncFailed;  // put the level back on its list
    static inline Event<> SyncGivenUp;
};
