#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/event.h"
#include "game/characters/missions/mission.h"
#include "game/core/seams/account_section.h"

// Chooses what each friend asks for next: the next step of their own story when the player is ready for it,
// else a side mission, of a higher tier the fonder they are. Roles are named "1" to "3".
namespace MissionManager {

using Missions = std::vector<MissionPtr>;
using Pools = std::map<std::string, Missions>;  // by role and tier: "2-3"

inline std::map<std::string, Missions> mainStoryMissions;
inline Pools sideStoryMissions, travelMissions;
inline Pools sideStoryMissionsSelections, travelMissionsSelections;  // what is still in each pool's bag
inline std::vector<CharacterPosType> posIndexes;                     // taken by missions

inline Event<Mission&> missionCompleteHandler;
inline Event<int, MissionType, int, const std::string&> doingMissionCallBack;  // id, kind, coins, furniture
inline Event<> AllRoleReachMissionDestCallBack;

void Load(const Json& missionRows, const std::vector<RoleMisionData>& roles);
void Forget();  // the tables, and all that was handed out

// ---- none when there is nothing to choose
MissionPtr SelectMission(const std::string& roleId);
MissionPtr SelectTravelMission(const std::string& roleId);
MissionPtr getCurMission(int missionID, int roleID, bool isTravelMission);  // one that was stored
int getStarRate(const std::string& roleId);                                 // draws a tier

void doMission(int id, MissionType type, int spendValue, const std::string& decorate);
void ReachDest(Mission& mission);  // one of its group has arrived

// ---- the index of a friend's next main mission
int getcurMainMission(const std::string& roleID);
void setcurMainMission(const std::string& roleID, int curIndex);  // that one is taken
AccountSection Account();

}  // namespace MissionManager

namespace MyDataSourceMgr {
void loadMissionData(const std::string& missionTable);  // with the table of whose they are
}
