#pragma once
#include "engine/scene/scenes.h"
#include "game/modes/find_items/variants/mission_rules.h"

class CountDownBlinkController;

// Against the clock: eight seconds for each thing, and more for a clock prop.
class CountDownRules : public MissionRules {
public:
    CountDownRules() : MissionRules(GameType::CountDown) {}

    void OnBuilt() override;
    void OnZoomedIn() override { isRunning = true; }
    void addTime() override;
    void specialFinish(bool win) override;

private:
    void OnFrame() override;
    void CountDown();
    void ShowTimeLeft();

    Template addTimeEffect;
    Ref<Node> addTimePlace;
    Ref<CountDownBlinkController> blink;  // in the last seconds

    bool isRunning = false;
    float countDownMaxTimer = 120;  // seconds
    float curCostTimer = 0;         // whole seconds used
    float timeSpan = 0;             // since the last whole one

    FIELDS_WITH(MissionRules, addTimeEffect, addTimePlace, blink)
};
