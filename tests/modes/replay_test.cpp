/*
 * Opens levels whose saved record is already three stars and checks that the stars in the top bar
 * count only what the present run has found. One test body serves five cases, each giving a page,
 * a level list, a place in it and the prefix of its record key.
 */
#include "game/core/progress/level_progress.h"
#include "game/core/saves/prefs_key.h"
#include "tests/support/picture_level_fixture.h"

namespace {

struct Replayed {
    int page;
    const LevelList& levels;
    size_t index;
    std::string bestKey;
};

class Replays : public PictureLevelTest, public testing::WithParamInterface<Replayed> {};

}  // namespace

TEST_P(Replays, BeginWithTheStarsOfWhatIsFoundNow) {
    const auto& [page, levels, index, bestKey] = GetParam();
    const LevelPtr level = levels.at(index);
    // Written before the level opens, so a star lit at the start could only stem from this record.
    Preferences::SetInt(bestKey + level->name, 3);
    Open(page, level);
    EXPECT_FALSE(Shows("TopBar/Lit1"));
    Tap("TopBar/Next");
    Pass(1);
    EXPECT_FALSE(ShowsResult()) << "nothing is found yet";
    EXPECT_TRUE(Shows("TopBar/Tip"));
    EXPECT_EQ(Preferences::GetInt(bestKey + level->name), 3);
}

INSTANTIATE_TEST_SUITE_P(
    Mode, Replays,
    testing::Values(
        Replayed{HomePage::findItems, LevelLists::game1FreeList, 1, Game1PrefsKey::templateMaxStarNumKey},
        Replayed{HomePage::jigsaw, LevelLists::game2FreeList, 1, Game2PrefsKey::templateMaxStarNumKey},
        Replayed{HomePage::difference, LevelLists::game3FreeList, 1, Game3PrefsKey::templateMaxStarNumKey},
        Replayed{HomePage::story, LevelLists::game4FreeList, 1, Game4DataManager::templateMaxStarNumKey},
        Replayed{HomePage::story, LevelLists::game4FreeList, 2, Game4DataManager::templateMaxStarNumKey}));
