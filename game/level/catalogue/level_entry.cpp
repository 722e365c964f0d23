#include "game/level/catalogue/level_entry.h"

#include <utility>

#include "game/core/board/numberings.h"

namespace LevelEntry {

namespace {

// What the board says on an occasion. The others are cleared.
constexpr struct {
    Occasion occasion;
    bool ScenePath::* flag;
} flags[] = {
    {Occasion::NationalDay, &ScenePath::isGuoQingLevel},
    {Occasion::FestivalList, &ScenePath::newWuYiMode},
    {Occasion::FestivalChain, &ScenePath::ActivityMode},
    {Occasion::Video, &ScenePath::isSpecialLevel},
};

// A festival's list mixes story levels with things to find.
bool IsStory(const JigSawItemData& level, Occasion occasion) {
    return occasion == Occasion::Chapter ||
           (occasion == Occasion::FestivalList && level.gameType != StoryKind::findItems);
}

// Riddles say themselves what they are, and only poses and silhouettes may be played by a mission's rules.
GameType RulesFor(const JigSawItemData& level, GameType asked) {
    if (level.type == FindLevelType::question) return GameType::QuesTion;
    const bool mayDiffer = level.type == FindLevelType::pose || level.type == FindLevelType::silhouette;
    return mayDiffer ? asked : GameType::Normal;
}

// Two of the missions' rules need pictures of their own.
std::string PackageOf(const JigSawItemData& level, GameType rules) {
    if (rules == GameType::ChangePos) return "1";
    return rules == GameType::FindHair ? "2" : level.name;
}

void Write(const LevelPtr& level, Occasion occasion, GameType rules) {
    ScenePath& board = Board();
    board.newNewYearMode = false;
    for (const auto& row : flags) board.*row.flag = row.occasion == occasion;
    board.storyMode = IsStory(*level, occasion);
    board.game4GameType = board.storyMode ? level->gameType : 0;
    board.gameType = RulesFor(*level, rules);
    board.templateName = PackageOf(*level, board.gameType);
    board.curItemData = level;
    board.curActivityLevelData = nullptr;
    board.mission = nullptr;
}

}  // namespace

void Enter(const LevelPtr& level, Occasion occasion) { Write(level, occasion, GameType::Normal); }

void EnterChain(std::shared_ptr<ActivityLevelData> level) {
    Write(level->getJigsawItemData(), Occasion::FestivalChain, GameType::Normal);
    Board().storyMode = level->IsStory();
    Board().game4GameType = level->IsStory() ? StoryKind::puzzle : 0;
    Board().curActivityLevelData = std::move(level);
}

void EnterMission(const LevelPtr& level, GameType rules, std::shared_ptr<LevelMission> mission) {
    Write(level, Occasion::Mission, rules);
    Board().mission = std::move(mission);
}

// National Day and the Spring Festival stay: they tell the home screen what to open with.
void Leave() {
    ScenePath& board = Board();
    board.storyMode = board.newWuYiMode = board.ActivityMode = board.isSpecialLevel = false;
    board.gameType = GameType::Normal;
}

}  // namespace LevelEntry
