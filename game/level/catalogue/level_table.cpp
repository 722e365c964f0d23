/*
 * Turns the JSON of the level table into lists of shared level objects, and offers the small
 * lookups that the catalogue uses on them. The three readers leave out single bad entries and keep
 * the rest in the table's order. Levels are held by shared pointer, so one object can be in
 * several lists, and a change made through one list shows in the others.
 */
#include "game/level/catalogue/level_table.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/strict_table.h"

namespace LevelTable {

LevelList ReadLevels(const Json& section, const char* list) {
    LevelList levels;
    for (const Json& entry : ListIn(section, list)) {
        if (!StrictTable::HasKeys(entry, {"name", "isLocalTemp", "businessType", "sequence"})) continue;
        if (TextIn(entry, "name").empty()) {
            Log::Warn("a level has no name: " + JsonText(entry));
            continue;
        }
        auto level = std::make_shared<JigSawItemData>();
        level->name = TextIn(entry, "name");
        level->isLocalTemp = TextIn(entry, "isLocalTemp");
        level->businessType = IntIn(entry, "businessType");
        level->sequence = IntIn(entry, "sequence");
        // The type and the title aren't among the required keys, so an entry without them is still
        // kept.
        level->type = IntIn(entry, "type");
        level->titleKey = TextIn(entry, "title");
        levels.push_back(level);
    }
    return levels;
}

LevelList ReadFestivalLevels(const Json& section, const char* list) {
    LevelList levels;
    for (const Json& entry : ListIn(section, list)) {
        if (!StrictTable::HasKeys(entry, {"name", "sequence", "level", "gameType", "canDrag", "stage"})) {
            Log::Warn("a festival level lacks something: " + JsonText(entry));
            continue;
        }
        // Levels for a newer build are left out: with projectVersion 11, an entry of version 12 is
        // skipped. The board must exist before this runs.
        if (IntIn(entry, "version") > ScenePath::Instance->projectVersion) continue;
        auto level = std::make_shared<JigSawItemData>();
        level->name = TextIn(entry, "name");
        level->sequence = IntIn(entry, "sequence");
        level->level = IntIn(entry, "level");
        level->gameType = IntIn(entry, "gameType");
        level->canDrag = FlagIn(entry, "canDrag");
        level->stage = IntIn(entry, "stage");
        level->version = IntIn(entry, "version");
        levels.push_back(level);
    }
    return levels;
}

LevelList ReadClueLevels(const std::string& text) {
    const Json table = ParseJson(text);
    // Empty text quietly gives an empty list; only text that is there but holds no array is
    // logged.
    if (!table.is_array() && !text.empty()) Log::Error("the clue levels can't be read");
    if (!table.is_array()) return {};
    LevelList levels;
    for (const Json& entry : table)
        if (const std::string name = TextIn(entry, "levelName"); !name.empty())
            levels.push_back(
                LevelItemRule{IntIn(entry, "id"), name, TextIn(entry, "levelTitle"), IntIn(entry, "markers")}
                    .JigSawItemDataConvert());
    return levels;
}

void Renumber(LevelList& levels) {
    int place = 0;
    // Three levels become 1, 2 and 3, whatever the table said. LevelNavigation takes the sequence
    // as the index of the next level, so call this again after levels are added, removed or moved.
    // A level shared with another list gets its new number there too.
    for (const LevelPtr& level : levels) level->sequence = ++place;
}

LevelPtr At(const LevelList& levels, int index) {
    // A negative index must be caught before the cast to size_t, which would turn it into a huge
    // one.
    return index >= 0 && index < static_cast<int>(levels.size()) ? levels[static_cast<size_t>(index)]
                                                                 : nullptr;
}

bool Holds(const LevelList& levels, const LevelPtr& level) {
    // Compares pointers, not names: a level read a second time from the same entry is not held.
    return std::ranges::find(levels, level) != levels.end();
}

bool HasName(const LevelList& levels, const std::string& name) {
    // Compares names, so it also works on a freshly read list. Each level is dereferenced, so the
    // list must hold no null.
    return std::ranges::any_of(levels, [&](const LevelPtr& level) { return level->name == name; });
}

}  // namespace LevelTable
