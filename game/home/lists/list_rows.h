#pragma once
#include <string>
#include <vector>

// One row of a level list, from the top down.
struct ListRow {
    enum class Kind { Banner, Levels, Reward, ComingSoon, Title };

    Kind kind = Kind::Levels;
    int first = 0;  // its first level's place in the list; of a reward or a stage's title, which one
    int count = 0;  // levels in it

    friend bool operator==(const ListRow&, const ListRow&) = default;
};

// The templates of a list's rows, by their names in `Home/`.
struct RowTemplates {
    std::string levels{};
    int itemCountPerRow = 2;
    std::string banner{}, reward{};  // of find items
    std::string title = "DailyNew", closing = "CommingSoon";
};

RowTemplates RowTemplatesOf(int gameIndex, bool isTablet, bool hasSpecialBanner);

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
// The story in one list: `stages` tells where each stage begins, below a title of its own.
std::vector<ListRow> StoryRows(int levels, const std::vector<int>& stages, int perRow);
int LastLevelRow(const std::vector<ListRow>& rows);
int RowOfLevel(const std::vector<ListRow>& rows, int level);  // the last row of levels when there is none
