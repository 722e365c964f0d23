#pragma once
#include "engine/scene/component.h"
#include "game/events/festival/present.h"
#include "game/platform/adverts/reward_type.h"

class ChrismasTree;
class Image;

// A present on the Christmas tree, had for a snowman or for a video.
class ChrismasPresent : public Component, public IRewardVideoButtonHandler {
public:
    static constexpr float hintSeconds = 0.8f;

    void init(const ChrismasPresentData& record, ChrismasTree& tree);
    void Collect();

    void ShowClickAnim();
    void HideClickAnim();
    void ShakeAnim();

    void RewardVideoNotAvailable() override {}
    void RewardVideoCompleted(RewardType kind) override;
    void RewardVideoClosed(RewardType) override {}

private:
    void showAd();
    void BuyWithSnowman();
    void getPresent();  // it leaves the tree, and its prize is owed

    Ref<Image> showimage;
    Ref<Node> adIcon, ClickMe;
    Ref<ChrismasTree> treeView;
    ChrismasPresentData mydata;

    FIELDS(showimage, adIcon, ClickMe)
    CALLS(Collect)
};
