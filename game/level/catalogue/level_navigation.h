#pragma once
#include <memory>
#include <string>

#include "game/core/board/scene_path.h"
#include "game/core/seams/account_section.h"

// The way from one level to the next, for each list, and into levels that characters and missions start.
namespace LevelNavigation {

// Moves the board to the following level of a list (ListNumber). False: there is none, or it is still locked.
// A locked story level stays on the board, so that the home screen can offer it.
bool Next(int gameIndex);
std::string GetNextLevelName(int gameIndex);  // empty when there is none
bool HasSpecialNext();                        // is the next question level open already?
bool ActivityLevelNext();                     // of a festival's chain; loads its scene too

void GoHome();  // from a level, so without what only follows the splash

// The level that "next" would open now, in whichever list holds the current one; none when it leads home.
LevelPtr Upcoming();

// The find-items level that the player has come to, or the nearest one. False when there is none at all.
bool PlayNextFindLevel();
void PlayRoleLevel(const LevelPtr& itemData);
void PlayQuestionLevel(const LevelPtr& itemData);  // from the result of any level
void PlayChainLevel(const std::shared_ptr<ActivityLevelData>& level);
void PlaySpecialLevel(GameType gameType, std::shared_ptr<LevelMission> mission);

// The story's lists by character and travel, known to the story catalogue. Unset, all story levels are in the
// story list.
struct StoryLists {
    enum class Kind { None, Story, Character, Travel };
    Kind (*KindOf)(const LevelPtr&) = [](const LevelPtr&) { return Kind::Story; };
    LevelPtr (*After)(const LevelPtr&) = [](const LevelPtr&) { return LevelPtr(); };  // none at the end
};
inline StoryLists storyLists;

// ---- story levels that a video opens
bool GetAdStoryState(int stage, int level);
void SetAdStoryState(int stage, int level);
void SetAllAdStoryState(int stage, int level);  // only notes it in the list of all
std::string GetAllAdStoryState();               // "1,4|2,7|"
void SetAdStoryStateArray(const std::string& storyStateAry);
AccountSection AdStoryAccount();

}  // namespace LevelNavigation
