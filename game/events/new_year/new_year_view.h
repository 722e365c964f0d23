#pragma once
#include "engine/scene/component.h"
#include "game/events/festival/present.h"
#include "game/platform/adverts/reward_type.h"

class Skeleton;
class Text;

// The Spring Festival's draw: fireworks and a prize, free once a day and five times more for a video.
class NewYearView : public Component, public IRewardVideoButtonHandler {
public:
    std::vector<NewYearPresent> curPresents;  // what can still be won

    void LoadPresent();
    void ShowPanel();
    void HidePanel();
    void checkFreegetShow();

    void ClickfreeGet();
    void ClickVideoGet();

    void RewardVideoNotAvailable() override {}
    void RewardVideoCompleted(RewardType kind) override;
    void RewardVideoClosed(RewardType) override {}

    static std::string getRecordPresent();  // "|5|7": prizes that are won only once, and were

private:
    void OnCreate() override;
    void realHide();
    bool CanDraw() const;
    void showAd();
    void PlayFireWork();
    void DrawPrize();
    void getpresent();
    void ShowFireWork(bool on);
    static void recordPresent(const std::string& id);

    Ref<Node> moveParent;
    Ref<Node> freeGet, videoget, cantGet;
    Ref<Text> leftTIme;
    Ref<Skeleton> firework;
    Ref<Node> fireworkBG;
    int OpenDay = 0;  // each day has two blessings
    bool leaving = false;

    FIELDS(moveParent, freeGet, videoget, cantGet, leftTIme, firework, fireworkBG, OpenDay)
    CALLS(HidePanel, ClickfreeGet, ClickVideoGet)
};
