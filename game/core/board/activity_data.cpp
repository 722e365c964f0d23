/*
 * Gives a festival level the descriptor that level scenes use, and reads its best stars from its
 * mode's records.
 */
#include "game/core/board/activity_data.h"

#include "game/core/progress/level_progress.h"

const LevelPtr& ActivityLevelData::getJigsawItemData() {
    if (!jigSawData) {
        jigSawData = std::make_shared<JigSawItemData>();
        jigSawData->name = name;
        jigSawData->sequence = sequence;
        // The festival's `gametype` lands in `type`; the descriptor's `gameType` stays 0.
        jigSawData->type = gametype;
    }
    return jigSawData;
}

int ActivityLevelData::receivedStar() const {
    if (IsFindItems()) return Game1DataManager::GetTemplateMaxStarNum(name);
    return IsStory() ? Game4DataManager::GetTemplateMaxStarNum(name) : 0;
}
