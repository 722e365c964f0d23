/*
 * Keeps the last known value of each watched preference and logs what differs from it. Begin
 * empties that memory, so its first comparison finds everything, and then compares again whenever
 * the main loop reports a save.
 */
#include "app/preference_watch.h"

#include <climits>
#include <map>

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "engine/run/loop.h"
#include "game/core/tools/json.h"

namespace PreferenceWatch {

static std::vector<std::string> watched;
static std::map<std::string, Json> known;

// Whole numbers and texts; nothing that a player owns is a float.
static Json ValueOf(const std::string& key) {
    // INT_MIN stands for "no whole number here", and the key is then read as a text.
    const int number = Preferences::GetInt(key, INT_MIN);
    return number != INT_MIN ? Json(number) : Json(Preferences::GetString(key));
}

static Json TakeChanges() {
    Json changes = Json::object();
    // A new key starts as null in `known`, which equals no number or text, so it counts as
    // changed.
    for (const std::string& beginning : watched)
        for (const std::string& key : Preferences::KeysBeginningWith(beginning))
            if (const Json value = ValueOf(key); known[key] != value) changes[key] = known[key] = value;
    // Keys that have gone are reported as null once and then forgotten.
    std::erase_if(known, [&](const auto& entry) {
        if (Preferences::Has(entry.first)) return false;
        changes[entry.first] = nullptr;
        return true;
    });
    return changes;
}

static void Tell(const Json& changes) { Log::Write("watched: " + JsonText(changes)); }

void Begin(const std::vector<std::string>& beginnings) {
    watched = beginnings;
    known.clear();
    Tell(TakeChanges());
    MainLoop::WatchSaves([] {
        // Saves that change nothing watched write no line.
        if (const Json changes = TakeChanges(); !changes.empty()) Tell(changes);
    });
}

}  // namespace PreferenceWatch
