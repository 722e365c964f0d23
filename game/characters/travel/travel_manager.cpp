#include "game/characters/travel/travel_manager.h"

#include "engine/core/format.h"
#include "engine/scene/node.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/characters/roles/game_receive_ui.h"
#include "game/core/tools/first_instance.h"
#include "game/story/catalogue/game4_story.h"

TravelManager& TravelManager::Get() {
    if (!Instance) Node::Make("TravelManager")->Add<TravelManager>();
    return *Instance;
}

void TravelManager::OnCreate() {
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
    InitPostcardList();
}

void TravelManager::InitPostcardList() {
    constexpr std::pair<const char*, const char*> ways[postcardCount] = {
        {"东方", "韩国"}, {"南方", "非洲"}, {"西方", "敦煌"}, {"北方", "俄罗斯"}};
    for (int i = 0; i < postcardCount; i++)
        cardItemList.push_back(
            {.cardID = firstPostcard + i,
             .cardName = Format("明信片·{}", ways[i].first),
             .itemInfo = Format("带着它向能够向<color=#CC5E42>{}</color>出发", ways[i].second),
             .itemDirection = i + 1});
}

void TravelManager::InitTravelItem() {
    for (int i = 0; i < std::ssize(foodItemList); i++) GenerateTravelItem(firstFood + i);
    for (int i = 0; i < std::ssize(cardItemList); i++) GenerateTravelItem(firstPostcard + i);
    InitUnlockGamepass();
    SetCacheCoin(0);
    SetTravelMissionEndTime(LongAgo());
}

void TravelManager::GetGamepassRewardShow(const TravelGamePassData& info) {
    for (int chapter = 1; chapter <= std::min<int>(chapterCount, static_cast<int>(gamePassDataList.size()));
         chapter++) {
        if (!CompareInfo(info, gamePassDataList[static_cast<size_t>(chapter - 1)])) continue;
        const LevelList& levels = Game4Story::GetTagerList(contentType::travel, chapter);
        const int opened = GetTravelUnlockGamepass(chapter);
        if (opened < 1 || opened > std::ssize(levels) || GetTravelGameAllGetState(chapter) != 0) continue;

        if (opened == std::ssize(levels)) SetTravelGameAllGetState(chapter, 1);
        RewardManager::Get().isTravelReward = true;
        if (const auto popUp = GameReceiveUI::ShownOrNew())
            popUp->LoadTravelThumbnail(*levels[static_cast<size_t>(opened - 1)], 0);
    }
}
