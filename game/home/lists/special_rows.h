#pragma once
#include "engine/scene/component.h"
#include "game/core/board/level_descriptor.h"

// The rows of a level list that hold no cards, as the list fills them. Their templates carry a class derived
// from one of these; a list leaves out banners and rewards while it has no template for them.

// On top: the next new picture and the wait for it, or a level that a video opens.
class BannerRow : public Component {
public:
    virtual void SetBanner(const LevelPtr& data, int remainingTime) = 0;
    virtual void SetSpecialBanner(const LevelPtr& data, int remainingTime) = 0;
    virtual void RefreshCountDown(int second) = 0;
};

class RewardRow : public Component {
public:
    virtual void SetItem(const LevelPtr& data) = 0;
};
