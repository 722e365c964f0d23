#pragma once
#include "game/level/win/win_panel.h"

class GiftUI;

// A win with three stars; the first one of a level comes with a present.
class PerfectWinPanel : public WinPanel {
    Routine Start() override;
    Routine OfferGift();
    static bool TakeFirstPerfectWin();

    Ref<GiftUI> giftUI;

    FIELDS_WITH(WinPanel, giftUI)
};
