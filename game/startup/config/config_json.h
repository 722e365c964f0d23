#pragma once
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "game/core/tools/json.h"
#include "game/startup/config/ab_data.h"

// The resource server's "game.json": the versions of its packages, and the experiments under way.
struct ConfigJson {
    static constexpr const char* lan_sys = "configJson";  // the record that keeps the last good one
    static inline int gAutoSaveTime = 60;                 // seconds

    std::string state = "suc";
    int ver = 1;
    int NetStatus = 0;
    int saveTime = 60;
    std::string cdnUrl, webUrl;
    std::optional<std::map<std::string, int>> pkg{std::in_place};  // name to version; none: "pkg" was null
    Json apk_channel = Json::object();                             // channel to the app's update there
    int apkautoupdate = 0, apkvercode = 0;
    std::string apkurl, apkver;
    int apkaddr = 0;
    std::map<std::string, ABData> ABTest;

    // None when the text is no configuration.
    static std::shared_ptr<ConfigJson> Parse(std::string_view text);
    std::string ToString() const;
    // The running channel's update entry, or the one for all others, takes the place of the general one.
    void ChooseChannel(const std::string& channel);
};
