#pragma once
#include "engine/scene/scenes.h"
#include "game/modes/find_items/variants/mission_rules.h"

// The picture lies in the dark, and a light wanders over it. A candle lights all of it for a while.
class DarkRules : public MissionRules {
public:
    DarkRules() : MissionRules(GameType::DarkMode) {}

    void OnZoomedIn() override;
    bool HideDark() override;
    bool IsLit() const override { return isLit; }

private:
    void ShowDark();

    Template darkness;
    Ref<Node> searchLight;
    bool isLit = false;

    FIELDS_WITH(MissionRules, darkness)
};
