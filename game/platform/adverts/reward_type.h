#pragma once
#include "engine/core/event.h"

class Node;

// What a rewarded video is watched for. Analytics reports these names.
enum class RewardType {
    Template,
    Seek,
    Finish,
    BannerReward,
    NormalReward,
    ShopSeek,
    DynamicReward,
    Timer,
    Resurgence,
    Defeat,
    NormalWin,
    Decorate,
    Scan,
    Bee,
    WaterCan,
    addTime,
    light,
    lottery,
    food,
    SignUp,
    SignUpDouble,
    DirectTravel,
    DirectTravelBack,
    Slot,
    Story,
    Armoire,
    ChrismasPresent,
    Appearance,
    Special,
    NewYearPresent,
    gethint
};

const char* RewardTypeName(RewardType type);

enum class InterstitialType { EnterTemplate, FinishTemplate };

using RewardHandle = Handler<RewardType>;
using InterstitialHandle = Handler<InterstitialType>;
using BannerHandle = Handler<>;

// Whoever offers a video through a button. Each request ends with exactly one of these calls, or with the
// component's destruction.
class IRewardVideoButtonHandler {
public:
    virtual void RewardVideoNotAvailable() = 0;                    // none came, or the wait was given up
    virtual void RewardVideoCompleted(RewardType rewardType) = 0;  // grant the reward
    virtual void RewardVideoClosed(RewardType rewardType) = 0;     // closed before its end

protected:
    ~IRewardVideoButtonHandler() = default;
};

// A panel that offers a video and shows by itself how the request is doing.
class IRewardVideoHandler {
public:
    virtual void RewardVideoFailed() = 0;
    virtual void RewardVideoCompleted(RewardType rewardType) = 0;
    virtual void RewardVideoClosed(RewardType rewardType) = 0;
    virtual Ref<Node> CreatRewardVideoLogo() = 0;  // the mark that a video is on its way
    virtual void CreatADSNotReadyDialog() = 0;

protected:
    ~IRewardVideoHandler() = default;
};
