#pragma once
#include "game/core/board/level_descriptor.h"
#include "game/core/tools/json.h"

// Reads the lists of the level table. Entries that lack something are left out; an absent list is empty.
namespace LevelTable {

LevelList ReadLevels(const Json& section, const char* list);
LevelList ReadFestivalLevels(const Json& section, const char* list);  // they have stages and kinds
LevelList ReadClueLevels(const std::string& text);

void Renumber(LevelList& levels);                 // each one's sequence is its place
LevelPtr At(const LevelList& levels, int index);  // none beyond the ends
bool Holds(const LevelList& levels, const LevelPtr& level);
bool HasName(const LevelList& levels, const std::string& name);

}  // namespace LevelTable
