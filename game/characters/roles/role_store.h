#pragma once
#include <string>

// What the device remembers of the six friends, numbered from 1. Setters save, and write the account record
// too while the player is logged in.
class RoleStore {
public:
    static constexpr int roleCount = 6;
    static constexpr int walkingRoles = 3;  // only so many ever move in
    enum State { Locked = -1, Unlocked = 0, Befriended = 1 };
    static constexpr int noGamePass = -1;

    static int GetRoleFavorable(int roleID);
    static void SetRoleFavorable(int roleID, int num);
    static void AddRoleFavorable(int roleID, int favorableValue);  // the level is left as it is
    static int GetRoleFavorableLevel(int roleID);
    static void SetRoleFavorableLevel(int roleID, int level);

    static int GetRoleLockState(int roleID);
    static void SetRoleState(int roleID, int state);
    static int GetRoleUnlockNum();
    static void SetRoleUnlockNum(int num);

    // ---- a new level of the friend's: its dot, and the card that the role panel is still to flash
    static int GetRoleRedDotState(int roleID);
    static void SetRoleRedDotState(int roleID, int state);
    static bool GetHomeRoleRedDotState();
    static int GetUnlockGamePass(int index);
    static void SetUnlockGamePass(int index, int state);

    static int GetRoleLevelTutor();  // 1 once the role panel has pointed at a level
    static void SetRoleLevelTutor();

    static bool AreRolesSetUp();  // until then every friend reads as unlocked
    static int FriendsAtHome();   // 0 until then, else the unlocked number
    static void GenerateRole(int roleID);

    // ---- the account's texts
    static std::string GetFavorableArray();
    static void SetFavorableArray(const std::string& text);
    static std::string GetFavorableLevelArray();
    static void SetFavorableLevelArray(const std::string& text);
    static std::string GetAllRoleLockState();
    static void SetAllRoleLockState(const std::string& text);
};
