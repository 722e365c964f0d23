#pragma once
#include <memory>

#include "game/core/board/scene_path.h"

// The one way into a level. What the board says of the level being played, and of how the player came to it,
// is written here alone; a caller only loads the scene.
namespace LevelEntry {

enum class Occasion {
    List,           // find items, jigsaws, twin pictures, clues; riddles too
    Chapter,        // of the story, of a friend or of a destination
    NationalDay,    // from the list of that festival
    FestivalList,   // from the list of any other
    FestivalChain,  // the level that follows in a festival's chain
    Video,          // opened by a video, and played against the clock
    Mission,        // a friend's errand, with rules of its own
};

void Enter(const LevelPtr& level, Occasion occasion);
void EnterChain(std::shared_ptr<ActivityLevelData> level);
void EnterMission(const LevelPtr& level, GameType rules, std::shared_ptr<LevelMission> mission);

void Leave();  // the level stays on the board as the last one; its rules don't

}  // namespace LevelEntry
