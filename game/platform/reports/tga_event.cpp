/*
 * Reports adverts, level results, props and hints as named events with JSON properties. One group
 * goes straight to Analytics::Track; the places and errors of adverts, the Game9 events and the
 * hints are built with VlrEventObject and sent as Task events. The functions for rewarded videos
 * and interstitials keep the advert's place in variables of this file, because the click functions
 * get nothing but an event name. The advert therefore has to be reported before the tap on it.
 * TrackModelEvent chooses what to read from a ModelEvent by the name of the event.
 */
#include "game/platform/reports/tga_event.h"

#include <algorithm>
#include <initializer_list>
#include <string_view>

#include "engine/core/format.h"
#include "engine/scene/scenes.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/tracking.h"
#include "game/platform/reports/vlr_event_object.h"

namespace TGAEvent {

// The last advert's place, for a tap on it that comes later; null before the first.
static Json rewardEventPoint, rewardGameMode, InterstitialEventPoint, InterstitialGameMode;

void TrackRewardVideoEvent(const std::string& eventName, const std::string& eventPoint) {
    rewardEventPoint = eventPoint;
    rewardGameMode = Scenes::Active();
    Analytics::Track(eventName, {{"position", eventPoint}, {"game", rewardGameMode}});
}
// Takes the position kept by the last TrackRewardVideoEvent: after requests at "shop" and then at
// "levelend", the click carries "levelend".
void TrackRewardVideoClickEvent(const std::string& eventName) {
    Analytics::Track(eventName, {{"position", rewardEventPoint}, {"game", rewardGameMode}});
}
void TrackInterstitialADEvent(const std::string& eventName, const std::string& eventPoint) {
    InterstitialEventPoint = eventPoint;
    // The game goes out as a numbered name here, not as the active scene: a curGameIndex of 2
    // gives "g2". ScenePath::Instance has to exist by now.
    InterstitialGameMode = Format("g{}", ScenePath::Instance->curGameIndex);
    rewardGameMode = Scenes::Active();
    Analytics::Track(eventName, {{"position", eventPoint}, {"game", InterstitialGameMode}});
}
void TrackInterstitialClickEvent(const std::string& eventName) {
    Analytics::Track(eventName, {{"position", InterstitialEventPoint}, {"game", InterstitialGameMode}});
}
// No place is kept for a banner, so the scene active at the moment of the tap is all that is told.
void TrackBannerClickEvent(const std::string& eventName) {
    Analytics::Track(eventName, {{"game", Scenes::Active()}});
}
void TrackGiftShowEvent(const std::string& eventName) {
    Analytics::Track(eventName, {{"game", Scenes::Active()}});
}

// The chain works on a temporary: each Add returns the same object, which lives until SentEvent
// has run at the end of the expression.
static void AdvertPlace(const char* action, const std::string& position) {
    VlrEventObject(VlrEventType::Task, action).AddString("position", position).SentEvent();
}
static void AdvertError(const char* action, const std::string& position, const std::string& errorCode) {
    VlrEventObject(VlrEventType::Task, action)
        .AddString("position", position)
        .AddString("error_code", errorCode)
        .SentEvent();
}
void RewardADLocationEvent(const std::string& position) { AdvertPlace("reward_location", position); }
void RewardADErrorCodeEvent(const std::string& position, const std::string& errorCode) {
    AdvertError("reward_error", position, errorCode);
}
void InterstitialADLocationEvent(const std::string& position) {
    AdvertPlace("interstitial_location", position);
}
void InterstitialADErrorCodeEvent(const std::string& position, const std::string& errorCode) {
    AdvertError("interstitial_error", position, errorCode);
}
void SplashADLocationEvent(const std::string& position) { AdvertPlace("splash_location", position); }
void SplashADErrorCode(const std::string& position, const std::string& errorCode) {
    AdvertError("splash_error", position, errorCode);
}

// Compares whole names, case included, so a new event gets no extra properties until its exact
// name joins one of the lists below.
static bool Is(std::string_view name, std::initializer_list<std::string_view> names) {
    return std::ranges::find(names, name) != names.end();
}

// Fills the five shared properties first, then adds others by the event's name. A name that no
// test below knows goes out with just those five.
void TrackModelEvent(const std::string& name, const ModelEvent& level) {
    Json json{{"template_type", level.templateType},
              {"id", level.templateId},
              {"star", level.templateStarNum},
              {"level", level.templateLevelIndex},
              {"mode_name", level.gamemode}};
    const bool complete = Is(name, {"g1_complete", "g2_complete", "g3_complete", "g4_complete"});
    const bool left = Is(name, {"g1_back_menu", "g2_back_menu", "g3_back_menu", "g4_back_menu"});
    // Ten names carry the duration: four completions, four returns to the menu and two panels of
    // g4's timed mode.
    if (complete || left || Is(name, {"g4_timemode_reborn_show", "g4_timemode_fail_show"}))
        json["duration"] = Analytics::Number(level.duration);
    if (name == "g4_complete") {
        // The key mode_name already holds gamemode, so level.mode_name needs a key of its own.
        json["Game4Mode_name"] = level.mode_name;
        json["reborn_times"] = level.rebornTime;
        json["remainder_time"] = Analytics::Number(level.remaindertime);
    }
    if (name == "g4_timemode_fail_show") json["reborn_times"] = level.rebornTime;
    if (name == "g4_back_menu") json["left_items"] = level.left_items;
    if (complete || name == "g4_back_menu") {
        json["get_prop"] = level.obtainedPropNum;
        json["use_prop"] = level.consumedPropNum;
    }
    // Fills reborn_times and remainder_time as g4_complete does, but from other fields:
    // resurgenceCount and leftTime. In any mode but "time", g1_complete sends none of these four.
    if (name == "g1_complete" && level.gamemode == "time") {
        json["get_clock"] = level.obtainedClockNum;
        json["use_clock"] = level.consumedClockNum;
        json["reborn_times"] = level.resurgenceCount;
        json["remainder_time"] = Analytics::Number(level.leftTime);
    }
    // Numbers the items from 1 in the vector's order: {5, 9} gives item1 = 5 and item2 = 9, and an
    // empty vector adds nothing. The return from g2 sends no items, whatever the vector holds.
    if (left && name != "g2_back_menu")
        for (size_t i = 0; i < level.findedItems.size(); i++)
            json[Format("item{}", i + 1)] = level.findedItems[i];
    Analytics::Track(name, json);
}

void TrackGetPropEvent(const std::string& gameType, const std::string& getPosition, int getNumber,
                       const std::string& templateType, const std::string& templateId, int templateStarNum,
                       int templateLevelIndex, const std::string& itemIndex) {
    // The game is what the caller names, not the active scene as in the advert events.
    Analytics::Track("get_prop", {{"game", gameType},
                                  {"position", getPosition},
                                  {"number", getNumber},
                                  {"template_type", templateType},
                                  {"id", templateId},
                                  {"star", templateStarNum},
                                  {"level", templateLevelIndex},
                                  {"item_index", itemIndex}});
}

void TrackUsePropEvent(const std::string& gameType, const std::string& templateType,
                       const std::string& templateId, int templateStarNum, int templateLevelIndex,
                       const std::string& itemIndex) {
    // Unlike get_prop, this has no position and no number, so one event does not tell how many
    // props went.
    Analytics::Track("use_prop", {{"game", gameType},
                                  {"template_type", templateType},
                                  {"id", templateId},
                                  {"star", templateStarNum},
                                  {"level", templateLevelIndex},
                                  {"item_index", itemIndex}});
}

void TrackCountDownDefeatPanelEvent(const std::string& eventName, const std::string& templateType,
                                    const std::string& templateId, int templateLevelIndex, float duration,
                                    int resuregenCount) {
    Json json{{"template_type", templateType}, {"id", templateId}, {"level", templateLevelIndex}};
    // Under any other name duration and resuregenCount are dropped, and the event carries the
    // template's type, id and level alone.
    if (eventName == "g1_timemode_fail_show") {
        json["duration"] = Analytics::Number(duration);
        json["reborn_times"] = resuregenCount;
    }
    Analytics::Track(eventName, json);
}

void Game9StartEvent(const std::string& id) {
    VlrEventObject(VlrEventType::Task, "g9_start").AddString("id", id).SentEvent();
}
void Game9CompleteEvent(int sequence) {
    VlrEventObject(VlrEventType::Task, "g9_complete").AddInt("sequence", sequence).SentEvent();
}
// Both hint events share this shape. The key is spelled leveid, and reports that read the property
// depend on that spelling.
static void Hint(const char* action, const std::string& leveid, const std::string& type) {
    VlrEventObject(VlrEventType::Task, action)
        .AddString("leveid", leveid)
        .AddString("type", type)
        .SentEvent();
}
void HintShowPageEvent(const std::string& leveid, const std::string& type) {
    Hint("hint_showpage", leveid, type);
}
void HintGetEvent(const std::string& leveid, const std::string& type) { Hint("hint_get", leveid, type); }

}  // namespace TGAEvent
