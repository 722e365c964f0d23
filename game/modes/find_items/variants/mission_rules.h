#pragma once
#include <string>

#include "game/core/board/scene_path.h"
#include "game/modes/find_items/variants/find_variant.h"

class PanelTip;
class Text;

// A level that a friend has sent the player into: it earns no stars, and winning it completes the mission.
class MissionRules : public FindVariant {
public:
    explicit MissionRules(GameType gameType) : gameType(gameType) {}

    bool IsMeant() const override;
    void OnBuilt() override;
    void OnArrived() override;
    void specialFinish(bool win) override;
    void showSpecialSetting() override;

private:
    void setTopBarShowStyle();
    void ShowTally();

    GameType gameType;
    std::string rule;  // in one line, shown as the level opens
    Ref<PanelTip> tip;
    Ref<Text> tally;  // "3/7", where other levels have their stars; none beside a clock

    FIELDS(rule, tip, tally)
};
