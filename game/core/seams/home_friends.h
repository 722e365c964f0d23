#pragma once
#include "game/core/tools/screen_singleton.h"

// The friends who move into the rooms, with their missions and trips, as the home screen needs them. They are
// numbered from 1.
class HomeFriends : public ScreenSingleton<HomeFriends> {
public:
    // ---- once for each player
    virtual void InitRoleIntroduction() = 0;  // clears "firstIntroduction"
    virtual void InitTravelItem() = 0;

    virtual void CheckUnlockGamePass() = 0;
    virtual int CheckUnlockRole() = 0;  // lets the next friend move in when that is due: who it is, else 0
    virtual int GetRoleUnlockNum() const = 0;
    virtual int ConditionStar(int roleID) const = 0;  // the stars that a friend waits for
    virtual bool GetHomeRoleRedDotState() const = 0;
    virtual void SetRoleLevelTutor() = 0;

    // ---- on the screen
    virtual void CreateRole(int roleID) = 0;
    virtual void CharacterUpdate() = 0;  // each frame
    virtual void ShowMissionBubble(bool show) = 0;
    virtual void showPackTutor() = 0;  // the travel guide goes on to the backpack
};

// A panel about a trip. The home screen makes it and keeps it.
class TravelPanel : public Component {
public:
    virtual void Init() {}
    virtual void Show() = 0;
};
