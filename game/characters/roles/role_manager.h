#pragma once
#include <map>
#include <vector>

#include "engine/scene/component.h"
#include "game/characters/roles/role_item_data.h"
#include "game/characters/roles/role_store.h"
#include "game/core/board/level_descriptor.h"
#include "game/core/seams/account_section.h"

// How fond the friends are of the player, and what that opens: their levels, and the next friend's room.
class RoleManager : public Component, public RoleStore {
public:
    static inline Ref<RoleManager> Instance;
    static RoleManager& Get();  // made when first needed; lives as long as the app

    std::vector<RoleItemData> roleItemList;  // empty until the table is read
    int curRoleUID = 1;                      // whom the role panel shows first
    std::map<int, int> gamePassDic;          // role: the card that the role panel is still to flash
    int beforeLevel = 0;
    int gameReceivedIndex = 0;  // the row of the new-level pop-up that was filled last

    RoleItemData& GetRoleData(int roleID);
    int GetRoleCurLevelValue(int roleID, int level);  // the favour that this level wants

    // Both store the level that the favour has reached. Only the second tells the player of a new one, and
    // finds none when the first has run since the favour rose.
    FavourProgress UpdateRoleFavorableLevel(const RoleItemData& role);
    FavourProgress OnlyUpdateRoleFavorableLevel(const RoleItemData& role);
    static int LevelReached(int roleID);  // as the first; the stored level while there is no table
    void UnlockGamePassEvent(int roleID, int level);
    void UnlockNewGamePass(int roleID, const JigSawItemData& unlockPass);
    void CheckUnlockGamePass();  // fills gamePassDic from the last run

    int CheckUnlockRole();       // lets the next friend move in when that is due: who it is, else 0
    void UnlockRoleAnimation();  // the same, and the home screen introduces them

    void InitRoleIntroduction();  // once for each player
    void OnClearRoleData();       // the news were the former player's
    static AccountSection Account();

private:
    void OnCreate() override;
    bool MayMoveIn(const RoleItemData& role);
    void UnlockNewRole(const RoleItemData& role);

    RoleItemData blank;  // the answer while there is no table
};
