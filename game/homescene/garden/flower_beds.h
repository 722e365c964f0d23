#pragma once
#include <map>

#include "engine/scene/scenes.h"

class FlowerElements;
struct FlowerData;

// The garden's flowers, each with the look of the garden's level. Its node is their parent.
class FlowerBeds : public Component {
public:
    static float GrowingSeconds();  // for all of them, one after the other

    void CreateFlowers(int level);  // at once, unless the garden has just been opened
    void Grow(int level);
    void Clear();

private:
    void CreateFlower(const FlowerData& data, int level);
    void createFLower(const FlowerData& data, int level, float delayTime);  // the same, later
    void GardenLevelSetFlower(const FlowerData& data, int level);

    Template flowerPrefab;
    FIELDS(flowerPrefab)

    std::map<int, Ref<FlowerElements>> AllFlowerObjs;  // by id
};
