/*
 * Turns the configuration's text into a ConfigJson and back, and lets one channel's update entry
 * replace the general one. Parse starts from the struct's defaults and overlays what the JSON
 * holds; ToString writes the same names, so its output can be parsed again. ChooseChannel alters
 * the object itself, so a ToString after it carries the chosen channel's values.
 */
#include "game/startup/config/config_json.h"

std::shared_ptr<ConfigJson> ConfigJson::Parse(std::string_view text) {
    const Json json = ParseJson(text);
    if (!json.is_object()) return nullptr;

    auto config = std::make_shared<ConfigJson>();
    // Fields whose default isn't zero or empty pass it as the fallback, so a missing "saveTime"
    // stays 60.
    config->state = TextIn(json, "state", config->state);
    config->ver = IntIn(json, "ver", config->ver);
    config->NetStatus = IntIn(json, "NetStatus");
    config->saveTime = IntIn(json, "saveTime", config->saveTime);
    config->cdnUrl = TextIn(json, "cdnUrl");
    config->webUrl = TextIn(json, "webUrl");
    config->apkautoupdate = IntIn(json, "apkautoupdate");
    config->apkvercode = IntIn(json, "apkvercode");
    config->apkurl = TextIn(json, "apkurl");
    config->apkver = TextIn(json, "apkver");
    config->apkaddr = IntIn(json, "apkaddr");
    if (const Json& channels = ValueIn(json, "apk_channel"); channels.is_object())
        config->apk_channel = channels;
    // A null "pkg" and a missing one differ: null clears the optional, a missing one leaves the
    // empty map it starts with. ToString writes the null out again, so the difference survives
    // saving.
    if (json.contains("pkg") && json["pkg"].is_null()) config->pkg.reset();
    if (const Json& packages = ValueIn(json, "pkg"); packages.is_object())
        for (const auto& [name, version] : packages.items()) (*config->pkg)[name] = IntOf(version);
    if (const Json& tests = ValueIn(json, "ABTest"); tests.is_object())
        for (const auto& [name, test] : tests.items()) config->ABTest.emplace(name, ABData::FromJson(test));
    return config;
}

std::string ConfigJson::ToString() const {
    Json tests = Json::object();
    for (const auto& [name, test] : ABTest) tests[name] = test.ToJson();
    return JsonText({{"state", state},
                     {"ver", ver},
                     {"NetStatus", NetStatus},
                     {"saveTime", saveTime},
                     {"cdnUrl", cdnUrl},
                     {"webUrl", webUrl},
                     {"pkg", pkg ? Json(*pkg) : Json()},
                     {"apk_channel", apk_channel},
                     {"apkautoupdate", apkautoupdate},
                     {"apkvercode", apkvercode},
                     {"apkurl", apkurl},
                     {"apkver", apkver},
                     {"apkaddr", apkaddr},
                     {"ABTest", tests}});
}

void ConfigJson::ChooseChannel(const std::string& channel) {
    // Entry "0" stands in only for a channel that has no entry at all; if the one chosen isn't an
    // object, the general fields remain. Otherwise all five are replaced together, and a field the
    // entry lacks doesn't keep its general value.
    const Json& entry = apk_channel.contains(channel) ? apk_channel[channel] : ValueIn(apk_channel, "0");
    if (!entry.is_object()) return;
    apkautoupdate = IntIn(entry, "apkautoupdate");
    apkvercode = IntIn(entry, "apkvercode");
    apkurl = TextIn(entry, "apkurl");
    apkver = TextIn(entry, "apkver");
    apkaddr = IntIn(entry, "apkaddr");
}
