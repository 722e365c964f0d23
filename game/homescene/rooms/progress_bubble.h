#pragma once
#include <vector>

#include "engine/scene/component.h"

class Image;

// The bubble on a closed room, which fills up as the player's stars come in.
class ProgressBubble : public Component {
public:
    void setWaterYpos(float yPercent);  // 1 is full

private:
    Ref<Node> targetParent;  // as high as the water can rise
    std::vector<Ref<Node>> waterWaves;
    Ref<Image> FillImage;
    float level = 0;  // where the waves stand now
    FIELDS(targetParent, waterWaves, FillImage)
};

// One of the two strips of waves on its water, which follow each other without a gap.
class WaterMove : public Component {
    void OnStart() override;
    void OnFrame() override;

    Ref<Node> targetParent;
    FIELDS(targetParent)
};
