/*
 * Works out which rows a level list has, in what order, and which templates they use, without
 * touching the scene. Both builders append rows of levels through AddLevels, which moves the
 * caller's level counter on, so rows of levels are in ascending order. RowOfLevel and LastLevelRow
 * rely on that order, and the places they return count banners, titles and rewards too.
 */
#include "game/home/lists/list_rows.h"

#include <algorithm>
#include <limits>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/core/board/numberings.h"

RowTemplates RowTemplatesOf(int gameIndex, bool isTablet, bool hasSpecialBanner) {
    RowTemplates names{Format("ListItemLine{}{}", isTablet ? "Triple" : "Double", gameIndex),
                       isTablet ? 3 : 2};
    if (gameIndex == ListNumber::findItems) {
        names.banner =
            Format("{}{}", isTablet ? "BottomBarIpad" : "BottomBar", hasSpecialBanner ? "_Special" : "");
        names.reward = isTablet ? "ListRewardItemIpad" : "ListRewardItem";
    } else if (gameIndex == ListNumber::story) {
        names.itemCountPerRow = 1;
        names.title = "StageTtile";
        names.closing = "StoryModeRespond";
    } else if (gameIndex == ListNumber::nationalDay && isTablet) {
        names.levels = "ListItemLineTriple5";
    } else if (gameIndex == ListNumber::festival) {
        // Replaces the whole struct: one card a row on tablets too, and the default title and
        // closing row.
        names = {"ListItemLineDouble7", 1};
    }
    return names;
}

// Needs `next` below `end`, or the row would be empty and a caller's loop might not advance. With
// `next` 6, `end` 8 and three a row, it adds a row of two.
static void AddLevels(std::vector<ListRow>& rows, int& next, int end, int perRow) {
    const int count = std::min(perRow, end - next);
    rows.push_back({ListRow::Kind::Levels, next, count});
    next += count;
}

// Rewards left over when the older levels run out follow one after the other.
std::vector<ListRow> CalcGame1ListItemTypeAndIndexList(const ListContents& contents) {
    std::vector<ListRow> rows;
    if (contents.banner) rows.push_back({ListRow::Kind::Banner});
    int level = 0, reward = 0;
    while (level < contents.older || reward < contents.rewards) {
        // Counted in rows. Once the rewards are used up, `older` is surely enough rows for all
        // that is left. Ten older levels, two a row, interval 2 and one reward give two rows, the
        // reward, then three rows.
        const int run = reward < contents.rewards ? contents.interval : contents.older;
        for (int i = 0; i < run && level < contents.older; i++)
            AddLevels(rows, level, contents.older, contents.perRow);
        if (reward < contents.rewards) rows.push_back({ListRow::Kind::Reward, reward++, 1});
    }
    if (contents.arrived > 0) rows.push_back({ListRow::Kind::Title});
    const auto rowsFor = [&](int levels) { return (levels + contents.perRow - 1) / contents.perRow; };
    // Arrived pictures begin a row of their own even if the last older row is short. Five older
    // and three arrived, two a row, make three rows and then two, starting at levels 5 and 7.
    const int freeRowNum = rowsFor(contents.older), hasUpdateRowNum = rowsFor(contents.arrived);
    for (int row = freeRowNum; row < freeRowNum + hasUpdateRowNum; row++) {
        Log::Write(Format("add update row{} , {} hasUpdateRowNum {}", row, freeRowNum + hasUpdateRowNum,
                          hasUpdateRowNum));
        AddLevels(rows, level, contents.older + contents.arrived, contents.perRow);
    }
    rows.push_back({ListRow::Kind::ComingSoon});
    return rows;
}

std::vector<ListRow> StoryRows(int levels, const std::vector<int>& stages, int perRow) {
    std::vector<ListRow> rows;
    int level = 0;
    for (size_t stage = 1; stage <= stages.size(); stage++) {
        rows.push_back({ListRow::Kind::Title, static_cast<int>(stage)});
        // `stage` counts from 1, so this reads where the next stage begins. Stages {0, 10} with 25
        // levels give levels 0 to 9 and 10 to 24.
        const int end = stage < stages.size() ? stages[stage] : levels;
        while (level < end) AddLevels(rows, level, end, perRow);
    }
    rows.push_back({ListRow::Kind::ComingSoon});
    return rows;
}

int LastLevelRow(const std::vector<ListRow>& rows) {
    return RowOfLevel(rows, std::numeric_limits<int>::max());
}

int RowOfLevel(const std::vector<ListRow>& rows, int level) {
    int found = -1;
    for (int i = 0; i < std::ssize(rows); i++) {
        const ListRow& row = rows[static_cast<size_t>(i)];
        // The last row that starts at or before the level wins: with rows starting at 0, 2 and 4,
        // level 3 is in the second.
        if (row.kind == ListRow::Kind::Levels && (found < 0 || row.first <= level)) found = i;
    }
    return std::max(found, 0);
}
