#pragma once
#include "game/core/tools/screen_singleton.h"

// Rooms, wardrobe and themes, as the home screen around them needs them. Their page is the parent of
// HomeController::room.
class HomeMap : public ScreenSingleton<HomeMap> {
public:
    float YmoveMaxLimit = 0;  // how far the map may be dragged upwards

    virtual void BackToOriginPos() = 0;
    virtual void HideStylePanel() = 0;                // the styles of one piece of furniture
    virtual void ShowDecorateList(int listType) = 0;  // all furniture
    virtual void InitDic() = 0;                       // which themes the player owns
    virtual void OpenAppearance() = 0;
    virtual bool GetArmoireNewState() const = 0;  // some friend has a new outfit
};

// The garden below the rooms. None until its page has shown.
class HomeGarden : public ScreenSingleton<HomeGarden> {
public:
    int gardenLevel = 0;              // 0: not opened yet
    Ref<Node> huapaiObj, huapaiSign;  // the wooden sign that opens it

    virtual void InitCoinProduction() = 0;  // once for each visit of the home screen
    virtual void InitGarden() = 0;          // whenever its page opens
    virtual void PlayBeeTween() = 0;
    virtual void PauseBeeTween() = 0;
    virtual void ResetScaleAndPos() = 0;
    virtual void SetLevelTextAnimState(bool on) = 0;
};
