#pragma once
#include "engine/scene/scenes.h"
#include "game/modes/find_items/variants/mission_rules.h"

// The picture lies in the dark, and a light wanders over it. A candle lights all of it for a while.
class DarkRules : public MissionRules {
public:
    DarkRules() : MissionRules(GameType::DarkMode) {}

    void OnZoomedIn() override;
    bool HideDark() override;
    bool IsLit() const override { return lightLeft > 0; }

private:
    void OnFrame() override;

    Template darkness;
    Ref<Node> searchLight;
    float lightLeft = 0;  // seconds, of a candle

    FIELDS_WITH(MissionRules, darkness)
};
