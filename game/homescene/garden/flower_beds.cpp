/*
 * Plants a flower for each row of flowerDataList and gives it the look that belongs to the
 * garden's level. CreateFlowers does so at once or, in a newly opened garden, one flower after
 * another; Grow changes the looks of standing flowers with the same stagger. The delayed steps
 * share one tag, by which Clear can call them off.
 */
#include "game/homescene/garden/flower_beds.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/tools/joined.h"
#include "game/homescene/garden/flower_elements.h"
#include "game/homescene/garden/garden_keys.h"
#include "game/homescene/garden/garden_layout.h"

using FlowerDataMr::flowerDataList;

static constexpr float kStagger = 0.03f;
static constexpr int kLastMirroredID = 15;
static constexpr const char* kGrowing = "growing";

// With 20 flowers this is 0.6 seconds, one step more than the start of the last flower at 0.57.
float FlowerBeds::GrowingSeconds() { return kStagger * static_cast<float>(flowerDataList.size()); }

void FlowerBeds::CreateFlowers(int level) {
    const bool isJustOpened = Preferences::GetInt(GardenKey::justOpened) == 1;
    float delay = 0;
    for (const FlowerData& data : std::vector(flowerDataList.rbegin(), flowerDataList.rend())) {
        isJustOpened ? createFLower(data, level, delay) : CreateFlower(data, level);
        delay += kStagger;
    }
    // Written while the flowers are still waiting for their turn, so the next call plants them at
    // once.
    if (isJustOpened) GameDataManager::SetIntToPrefs(GardenKey::justOpened, -1);
}

void FlowerBeds::createFLower(const FlowerData& data, int level, float delayTime) {
    // The row is captured by value, because the reversed copy it comes from is gone when the timer
    // fires.
    After(delayTime, [this, data, level] { CreateFlower(data, level); }, kGrowing);
}

void FlowerBeds::CreateFlower(const FlowerData& data, int level) {
    // A flower that already stands is kept as it is, so Clear has to come before planting anew.
    if (AllFlowerObjs.contains(data.id)) return Log::Error(Format("flower {} stands twice", data.id));
    const Ref<Node> flower = flowerPrefab.Make(node);
    flower->name = Format("flower_{}", data.id);
    flower->SetAnchoredPosition(data.Place());
    flower->SetScale({data.id <= kLastMirroredID ? -1.f : 1.f, 1});
    AllFlowerObjs[data.id] = flower->Get<FlowerElements>();
    // Until this is set the flower carries the default id 1 and would answer to that flower's
    // coins.
    AllFlowerObjs[data.id]->flowerID = data.id;
    GardenLevelSetFlower(data, level);
}

void FlowerBeds::Grow(int level) {
    float delay = 0;
    for (const FlowerData& data : flowerDataList) {
        After(delay, [this, data, level] { GardenLevelSetFlower(data, level); }, kGrowing);
        delay += kStagger;
    }
}

// Beyond its last look a flower keeps that one.
void FlowerBeds::GardenLevelSetFlower(const FlowerData& data, int level) {
    const std::vector<std::string> looks = Joined::Entries(data.flowerstr, '|');
    // Levels count from 1: with three looks, level 2 takes index 1 and level 5 takes index 2. The
    // flower must already stand, since at() throws for an unknown id.
    if (!looks.empty()) AllFlowerObjs.at(data.id)->Init(looks[std::min<size_t>(level, looks.size()) - 1]);
}

void FlowerBeds::Clear() {
    // Comes first, or a waiting step could plant a flower after the clearing or look for one that
    // is gone.
    CancelAfter(kGrowing);
    for (const auto& [id, flower] : std::exchange(AllFlowerObjs, {})) flower->node->Destroy();
}
