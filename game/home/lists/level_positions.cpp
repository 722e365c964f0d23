/*
 * Brings the stored level numbers of each mode into line with the lists and answers for them from
 * memory. GetHighestLevel has to run before LoadLocalLevel, which compares the current number with
 * the highest one already in memory and then saves. Both work on one table of positions, whose
 * keys for find items change with the collection on show.
 */
#include "game/home/lists/level_positions.h"

#include <algorithm>
#include <string>

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/prefs_key.h"
#include "game/level/catalogue/my_data_source_mgr.h"

namespace LevelPositions {

namespace {

// Levels count from 1, so both numbers begin there for a player with nothing stored. The keys
// point at constants and aren't owned.
struct Position {
    int gameIndex;
    const char* highestKey;
    const char* currentKey;
    int current = 1, highest = 1;
};
// Find items has to stay first: At falls back to the first entry for a mode that isn't listed.
Position positions[] = {
    {ListNumber::findItems, "Game1HighestLevel", "Game1CurrentLocalLevel"},
    {ListNumber::jigsaw, "Game2HighestLevel", "Game2CurrentLocalLevel"},
    {ListNumber::difference, "Game3HighestLevel", "Game3CurrentLocalLevel"},
    {ListNumber::story, "Game4HighestLevel", PrefsKey::storyLevelReached},
    {ListNumber::laterStory, "Game4Stage2HighestLevel", PrefsKey::laterStoryLevelReached},
    {ListNumber::nationalDay, "Game6HighestLevel", Game6PrefsKey::currentLocalLevelKey},
    {ListNumber::clues, "Game9HighestLevel", "Game9CurrentLocalLevel"},
};

// The story fills one list but two positions, parted at stages[1]. With 30 levels and stages[1] at
// 12, the first has 12 and the later one 18. Until a second stage is known they have 9 and 0.
int CountOf(int gameIndex) {
    const auto& stages = MyDataSourceMgr::StageTitleIndex;
    const int story = static_cast<int>(LevelLists::game4FreeList.size());
    switch (gameIndex) {
        case ListNumber::story:
            return stages.size() > 1 ? stages[1] : 9;
        case ListNumber::laterStory:
            return stages.size() > 1 ? story - stages[1] : 0;
        case ListNumber::nationalDay:
            // A count of 0 caps the current number at 1, so LoadLocalLevel takes over a stored
            // highest of 1 or more as it is.
            return 0;
        default:
            return static_cast<int>(MyDataSourceMgr::ListOf(gameIndex).size());
    }
}

// While the list shows one collection, find items counts in that one.
std::string KeyOf(const Position& at, const char* ownKey, const char* ending) {
    const ScenePath& board = *ScenePath::Instance;
    if (at.gameIndex != ListNumber::findItems || !board.isCollectionShow) return ownKey;
    // Collection 2 gives Game_2HighestLevel and Game_2CurrentLocalLevel.
    return Format("Game_{}{}", board.currentCollectionFlag, ending);
}
std::string HighestKey(const Position& at) { return KeyOf(at, at.highestKey, "HighestLevel"); }
std::string CurrentKey(const Position& at) { return KeyOf(at, at.currentKey, "CurrentLocalLevel"); }

const Position& At(int gameIndex) {
    const auto found = std::ranges::find(positions, gameIndex, &Position::gameIndex);
    return found == std::end(positions) ? positions[0] : *found;
}

}  // namespace

int Current(int gameIndex) { return At(gameIndex).current; }
int Highest(int gameIndex) { return At(gameIndex).highest; }

void GetHighestLevel() {
    for (Position& at : positions) at.highest = Preferences::GetInt(HighestKey(at), 1);
}

void LoadLocalLevel() {
    // Whoever is stored at 3 but has stars in that level moves on to 4. This has to happen before
    // the loop, which reads the same key as the story's current number.
    if (Preferences::GetInt(PrefsKey::storyLevelReached, 1) == 3 &&
        Game4DataManager::GetTemplateMaxStarNum("g4-01-03") > 0)
        Preferences::SetInt(PrefsKey::storyLevelReached, 4);
    for (Position& at : positions) {
        const int count = CountOf(at.gameIndex);
        // One past the last level is allowed, for a list that has been played through: with 50
        // levels a stored 60 becomes 51.
        at.current = std::min(Preferences::GetInt(CurrentKey(at), 1), count + 1);
        // The larger number wins. Current 51 against highest 40 lifts the highest to 51, or to 50
        // in find items, where it stays within a list of 50. Current 12 against highest 20 becomes
        // 20.
        if (at.current > at.highest)
            at.highest = at.gameIndex == ListNumber::findItems ? std::min(at.current, count) : at.current;
        else
            at.current = at.highest;
        // Changes the current number alone. Only the highest is saved below, so the full unlock
        // leaves no trace in the stored progress. National day is left out because its count of 0
        // would close even its first level.
        if (ScenePath::Instance->isFullUnlock && at.gameIndex != ListNumber::nationalDay) at.current = count;
    }
    SaveHighestLevel();
}

// The clue levels keep their own.
void SaveHighestLevel() {
    for (const Position& at : positions)
        if (at.gameIndex != ListNumber::clues) Preferences::SetInt(HighestKey(at), at.highest);
    Preferences::Save();
}

}  // namespace LevelPositions
