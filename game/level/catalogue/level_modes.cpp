/*
 * Ties each kind of level to its list number, home page, scene, levels and star functions in one
 * table, so that callers need no switch of their own. OfList, OfPage and InPlay differ only in the
 * column they hand to Find, which returns the first matching row or null. The rows are static, so
 * the returned pointers stay valid.
 */
#include "game/level/catalogue/level_modes.h"

#include <algorithm>

#include "engine/scene/scenes.h"
#include "game/core/progress/level_progress.h"
#include "game/level/catalogue/my_data_source_mgr.h"

namespace LevelModes {

// Clue levels are either complete or not, so their best is 3 stars or 0.
static int ClueStars(const std::string& level) { return Game9DataManager::GetGame9IsComplete(level) ? 3 : 0; }

// The account hears of it too.
template <void (*Set)(const std::string&, int, bool)>
static void Keep(const std::string& level, int stars) {
    // Fits a setter with three arguments to the two-argument KeepBest pointer; each setter gets
    // its own instance of the template.
    Set(level, stars, true);
}

// Of several that share a scene, the first is the scene's own.
static const LevelMode modes[] = {
    {ListNumber::findItems, HomePage::findItems, SceneName::findItems, "g1", LevelLists::game1FreeList,
     Game1DataManager::GetTemplateMaxStarNum, Keep<Game1DataManager::SetTemplateMaxStarNum>},
    {ListNumber::jigsaw, HomePage::jigsaw, SceneName::jigsaw, "g2", LevelLists::game2FreeList,
     Game2DataManager::GetTemplateMaxStarNum, Game2DataManager::SetTemplateStarNum},
    {ListNumber::difference, HomePage::difference, SceneName::difference, "g3", LevelLists::game3FreeList,
     Game3DataManager::GetTemplateMaxStarNum, Game3DataManager::SetTemplateStarNum},
    {ListNumber::story, HomePage::story, SceneName::story, "g4", LevelLists::game4FreeList,
     Game4DataManager::GetTemplateMaxStarNum, Keep<Game4DataManager::SetTemplateMaxStarNum>},
    {ListNumber::nationalDay, HomePage::nationalDay, SceneName::findItems, "g1",
     MyDataSourceMgr::game6FreeList, Game6DataManager::GetTemplateMaxStarNum,
     Game6DataManager::SetTemplateMaxStarNum},
    {ListNumber::festival, HomePage::newYear, SceneName::story, "g4", MyDataSourceMgr::gameNewYearFreeList,
     NewYearGameDataManager::GetTemplateMaxStarNum, NewYearGameDataManager::SetTemplateMaxStarNum},
    {ListNumber::clues, HomePage::clues, SceneName::clues, "", LevelLists::game9List, ClueStars,
     Keep<Game9DataManager::SaveGame9CompleteState>},
};

template <class Key, class Field>
static const LevelMode* Find(const Key& key, Field field) {
    const auto found = std::ranges::find_if(modes, [&](const LevelMode& mode) { return key == mode.*field; });
    // The end of the array is no row, so it must become null before a caller dereferences it.
    return found == std::end(modes) ? nullptr : found;
}

const LevelMode* OfList(int list) { return Find(list, &LevelMode::list); }
const LevelMode* OfPage(int page) { return Find(page, &LevelMode::page); }
// National Day shares its scene with find items, so there this gives the find-items row with that
// row's list and stars, even during a National Day level.
const LevelMode* InPlay() { return Find(Scenes::Active(), &LevelMode::scene); }

const char* SceneOfStoryLevel(const JigSawItemData& level) {
    if (level.gameType == StoryKind::difference) return SceneName::difference;
    // Any kind other than difference and jigsaw is played in the story scene.
    return level.gameType == StoryKind::jigsaw ? SceneName::jigsaw : SceneName::story;
}

}  // namespace LevelModes
