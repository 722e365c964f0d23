#include "game/platform/tga_event.h"

#include <algorithm>
#include <initializer_list>
#include <string_view>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/scene/scenes.h"
#include "game/core/analytics.h"
#include "game/core/scene_path.h"

namespace TGAEvent {

// Small things only the log tells about.
static void Note(std::string_view name, const Json& properties) {
    Log::Write(Format("event {} {}", name, JsonText(properties)));
}

void TrackRewardVideoEvent(const std::string& eventName, const std::string& eventPoint) {
    Analytics::Track(eventName, {{"position", eventPoint}, {"game", Scenes::Active()}});
}
void TrackInterstitialADEvent(const std::string& eventName, const std::string& eventPoint) {
    Analytics::Track(eventName,
                     {{"position", eventPoint}, {"game", Format("g{}", ScenePath::Instance->curGameIndex)}});
}
void RewardADLocationEvent(const std::string& position) { Note("reward_location", {{"position", position}}); }
void RewardADErrorCodeEvent(const std::string& position, const std::string& errorCode) {
    Note("reward_error", {{"position", position}, {"error_code", errorCode}});
}
void InterstitialADLocationEvent(const std::string& position) {
    Note("interstitial_location", {{"position", position}});
}
void InterstitialADErrorCodeEvent(const std::string& position, const std::string& errorCode) {
    Note("interstitial_error", {{"position", position}, {"error_code", errorCode}});
}
void TrackGiftShowEvent(const std::string& eventName) {
    Analytics::Track(eventName, {{"game", Scenes::Active()}});
}

static bool Is(std::string_view name, std::initializer_list<std::string_view> names) {
    return std::ranges::find(names, name) != names.end();
}

void TrackModelEvent(const std::string& name, const ModelEvent& level) {
    Json json{{"template_type", level.templateType},
              {"id", level.templateId},
              {"star", level.templateStarNum},
              {"level", level.templateLevelIndex},
              {"mode_name", level.gamemode}};
    const bool complete = Is(name, {"g1_complete", "g2_complete", "g3_complete", "g4_complete"});
    const bool left = Is(name, {"g1_back_menu", "g2_back_menu", "g3_back_menu", "g4_back_menu"});
    if (complete || left || Is(name, {"g4_timemode_reborn_show", "g4_timemode_fail_show"}))
        json["duration"] = level.duration;
    if (name == "g4_complete") {
        json["Game4Mode_name"] = level.mode_name;
        json["reborn_times"] = level.rebornTime;
        json["remainder_time"] = level.remaindertime;
    }
    if (name == "g4_timemode_fail_show") json["reborn_times"] = level.rebornTime;
    if (name == "g4_back_menu") json["left_items"] = level.left_items;
    if (complete || name == "g4_back_menu") {
        json["get_prop"] = level.obtainedPropNum;
        json["use_prop"] = level.consumedPropNum;
    }
    if (name == "g1_complete" && level.gamemode == "time") {
        json["get_clock"] = level.obtainedClockNum;
        json["use_clock"] = level.consumedClockNum;
        json["reborn_times"] = level.resurgenceCount;
        json["remainder_time"] = level.leftTime;
    }
    if (left && name != "g2_back_menu")
        for (size_t i = 0; i < level.findedItems.size(); i++)
            json[Format("item{}", i + 1)] = level.findedItems[i];
    Analytics::Track(name, json);
}

void TrackGetPropEvent(const std::string& gameType, const std::string& getPosition, int getNumber,
                       const std::string& templateType, const std::string& templateId, int templateStarNum,
                       int templateLevelIndex, const std::string& itemIndex) {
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
    Analytics::Track("use_prop", {{"game", gameType},
                                  {"template_type", templateType},
                                  {"id", templateId},
                                  {"star", templateStarNum},
                                  {"level", templateLevelIndex},
                                  {"item_index", itemIndex}});
}

void TrackTutorialEvent(const std::string& step) { Analytics::Track("guide", {{"id", step}}); }
void CommonTrackEvent(const std::string& eventName) { Analytics::Track(eventName); }
void TrackFavorableMission(const std::string& eventName, const std::string& id) {
    Analytics::Track(eventName, {{"id", id}});
}
void TrackLoginCostTimeEvent(const std::string& eventName, int milliseconds) {
    Analytics::Track(eventName, {{"timeconsuming", milliseconds}});
}
void TrackUserUpdateProperty(const std::string& propertyName, const std::string& latestValue) {
    Note("user", {{propertyName, latestValue}});
}
void TrackUserUpdateProperty(const std::string& propertyName, int latestNum) {
    Note("user", {{propertyName, latestNum}});
}
void TrackUserCumulativeProperty(const std::string& propertyName, int cumulativeNum) {
    Note("user+", {{propertyName, cumulativeNum}});
}

}  // namespace TGAEvent
