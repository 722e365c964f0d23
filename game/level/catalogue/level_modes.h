#pragma once
#include <string>

#include "game/core/board/level_descriptor.h"
#include "game/core/board/numberings.h"

// A kind of level: where its levels are listed, where they are played and where their stars are kept.
struct LevelMode {
    int list;  // ListNumber
    int page;  // HomePage
    const char* scene;
    const char* tag;  // as analytics calls it; empty: it isn't reported
    const LevelList& levels;
    int (*BestStars)(const std::string& level);
    void (*KeepBest)(const std::string& level, int stars);
};

// Each is none for a number or a scene that has no levels.
namespace LevelModes {

const LevelMode* OfList(int list);
const LevelMode* OfPage(int page);
const LevelMode* InPlay();  // by the scene on screen

const char* SceneOfStoryLevel(const JigSawItemData& level);  // a chapter may hold jigsaws and differences

}  // namespace LevelModes
