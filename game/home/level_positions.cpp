/*
 * Holds, for each mode in its table, the level the player is at and the highest one reached.
 * LoadLocalLevel fills the table from the preferences and must run after the lists are loaded,
 * since CountOf measures them. Until then Current and Highest answer 1.
 */
#include "game/home/level_positions.h"

#include <algorithm>
#include <string>

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "game/core/level_progress.h"
#include "game/core/scene_path.h"
#include "game/level/my_data_source_mgr.h"

namespace LevelPositions {

namespace {

struct Position {
    int gameIndex;
    const char* highestKey;
    const char* currentKey;
    int current = 1, highest = 1;
};
Position positions[] = {
    {1, "Game1HighestLevel", "Game1CurrentLocalLevel"},
    {2, "Game2HighestLevel", "Game2CurrentLocalLevel"},
    {3, "Game3HighestLevel", "Game3CurrentLocalLevel"},
    {4, "Game4HighestLevel", "Game4CurrentLocalLevel"},
    {5, "Game4Stage2HighestLevel", "Game4Stage2CurrentLevel"},
    {6, "Game6HighestLevel", "Game6CurrentLocalLevel"},
    {9, "Game9HighestLevel", "Game9CurrentLocalLevel"},
};

int CountOf(int gameIndex) {
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    const int story = static_cast<int>(LevelLists::game4FreeList.size());
    switch (gameIndex) {
        case 4:
            // The story is split in two: stages[1] is where the second part begins, and so the
            // length of the first. With 20 story levels and stages[1] at 9, mode 4 has 9 levels
            // and mode 5 has 11.
            return stages.size() > 1 ? stages[1] : 9;
        case 5:
            return stages.size() > 1 ? story - stages[1] : 0;
        case 6:
            return 0;
        default:
            return static_cast<int>(MyDataSourceMgr::ListOf(gameIndex).size());
    }
}

const Position& At(int gameIndex) {
    const auto found = std::ranges::find(positions, gameIndex, &Position::gameIndex);
    return found == std::end(positions) ? positions[0] : *found;
}

}  // namespace

int Current(int gameIndex) { return At(gameIndex).current; }
int Highest(int gameIndex) { return At(gameIndex).highest; }

void LoadLocalLevel() {
    if (Preferences::GetInt("Game4CurrentLocalLevel", 1) == 3 &&
        Game4DataManager::GetTemplateMaxStarNum("g4-01-03") > 0)
        Preferences::SetInt("Game4CurrentLocalLevel", 4);
    for (Position& at : positions) {
        const int count = CountOf(at.gameIndex);
        at.highest = Preferences::GetInt(at.highestKey, 1);
        // May stand one past the end: with 10 levels a stored 12 becomes 11. If highest was 8,
        // mode 1 then takes 10 as its highest, mode 2 takes 11.
        at.current = std::min(Preferences::GetInt(at.currentKey, 1), count + 1);
        if (at.current > at.highest)
            at.highest = at.gameIndex == 1 ? std::min(at.current, count) : at.current;
        else
            at.current = at.highest;
        // Comes after highest is settled, so a full unlock moves the position in memory and leaves
        // the saved highest alone. Mode 6 is left out because its count is 0.
        if (ScenePath::Instance->isFullUnlock && at.gameIndex != 6) at.current = count;
        if (at.gameIndex != 9)
            Preferences::SetInt(at.highestKey, at.highest);  // the clue levels keep their own
    }
    Preferences::Save();
}

}  // namespace LevelPositions
