#pragma once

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

// Whoever offers a video through a button. Each request ends with exactly one of these calls, or with the
// component's destruction.
class IRewardVideoButtonHandler {
public:
    virtual void RewardVideoNotAvailable() = 0;                    // none came in time
    virtual void RewardVideoCompleted(RewardType rewardType) = 0;  // grant the reward
    virtual void RewardVideoClosed(RewardType rewardType) = 0;     // closed early, or the wait was given up

protected:
    ~IRewardVideoButtonHandler() = default;
};
