// What a trip brings home: a thing from each traveller, and perhaps a level.
#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "game/characters/missions/mission.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/characters/roles/game_receive_ui.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/saves/owed.h"
#include "game/platform/reports/tga_event.h"
#include "game/story/catalogue/game4_story.h"

// The snack's itemDistance is added to plainDistance, so -2, -1, 1 and 2 give trips of 1, 2, 4 and
// 5, and a blank snack record gives 3.
static constexpr int plainDistance = 3, directions = 4, unpaidLevel = 1;

// The friend who made the offer goes in front unless the snack already names them: start role 3
// with {1, 2} gives {3, 1, 2}, while start role 2 leaves {1, 2}. The order counts, since
// CompareInfo compares the lists element by element. With no direction from a postcard, each call
// draws a new one.
TravelGamePassData TravelManager::PackedTrip() const {
    const FoodItemData snack = GetFoodData(curFoodID);
    std::vector<int> roles = snack.travelRole;
    if (std::ranges::count(roles, GetTravelStartRole()) == 0)
        roles.insert(roles.begin(), GetTravelStartRole());
    const int direction = GetPostcardData(curPostcardID).itemDirection;
    return {.distance = plainDistance + snack.itemDistance,
            .roleID = roles,
            .direction = direction != 0 ? direction : Random::Range(1, directions + 1)};
}

// Each fare brings more than none, that of the first tier too.
void TravelManager::GetTravelReward(const Mission* curMission) {
    // A fare on a two-star mission gives level 3; without a fare or a mission it stays at 1.
    const int level = unpaidLevel + (curCoin != 0 && curMission ? curMission->data.missionstar : 0);
    // One draw serves the reward, the level and the debt, so that they agree on the direction. It
    // has to come before the clearing below, because PackedTrip reads the start role and what is
    // packed.
    const TravelGamePassData trip = PackedTrip();
    rewardInfo = {.roleID = trip.roleID, .rewardID = GetRewardArray(trip.roleID, trip.direction, level)};
    gameInfo = trip;
    GetGamepassRewardData(trip);
    // TellOfLevel reads the trip back by these three names.
    untold = Owed::Note(untoldLevel,
                        {{"distance", trip.distance}, {"roles", trip.roleID}, {"direction", trip.direction}});
    RewardManager::Get().GetTravelReward(rewardInfo);

    SetTravelStartRole(0);
    SetCurentCoin(curCoin = 0);
    PackFood(0);
    PackPostcard(0);
}

// A table that ends at a lower level gives its last.
static std::vector<int> PoolIn(const DropPools& pools, int direction, int level) {
    if (!pools.contains(direction)) return {};
    const auto& levels = pools.at(direction);
    // With levels 1 to 3 in the table, a wanted level of 5 finds nothing above it and steps back
    // to 3. A level below the first gives an empty pool.
    const auto above = levels.upper_bound(level);
    return above == levels.begin() ? std::vector<int>{} : std::prev(above)->second;
}

// Draws one row for each role from 1 to 3, whose table sits at role - 1. A role outside that range
// or with an empty pool adds nothing, so the result can be shorter than roleID.
std::vector<int> TravelManager::GetRewardArray(const std::vector<int>& roleID, int dircetion,
                                               int level) const {
    const DropPools* pools[] = {&role1_DropReward_Dic, &role2_DropReward_Dic, &role3_DropReward_Dic};
    std::vector<int> drops;
    for (const int role : roleID) {
        if (role < 1 || role > std::ssize(pools)) continue;
        const std::vector<int> pool = PoolIn(*pools[role - 1], dircetion, level);
        if (!pool.empty())
            drops.push_back(pool[static_cast<size_t>(Random::Range(0, static_cast<int>(pool.size())))]);
    }
    return drops;
}

// ---- travel chapters

static void ReportLevel(const std::string& level) {
    TGAEvent::TrackTravelGetPass("travel_getmission", level);
}
static constexpr const char* noLevel = "-1";

int TravelManager::ChaptersAsking() const {
    return std::min(chapterCount, static_cast<int>(gamePassDataList.size()));
}

// A row's place in the table, from 1, is its chapter. A full match opens a level, a match in
// direction alone reports "-1", and another direction reports nothing.
void TravelManager::GetGamepassRewardData(const TravelGamePassData& info) {
    int chapter = 0;
    for (const TravelGamePassData& asked : gamePassDataList) {
        chapter++;
        if (CompareInfo(info, asked))
            UnlockTravelGamepass(chapter);
        else if (info.direction == asked.direction)
            ReportLevel(noLevel);
    }
}

void TravelManager::UnlockTravelGamepass(int gameChapter) {
    const bool isChapter = gameChapter >= 1 && gameChapter <= chapterCount;
    const int opened = GetTravelUnlockGamepass(gameChapter);
    if (!isChapter || opened >= std::ssize(Game4Story::GetTagerList(contentType::travel, gameChapter)))
        return ReportLevel(noLevel);
    ReportLevel(Format("{}-{}", gameChapter, opened + 1));
    // GetGamepassRewardShow passes over a chapter whose state isn't 0, so the mark is cleared for
    // the level that opens now.
    SetTravelGameAllGetState(gameChapter, 0);
    SetTravelUnlockGamepass(gameChapter, opened + 1);
}

void TravelManager::TellOfLevel(const Json& trip) {
    Get().GetGamepassRewardShow({IntIn(trip, "distance"), JsonTo(ValueIn(trip, "roles"), std::vector<int>{}),
                                 IntIn(trip, "direction")});
}

// Settles the debt first, whether or not a chapter matches. The level shown is the newest one
// open: with 3 open, it is levels[2].
void TravelManager::GetGamepassRewardShow(const TravelGamePassData& info) {
    Owed::Settle(untold);
    for (int chapter = 1; chapter <= ChaptersAsking(); chapter++) {
        if (!CompareInfo(info, gamePassDataList[static_cast<size_t>(chapter - 1)])) continue;
        const LevelList& levels = Game4Story::GetTagerList(contentType::travel, chapter);
        const int opened = GetTravelUnlockGamepass(chapter);
        if (opened < 1 || opened > std::ssize(levels) || GetTravelGameAllGetState(chapter) != 0) continue;

        // Once the last level has been announced, the same trip made again stays silent.
        if (opened == std::ssize(levels)) SetTravelGameAllGetState(chapter, 1);
        RewardManager::Get().isTravelReward = true;
        if (const auto popUp = GameReceiveUI::ShownOrNew())
            popUp->LoadTravelThumbnail(*levels[static_cast<size_t>(opened - 1)], 0);
    }
}
