#pragma once
#include <string>
#include <vector>

// Everything the game reports about what the player does: one function a happening.
namespace TGAEvent {

// ---- adverts
void TrackRewardVideoEvent(const std::string& eventName, const std::string& eventPoint);
void TrackInterstitialADEvent(const std::string& eventName, const std::string& eventPoint);
void RewardADLocationEvent(const std::string& position);
void RewardADErrorCodeEvent(const std::string& position, const std::string& errorCode);
void InterstitialADLocationEvent(const std::string& position);
void InterstitialADErrorCodeEvent(const std::string& position, const std::string& errorCode);
void TrackGiftShowEvent(const std::string& eventName);

// ---- levels
struct ModelEvent {
    std::string templateType, templateId;
    int templateStarNum = 0, templateLevelIndex = 0;
    std::string gamemode = "normal";  // or "time"
    float duration = 0;
    int obtainedPropNum = 0, consumedPropNum = 0, obtainedClockNum = 0, consumedClockNum = 0,
        resurgenceCount = 0;
    float leftTime = 0;
    std::string mode_name;
    int rebornTime = 0;
    float remaindertime = 0;
    std::string left_items;
    std::vector<int> findedItems;
};
void TrackModelEvent(const std::string& eventName, const ModelEvent& level);
void TrackGetPropEvent(const std::string& gameType, const std::string& getPosition, int getNumber,
                       const std::string& templateType, const std::string& templateId, int templateStarNum,
                       int templateLevelIndex, const std::string& itemIndex);
void TrackUsePropEvent(const std::string& gameType, const std::string& templateType,
                       const std::string& templateId, int templateStarNum, int templateLevelIndex,
                       const std::string& itemIndex);

// ---- the rest
void TrackTutorialEvent(const std::string& step);
void CommonTrackEvent(const std::string& eventName);
void TrackFavorableMission(const std::string& eventName, const std::string& id);
void TrackLoginCostTimeEvent(const std::string& eventName, int milliseconds);
void TrackUserUpdateProperty(const std::string& propertyName, const std::string& latestValue);
void TrackUserUpdateProperty(const std::string& propertyName, int latestNum);
void TrackUserCumulativeProperty(const std::string& propertyName, int cumulativeNum);

}  // namespace TGAEvent
