/*
 * Keeps table texts in one map shared by the whole app and builds the resource address from a
 * setting.
 */
#include "game/core/tools/global_data.h"

#include <map>

#include "engine/device/device.h"

namespace GlobalData {

static std::map<std::string, std::string> commonJson;

// emplace does nothing when the key exists, so a later text is dropped until Clear has emptied the
// map.
void SetDictValue(const std::string& key, const std::string& value) { commonJson.emplace(key, value); }

std::string GetDictValue(const std::string& key) {
    const auto found = commonJson.find(key);
    return found == commonJson.end() ? "" : found->second;
}

void Clear() { commonJson.clear(); }

std::string resHost() { return Settings::Get("resource"); }

std::string resUrl() { return resHost() + "/resource/iorbisk/res/Android"; }

}  // namespace GlobalData
