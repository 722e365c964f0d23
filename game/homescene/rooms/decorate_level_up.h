#pragma once
#include "engine/scene/scenes.h"
#include "game/homescene/rooms/unlock_item_info.h"

class DecorateItem;
class DecoratelevelUpItemCell;

// The strip that offers the styles of the tapped piece. Its children are the cells.
class DecorateLevelUp : public Component {
public:
    static DecorateLevelUp& OnScreen();  // the home screen's

    std::vector<Ref<DecoratelevelUpItemCell>> ItemCells;

    void createItemCell(const Styles& infos, const Ref<DecorateItem>& item);
    void Show();
    void Hide();
    bool IsHaveRewardItem() const;  // does a cell offer a video?
    void RewardLocationMD() const;

private:
    void OnCreate() override;
    void Arrived();

    Template levelUpItemCell;
    Vec2 originPos, targetPos;  // where it comes from, and where it stays
    int cellCount = 0;          // in a row
    bool showed = false;
    FIELDS(levelUpItemCell)
};
