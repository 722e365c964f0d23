#pragma once
#include "engine/core/format.h"
#include "game/story/catalogue/game4_story.h"

// A story of two chapters (five levels, then three of which the first wants a video), two levels for each
// friend and one for each destination. Stages as in the game: 1, 2; 21 to 23; 41 to 44.
inline void LoadTestChapters() {
    const auto chapter = [](int place, int stage, int levels, const std::string& name) {
        Json items = Json::array();
        for (int level = 1; level <= levels; level++)
            items.push_back({{"name", Format("g4-{:02}-0", stage)},
                             {"sequence", level},
                             {"level", std::to_string(level)},
                             {"gameType", level},
                             {"canDrag", false},
                             {"stage", stage},
                             {"unlocktype", stage == 2 && level == 1 ? 1 : 0}});
        return Json{
            {"sortStage", place}, {"name", name}, {"stageDes1", "ID_StoryMode_C1_des"}, {"item", items}};
    };
    Json lists{
        {"story", {chapter(1, 1, 5, "ID_StoryMode_C1_title"), chapter(2, 2, 3, "ID_StoryMode_C2_title")}},
        {"special", Json::array({chapter(1, 61, 0, "ID_SpecialStory1_name")})}};
    for (int n = 1; n <= 3; n++)
        lists["character"].push_back(
            chapter(n, 20 + n, 2, Format("ID_Role_Favorable_role{}_missiontitle", n)));
    for (int n = 1; n <= 4; n++)
        lists["travel"].push_back(chapter(n, 40 + n, 1, Format("ID_TravelStory{}_name", n)));
    Game4Story::LoadGame4SourceData(JsonText({{"G4_newUI2", {{"Local", lists}}}}));
    Game4Story::LoadGame4FreeList();
}
