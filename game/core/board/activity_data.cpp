#include "game/core/board/activity_data.h"

const LevelPtr& ActivityLevelData::getJigsawItemData() {
    if (!jigSawData) {
        jigSawData = std::make_shared<JigSawItemData>();
        jigSawData->name = name;
        jigSawData->sequence = sequence;
        jigSawData->type = gametype;
    }
    return jigSawData;
}
