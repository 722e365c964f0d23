/*
 * Reads the best stars of levels from the preferences. Of answers for one name of the level index;
 * All gets the names by cutting the known beginnings off the stored keys and asks Of about each.
 */
#include "game/core/saves/device_stars.h"

#include <algorithm>

#include "engine/files/preferences.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/prefs_key.h"

// Each is followed by a level's name. Clue levels stand in the index with their whole key.
static constexpr std::string_view keyStarts[] = {
    Game1PrefsKey::templateMaxStarNumKey, Game2PrefsKey::templateMaxStarNumKey,
    Game3PrefsKey::templateMaxStarNumKey, Game4DataManager::templateMaxStarNumKey};

// A name doesn't tell its mode, so all four beginnings are tried and the largest value counts: 2
// under one and 3 under another give 3.
int DeviceStars::Of(const std::string& indexName) {
    if (indexName.starts_with(PrefsKey::Game9StarNum)) return Preferences::GetInt(indexName);
    int best = 0;
    for (const std::string_view start : keyStarts)
        best = std::max(best, Preferences::GetInt(std::string(start) + indexName));
    return best;
}

std::map<std::string, int> DeviceStars::All() {
    std::map<std::string, int> levels;
    // A name that turns up under several beginnings is simply set again, to the same value, since
    // Of compares them all.
    for (const std::string_view start : keyStarts)
        for (const std::string& key : Preferences::KeysBeginningWith(start))
            levels[key.substr(start.size())] = Of(key.substr(start.size()));
    for (const std::string& key : Preferences::KeysBeginningWith(PrefsKey::Game9StarNum))
        levels[key] = Of(key);
    std::erase_if(levels, [](const auto& level) { return level.second <= 0; });
    return levels;
}
