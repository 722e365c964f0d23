/*
 * Builds a chapter from its entry in the level table: the constructor reads the chapter's own
 * fields, then InitChapter makes one shared level for each usable entry.
 */
#include "game/story/catalogue/chapter_item_data.h"

#include "engine/core/log.h"
#include "game/level/catalogue/my_data_source_mgr.h"

ChapterItemData::ChapterItemData(const Json& chapter)
    : sortStage(IntIn(chapter, "sortStage")),
      name(TextIn(chapter, "name")),
      stageDes(TextIn(chapter, "stageDes")),
      newStageDes(TextIn(chapter, "stageDes1")),
      isFree(IntIn(chapter, "isfree")) {
    // The name is filled by now, which the error message in InitChapter relies on.
    InitChapter(ListIn(chapter, "item"));
}

void ChapterItemData::InitChapter(const Json& itemData) {
    for (const Json& item : itemData) {
        // An entry without name or sequence is left out, so later levels move up in the list.
        if (TextIn(item, "name").empty() || TextIn(item, "sequence").empty()) {
            Log::Error("a level of the chapter " + name + " has no name");
            continue;
        }
        JigSawItemData& level = *jigSawItemData.emplace_back(std::make_shared<JigSawItemData>());
        // The sequence makes the name distinct: "lily" with sequence 12 becomes "lily12".
        level.name = TextIn(item, "name") + TextIn(item, "sequence");
        level.sequence = IntIn(item, "sequence");
        level.level = IntIn(item, "level");
        level.gameType = IntIn(item, "gameType");
        level.unlockType = IntIn(item, "unlocktype");
        level.canDrag = FlagOf(ValueIn(item, "canDrag"));
        level.stage = IntIn(item, "stage");
        // The title is looked up by sequence and stage, so both must be set before.
        level.LevelTitle = MyDataSourceMgr::getTitle(level.sequence, level.stage);
    }
}
