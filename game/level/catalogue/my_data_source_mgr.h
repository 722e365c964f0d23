#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "game/core/board/level_descriptor.h"

// The level catalogue: which levels there are, in which order, and which extra ones the player has got. Lists
// that many features read are in LevelLists.
namespace MyDataSourceMgr {

inline LevelList game1RewardList, game1NewRewardList;  // opened by a video, old and new
inline LevelList game1QuestionList;
// Levels still to be handed out: all, and those that come first. Both may be one and the same list.
inline std::shared_ptr<LevelList> game1UpdateList = std::make_shared<LevelList>();
inline std::shared_ptr<LevelList> game1TopUpdateList = game1UpdateList;
inline LevelList game6FreeList;           // national day
inline LevelList gameNewYearFreeList;     // the festival's levels
inline std::vector<int> StageTitleIndex;  // where in the story list each stage begins
inline int currenPlayMaxLevel = -1;       // index of the last find-items level with stars
inline bool needInitGarden = false;       // after a login: the garden on screen is the former player's
inline std::map<std::string, int> roomUnLockFactor;  // the stars that open a room, told by the rooms' table

// The home screen calls it whenever it starts. The tables are read at the first call of a run.
void StartUp();
inline bool hasStarted = false;
void LoadJson();
// After a login: the progress now on the device is the account's, or the account has taken the device's.
void ReloadJsonForLogin(bool isUseLocal);

// ---- the story's chapters put their levels into LevelLists::game4FreeList, then call this
void loadGame4FreeList();
std::string getTitle(int index, int stage);

// ---- levels that the player gets beyond the free ones
void UnLockMoBan(const LevelPtr& data);  // opened by a video
void AddHasUpdateList(LevelPtr data);    // the same, and it is no longer among the update levels
void HandOut(LevelPtr level);            // the find-items list grows by it

// ---- for the home screen's lists, by ListNumber; the story's for national day and any other
const LevelList& ListOf(int ViewIndex);
LevelPtr GetItemDataByIndex(int ViewIndex, int itemIndex);  // none beyond the ends
LevelPtr GetRewardItemDataByIndex(int itemIndex);
LevelPtr FirstLocked(const LevelList& levels);  // of those that a video opens; none when all are open

void getAllStars();  // stars and finished levels of the whole catalogue, onto the board

}  // namespace MyDataSourceMgr
