/*
 * Holds the reports on decoration, garden, wardrobe, travel, missions, seasons, login and privacy,
 * along with the properties of the player. Nearly each function only renames its arguments into
 * JSON keys and hands them to Analytics::Track at once, keeping nothing between calls.
 * TrackDecorationUnlockItem is the exception that also reads saved progress, and HomeEvent goes
 * through VlrEventObject. The player's properties take another path: they become JSON text for
 * SetUserProperty or AddUserProperty and produce no event.
 */
#include "engine/files/preferences.h"
#include "game/core/phone/tracking.h"
#include "game/platform/reports/analytics_bridge.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/reports/vlr_event_object.h"

namespace TGAEvent {

using Analytics::Track;

void TrackDecorationShow(const std::string& eventName, const std::string& position) {
    Track(eventName, {{"position", position}});
}
void decorationPageShow(const std::string& eventName, const std::string& position) {
    Track(eventName, {{"position", position}});
}
void TrackSpecialRewardGetEvent(const std::string& eventName, const std::string& position) {
    Track(eventName, {{"position", position}});
}
void TrackGuoQingShowEvent(const std::string& eventName, const std::string& position) {
    Track(eventName, {{"position", position}});
}
void TrackGuoQingOpenEvent(const std::string& eventName, const std::string& position) {
    Track(eventName, {{"position", position}});
}
void TrackIDFAShowEvent(const std::string& eventName, const std::string& position) {
    Track(eventName, {{"position", position}});
}
void TrackSlotNums(const std::string& position, const std::string& eventName) {
    Track(eventName, {{"position", position}});
}
// The step is text and goes out as id, while the guides for decoration, travel and the garden send
// a number as step.
void TrackTutorialEvent(const std::string& step) { Track("guide", {{"id", step}}); }
void TrackAdStoryUnlockEvent(const std::string& eventName, const std::string& ID) {
    Track(eventName, {{"id", ID}});
}
void TrackFavorableMission(const std::string& eventName, const std::string& id) {
    Track(eventName, {{"id", id}});
}
void TrackNoticeOpenNums(const std::string& activity_type, const std::string& eventName) {
    Track(eventName, {{"newest_activity_type", activity_type}});
}
void TrackNoticeSkipNums(const std::string& activity_skipface, const std::string& activity_skipstyle,
                         const std::string& eventName) {
    // Both parts go out in one event, so a face and a style that belong together stay paired.
    Track(eventName, {{"newest_activity_skipface", activity_skipface},
                      {"newest_activity_skipstyle", activity_skipstyle}});
}
void TrackDecorationItemChoose(const std::string& eventName, const std::string& itemid) {
    Track(eventName, {{"item_id", itemid}});
}
void TrackDecorationItemStyleChoose(const std::string& eventName, const std::string& position,
                                    const std::string& style_id) {
    // The chosen style goes out as style_id, with an underscore; the wardrobe events below write
    // styleid. They are two different properties.
    Track(eventName, {{"position", position}, {"style_id", style_id}});
}
void TrackDecorateTutorEvent(const std::string& eventName, int step) { Track(eventName, {{"step", step}}); }
void TrackTravelGuide(const std::string& eventName, int step) { Track(eventName, {{"step", step}}); }
void TrackGardenTutor(int step) { Track("garden_new_guide", {{"step", step}}); }
void TrackFashionUnlockEvent(const std::string& eventName, const std::string& type) {
    Track(eventName, {{"type", type}});
}
void TrackFashionPositionUnlockEvent(const std::string& eventName, const std::string& type) {
    Track(eventName, {{"type", type}});
}
void TrackAppearanceOpenEvent(const std::string& eventName, const std::string& type) {
    Track(eventName, {{"type", type}});
}
void TrackFestionalRewardEvent(const std::string& eventName, const std::string& type) {
    Track(eventName, {{"type", type}});
}
void TrackAppearanceUnlockEvent(const std::string& eventName, const std::string& type,
                                const std::string& itemName) {
    // itemName goes out as styleid, the key that TrackAppearanceChangeEvent uses too, so an unlock
    // and a change name the item in the same way.
    Track(eventName, {{"type", type}, {"styleid", itemName}});
}
void TrackAppearanceChangeEvent(const std::string& eventName, const std::string& styleid) {
    Track(eventName, {{"styleid", styleid}});
}
void MissionEvent(const std::string& eventName, int missionType) {
    Track(eventName, {{"missiontype", missionType}});
}
void MissionRewardEvent(const std::string& eventName, const std::string& rewardType) {
    // JSON keys are case-sensitive: rewardType has a capital T and missiontype above has none.
    // Evening out the spelling would start a new property.
    Track(eventName, {{"rewardType", rewardType}});
}
void TrackItemReward(const std::string& eventName, const std::string& itemtype) {
    Track(eventName, {{"itemtype", itemtype}});
}
void TrackRoleUnlockEnd(const std::string& eventName, int role_id) {
    Track(eventName, {{"role_id", role_id}});
}
void TrackTravelStart(const std::string& eventName, int taskID, int foodID, int postcardID, bool money) {
    // The three ids stay numbers, and money goes out as true or false, not as 1 or 0.
    Track(eventName, {{"id", taskID}, {"food", foodID}, {"card", postcardID}, {"money", money}});
}
void TrackTravelGetReward(const std::string& eventName, const std::string& reward_id) {
    Track(eventName, {{"reward_id", reward_id}});
}
void TrackTravelGetPass(const std::string& eventName, const std::string& mission_id) {
    Track(eventName, {{"mission_id", mission_id}});
}
void TrackTravelGetFood(const std::string& eventName, const std::string& food_id) {
    // The food goes out as a plain id, unlike the reward_id and mission_id of the two functions
    // above.
    Track(eventName, {{"id", food_id}});
}
void TrackNationSign(int nationalday, int doublereward, int replenish_sign, const std::string& eventName) {
    // Unlike money in TrackTravelStart, these are ints and go out as the numbers given, not as
    // true or false.
    Track(eventName,
          {{"nationalday", nationalday}, {"doublereward", doublereward}, {"replenish_sign", replenish_sign}});
}
void TrackLoginCostTimeEvent(const std::string& eventName, int milliseconds) {
    // The number is sent as it comes, in milliseconds: a login of 1.5 seconds is 1500.
    Track(eventName, {{"timeconsuming", milliseconds}});
}
void TrackLoginResultEvent(const std::string& eventName, const std::string& property) {
    Track(eventName, {{"login_channel", property}});
}
void TrackUserInfoEvent(const std::string& eventName, const std::string& apidata) {
    // The data stays one string. Any JSON inside it is sent as text and not as properties of its
    // own.
    Track(eventName, {{"apidata", apidata}});
}
void GetAttributionPostEvent(const std::string& eventName, const std::string& result) {
    Track(eventName, {{"result", result}});
}

void TrackDecorationUnlockItem(const std::string& eventName, const std::string& unlockType,
                               const std::string& style_id) {
    Json json{{"unlockway", unlockType}, {"style_id", style_id}};
    // Adds the saved level of each of the four games: '2' reads "Game2CurrentLocalLevel" into
    // "game2process", and a game with nothing saved counts as level 1. The explicit std::string is
    // needed, since adding a char to a bare literal would move the pointer instead of joining
    // text.
    for (const char game : {'1', '2', '3', '4'})
        json[std::string("game") + game + "process"] =
            Preferences::GetInt(std::string("Game") + game + "CurrentLocalLevel", 1);
    Track(eventName, json);
}

// ---- with an empty set of properties, which analytics tells from none
static void TrackEmpty(const std::string& eventName) { Track(eventName, Json::object()); }
// The four garden events have fixed names and carry no level or amount: the name is all they tell.
void TrackGardenLevelUpEvent() { TrackEmpty("garden_update"); }
void TrackGardenBeeEvent() { TrackEmpty("garden_bee"); }
void TrackGardenKettleEvent() { TrackEmpty("garden_kettle"); }
void TrackGardenCollectEvent() { TrackEmpty("garden_collect"); }
void TrackIDFAContinueClickEvent(const std::string& eventName) { TrackEmpty(eventName); }
void TrackIDFAConfirmEvent(const std::string& eventName) { TrackEmpty(eventName); }

// An event of type PvBegin reaches the log and goes no further, because SentEvent forwards only
// Task and Click.
void HomeEvent() { VlrEventObject(VlrEventType::PvBegin, "home").SentEvent(); }
// This and the next two give Track no second argument, which is not the same as the empty object
// of TrackEmpty.
void TrackGameListShowEvent(const std::string& eventName) { Track(eventName); }
void CommonTrackEvent(const std::string& eventName) { Track(eventName); }
void TrackCommonEvent(const std::string& eventName) { Track(eventName); }
void TrackCommonEvent(const std::string& eventName, int comment_level) {
    // The event is sent either way. A level of 0 passes a null Json, so no comment_level goes out;
    // 5 passes {"comment_level": 5}.
    Track(eventName, comment_level == 0 ? Json() : Json{{"comment_level", comment_level}});
}

// ---- what is true of the player
using ZorvSDK::Analytics::AddUserProperty, ZorvSDK::Analytics::SetUserProperty;

// The value stays text: "level" with "3" becomes {"level":"3"}, while the overload for int below
// gives {"level":3}. Keep to one overload for a property, or its type will vary.
void TrackUserUpdateProperty(const std::string& propertyName, const std::string& latestValue) {
    SetUserProperty(JsonText({{propertyName, latestValue}}), false);
}
void TrackUserUpdateProperty(const std::string& propertyName, int latestNum) {
    SetUserProperty(JsonText({{propertyName, latestNum}}), false);
}
// The flag true, where TrackUserUpdateProperty passes false, is what sets this apart. eventName
// serves as the property's key.
void TrackUserOnceProperty(const std::string& eventName, const std::string& eventProperty) {
    SetUserProperty(JsonText({{eventName, eventProperty}}), true);
}
// Goes to AddUserProperty, which takes no such flag, and not to SetUserProperty.
void TrackUserCumulativeProperty(const std::string& propertyName, int cumulativeNum) {
    AddUserProperty(JsonText({{propertyName, cumulativeNum}}));
}
void trackLoginChannel(const std::string& propertyName, const std::string& channelName) {
    AddUserProperty(JsonText({{propertyName, channelName}}));
}

}  // namespace TGAEvent
