#pragma once
#include <vector>

// One row of a level list, from the top down.
struct ListRow {
    enum class Kind { Banner, Levels, Reward, ComingSoon, Title };

    Kind kind = Kind::Levels;
    int first = 0;  // its first level's place in the list; of a reward, the place among the rewards
    int count = 0;  // levels in it

    friend bool operator==(const ListRow&, const ListRow&) = default;
};

// What a level list has to show.
struct ListContents {
    int older = 0;     // levels that were there from the start
    int arrived = 0;   // pictures taken in since then: they follow below a title of their own
    int rewards = 0;   // levels that a video opens, each in a row of its own ...
    int interval = 2;  // ... after so many rows of levels
    int perRow = 2;
    bool banner = false;  // on top: the next new picture
};

std::vector<ListRow> CalcGame1ListItemTypeAndIndexList(const ListContents& contents);
int RowOfLevel(const std::vector<ListRow>& rows, int level);  // the last row of levels when there is none
