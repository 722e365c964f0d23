/*
 * Loads the Christmas levels, finds how far the player has come and shows the levels as a list.
 * loadData has to fill `datas` before InitData links the levels and makes the rows. Until InitData
 * has set `inited`, show does nothing.
 */
#include "game/events/christmas/chrismas_level_view.h"

#include <algorithm>

#include "engine/ui/list_view.h"
#include "game/events/festival/festival_tools.h"

void ChrismasLevelView::loadData() {
    for (const Json& row : Festival::Table("ChrismasLevel.db", "ChrismasLevel")) {
        // Adds to `datas` without clearing it, so a second call would list the levels twice.
        const auto level = datas.emplace_back(std::make_shared<ActivityLevelData>());
        level->name = TextIn(row, "name");
        level->LevelShowName = TextIn(row, "LevelShowName");
        level->sequence = IntIn(row, "sequence");
        level->gametype = IntIn(row, "gametype");
        level->snowManCount = IntIn(row, "snowManCount");
        level->leveldec = TextIn(row, "leveldec");
    }
}

void ChrismasLevelView::InitData() {
    for (size_t i = 0; i < datas.size(); i++) {
        if (i + 1 < datas.size()) datas[i]->NextLevelData = datas[i + 1];
        // Stars on sequences 1 and 2 open 3. The highest one with stars decides, even if an
        // earlier level has none, and the index never goes down here.
        if (datas[i]->receivedStar() > 0)
            unlockLevelIndex = std::max(unlockLevelIndex, datas[i]->sequence + 1);
    }
    // Only type 0 is listed, so an item of another type would throw. The default counts put one
    // level in each row on phones and tablets alike.
    MakeLines({datas.begin(), datas.end()}, {{0, {"ChrismasLevelLine"}}});
    InitListView(static_cast<int>(lines.size()), collections);
    inited = true;
    show();
}

void ChrismasLevelView::show() {
    constexpr float belowTop = 200;
    if (inited && !lines.empty())
        collections->MoveTo(std::min(unlockLevelIndex, collections->Count()) - 1, belowTop);
}

void ChrismasLevelView::refreshList() { collections->RefreshShown(); }
