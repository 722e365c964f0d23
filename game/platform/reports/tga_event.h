/*
 * Declares the calls by which the game reports adverts, levels, props, decoration, travel,
 * seasonal events and logins. Each call turns its arguments into an event or a property of the
 * player and returns nothing, so a caller gets no word of the outcome. The bodies for adverts,
 * levels, props and most hints are in tga_event.cpp, the others in tga_event_features.cpp. Calls
 * stand alone except for the clicks on rewarded videos and interstitials, which reuse the place
 * kept by the advert's own event.
 */
#pragma once
#include <string>
#include <vector>

// Everything the game reports about what the player does: one function a happening. Where no name of an event
// is given, it has its own. Reports never wait and never fail.
namespace TGAEvent {

// ---- adverts
void TrackRewardVideoEvent(const std::string& eventName, const std::string& eventPoint);
// Call it after TrackRewardVideoEvent, whose eventPoint is reported again as the position.
void TrackRewardVideoClickEvent(const std::string& eventName);
void TrackInterstitialADEvent(const std::string& eventName, const std::string& eventPoint);
// Both properties come from the last TrackInterstitialADEvent, so a newer interstitial replaces
// them for the taps that follow.
void TrackInterstitialClickEvent(const std::string& eventName);
void TrackBannerClickEvent(const std::string& eventName);
void RewardADLocationEvent(const std::string& position);
// The code is text and travels unchanged as error_code; the same holds for the interstitial and
// splash errors below.
void RewardADErrorCodeEvent(const std::string& position, const std::string& errorCode);
void InterstitialADLocationEvent(const std::string& position);
void InterstitialADErrorCodeEvent(const std::string& position, const std::string& errorCode);
void SplashADLocationEvent(const std::string& position);
void SplashADErrorCode(const std::string& position, const std::string& errorCode);
void TrackGiftShowEvent(const std::string& eventName);

// ---- levels
struct ModelEvent {
    // These two and the two numbers below go with every TrackModelEvent, as template_type, id,
    // star and level.
    std::string templateType, templateId;
    int templateStarNum = 0, templateLevelIndex = 0;
    // Sent as mode_name. The exact text "time" also adds the clock counts, revivals and remaining
    // time to g1_complete.
    std::string gamemode = "normal";  // or "time"
    // Sent for completions, returns to the menu and the two g4_timemode panels; for other names it
    // is ignored.
    float duration = 0;
    // The prop counts go with completions and g4_back_menu. The clock counts and resurgenceCount
    // are read only for g1_complete in "time" mode.
    int obtainedPropNum = 0, consumedPropNum = 0, obtainedClockNum = 0, consumedClockNum = 0,
        resurgenceCount = 0;
    // Read for g1_complete in "time" mode. g4_complete reads remaindertime instead, though both go
    // out as remainder_time.
    float leftTime = 0;
    // Read for g4_complete alone and sent as Game4Mode_name, not under its own name.
    std::string mode_name;
    // Sent as reborn_times for g4_complete and g4_timemode_fail_show; g1_complete takes that
    // number from resurgenceCount.
    int rebornTime = 0;
    // Read for g4_complete alone.
    float remaindertime = 0;
    // Read for g4_back_menu alone, as one text; the separate items come from findedItems.
    std::string left_items;
    // Read for the returns to the menu from g1, g3 and g4. The order matters, since the position
    // in the vector gives each item its key.
    std::vector<int> findedItems;
};
void TrackModelEvent(const std::string& eventName, const ModelEvent& level);
// The last two arguments count only for g1_timemode_fail_show; other names leave them out.
void TrackCountDownDefeatPanelEvent(const std::string& eventName, const std::string& templateType,
                                    const std::string& templateId, int templateLevelIndex, float duration,
                                    int resuregenCount);
void TrackGetPropEvent(const std::string& gameType, const std::string& getPosition, int getNumber,
                       const std::string& templateType, const std::string& templateId, int templateStarNum,
                       int templateLevelIndex, const std::string& itemIndex);
void TrackUsePropEvent(const std::string& gameType, const std::string& templateType,
                       const std::string& templateId, int templateStarNum, int templateLevelIndex,
                       const std::string& itemIndex);
void Game9StartEvent(const std::string& id);
void Game9CompleteEvent(int sequence);
void HintShowPageEvent(const std::string& leveid, const std::string& type);
void HintGetEvent(const std::string& leveid, const std::string& type);
void TrackTutorialEvent(const std::string& step);

// ---- the home screen
void HomeEvent();
void TrackGameListShowEvent(const std::string& eventName);
// The event name comes last in this and the next two functions, the reverse of their neighbours.
// All the arguments are strings, so a swapped pair still compiles.
void TrackNoticeOpenNums(const std::string& activity_type, const std::string& eventName);
void TrackNoticeSkipNums(const std::string& activity_skipface, const std::string& activity_skipstyle,
                         const std::string& eventName);
void TrackSlotNums(const std::string& position, const std::string& eventName);
void TrackSpecialRewardGetEvent(const std::string& eventName, const std::string& position);
void TrackAdStoryUnlockEvent(const std::string& eventName, const std::string& ID);

// ---- rooms, garden, wardrobe
void TrackDecorationShow(const std::string& eventName, const std::string& position);
void decorationPageShow(const std::string& eventName, const std::string& position);
void TrackDecorationItemChoose(const std::string& eventName, const std::string& itemid);
void TrackDecorationItemStyleChoose(const std::string& eventName, const std::string& position,
                                    const std::string& style_id);
void TrackDecorationUnlockItem(const std::string& eventName, const std::string& unlockType,
                               const std::string& style_id);
void TrackDecorateTutorEvent(const std::string& eventName, int step);
void TrackGardenTutor(int step);
void TrackGardenLevelUpEvent();
void TrackGardenBeeEvent();
void TrackGardenKettleEvent();
void TrackGardenCollectEvent();
void TrackFashionUnlockEvent(const std::string& eventName, const std::string& type);
void TrackFashionPositionUnlockEvent(const std::string& eventName, const std::string& type);
void TrackAppearanceOpenEvent(const std::string& eventName, const std::string& type);
void TrackAppearanceUnlockEvent(const std::string& eventName, const std::string& type,
                                const std::string& itemName);
void TrackAppearanceChangeEvent(const std::string& eventName, const std::string& styleid);

// ---- characters, missions, travel
void MissionEvent(const std::string& eventName, int missionType);
void MissionRewardEvent(const std::string& eventName, const std::string& rewardType);
void TrackFavorableMission(const std::string& eventName, const std::string& id);
void TrackItemReward(const std::string& eventName, const std::string& itemtype);
void TrackRoleUnlockEnd(const std::string& eventName, int role_id);
void TrackTravelGuide(const std::string& eventName, int step);
void TrackTravelStart(const std::string& eventName, int taskID, int foodID, int postcardID, bool money);
void TrackTravelGetReward(const std::string& eventName, const std::string& reward_id);
void TrackTravelGetPass(const std::string& eventName, const std::string& mission_id);
void TrackTravelGetFood(const std::string& eventName, const std::string& food_id);

// ---- seasonal events
void TrackGuoQingShowEvent(const std::string& eventName, const std::string& position);
void TrackGuoQingOpenEvent(const std::string& eventName, const std::string& position);
// The name comes last here too, after the three numbers.
void TrackNationSign(int nationalday, int doublereward, int replenish_sign, const std::string& eventName);
void TrackFestionalRewardEvent(const std::string& eventName, const std::string& type);

// ---- start, login, privacy
void TrackLoginCostTimeEvent(const std::string& eventName, int milliseconds);
void TrackLoginResultEvent(const std::string& eventName, const std::string& property);
void TrackUserInfoEvent(const std::string& eventName, const std::string& apidata);
void GetAttributionPostEvent(const std::string& eventName, const std::string& result);
void TrackIDFAShowEvent(const std::string& eventName, const std::string& position);
void TrackIDFAContinueClickEvent(const std::string& eventName);
void TrackIDFAConfirmEvent(const std::string& eventName);

// ---- anything else by its name
void TrackCommonEvent(const std::string& eventName);
void TrackCommonEvent(const std::string& eventName, int comment_level);  // 0 stars say nothing
// Does the same as TrackCommonEvent with one argument.
void CommonTrackEvent(const std::string& eventName);

// ---- what is true of the player from now on
void TrackUserUpdateProperty(const std::string& propertyName, const std::string& latestValue);
void TrackUserUpdateProperty(const std::string& propertyName, int latestNum);
// eventName is the key of the property here; no event goes out under it.
void TrackUserOnceProperty(const std::string& eventName, const std::string& eventProperty);
void TrackUserCumulativeProperty(const std::string& propertyName, int cumulativeNum);
void trackLoginChannel(const std::string& propertyName, const std::string& channelName);

}  // namespace TGAEvent
