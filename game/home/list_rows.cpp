/*
 * Lays out a level list as rows from the counts in ListContents: banner, older levels mixed with
 * rewards, title and new arrivals, then a closing row.
 */
#include "game/home/list_rows.h"

#include <algorithm>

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
        // Older 10, two rewards, interval 2 and perRow 2 give levels 0 to 3, a reward, levels 4 to
        // 7, a reward, then levels 8 and 9. With no rewards left, older is a large enough bound,
        // as a row takes at least one level.
        const int run = reward < contents.rewards ? contents.interval : contents.older;
        for (int i = 0; i < run && level < contents.older; i++)
            AddLevels(rows, level, contents.older, contents.perRow);
        if (reward < contents.rewards) rows.push_back({ListRow::Kind::Reward, reward++, 1});
    }
    if (contents.arrived > 0) rows.push_back({ListRow::Kind::Title});
    // Arrivals start a row of their own even if the last older row was short.
    while (level < contents.older + contents.arrived)
        AddLevels(rows, level, contents.older + contents.arrived, contents.perRow);
    rows.push_back({ListRow::Kind::ComingSoon});
    return rows;
}

int RowOfLevel(const std::vector<ListRow>& rows, int level) {
    int found = 0;
    // The kind has to be tested, since first counts rewards, not levels, in a Reward row.
    for (size_t i = 0; i < rows.size(); i++)
        if (rows[i].kind == ListRow::Kind::Levels && (found == 0 || rows[i].first <= level))
            found = static_cast<int>(i);
    return found;
}
