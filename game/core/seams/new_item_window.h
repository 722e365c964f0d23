#pragma once
#include <string>

#include "game/core/tools/screen_singleton.h"

// The window that shows what the player's stars have just opened. Check when the stars rise, show when the
// result has been seen.
class NewItemWindow : public ScreenSingleton<NewItemWindow> {
public:
    // With `unlockType` 1 furniture opens too; `checkRole` looks for the first character.
    virtual void UnlockItem(int unlockType, bool checkRole) = 0;
    virtual void Show(int unlockType) = 0;                       // nothing when the last check found nothing
    virtual void ShowAppearance(const std::string& /*name*/) {}  // a theme, however it was won
};
