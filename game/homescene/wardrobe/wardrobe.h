#pragma once
#include "game/core/tools/screen_singleton.h"

class ArmoireListItemCell;
class ArmoireUnLockTip;
struct armoireItemInfo;

// The wardrobe's place in the home screen: its screen opens here, behind the tip that sells its items.
class Wardrobe : public ScreenSingleton<Wardrobe> {
public:
    Ref<Node> ShowArmoireUIPanel();  // none while the map is held, or one is open
    void OpenCoinUnLockTip(Ref<ArmoireListItemCell> cell);
    // It is paid for, in the way that analytics hears of: now it is the player's, and shown as new.
    static void HandOver(const armoireItemInfo& item, Ref<ArmoireListItemCell> cell, const char* way);

private:
    Ref<ArmoireUnLockTip> armoireUnlockTip;
    FIELDS(armoireUnlockTip)
};
