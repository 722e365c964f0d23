/*
 * Keeps small typed values in a map in memory and mirrors them to one JSON file with a copy beside
 * it. Open fills the map from the file, or from the copy when the file fails; getters and setters
 * then touch only memory. A setter marks the store as changed, Save marks it as wanted, and Flush
 * turns these marks into two queued writes. The store has no lock, so calls must not overlap
 * between threads.
 */
#include "engine/files/preferences.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <limits>
#include <map>
#include <nlohmann/json.hpp>
#include <variant>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/pending_writes.h"

namespace {

using Value = std::variant<int, float, std::string>;

struct Store {
    // Empty before Open, and after a fallback that must not touch the file: values then live in
    // memory only, and Flush writes nothing.
    std::string path;
    // The transparent comparison lets a string_view be looked up without building a string.
    // KeysBeginningWith relies on the sorted order.
    std::map<std::string, Value, std::less<>> values;
    bool changed = false;  // since the file was written
    bool wanted = false;   // somebody asked for the file
};
Store& All() {
    // Allocated and never freed, so it still stands while other statics are destroyed at exit.
    static Store& store = *new Store;
    return store;
}

// A value of another type counts as none.
template <class T>
const T* Find(std::string_view key) {
    const auto found = All().values.find(key);
    // After SetInt("a", 1), GetFloat("a", 2) gives 2, though Has("a") is true.
    return found == All().values.end() ? nullptr : std::get_if<T>(&found->second);
}

void Put(std::string_view key, Value value) {
    Store& store = All();
    const auto found = store.values.find(key);
    // An equal value leaves `changed` alone, so setting the same thing in every frame causes no
    // write. The type counts too: int 1 and float 1 differ.
    if (found != store.values.end() && found->second == value) return;
    store.values.insert_or_assign(std::string(key), std::move(value));
    store.changed = true;
}

void Append(std::string& json, int value) { json += std::to_string(value); }
// The library keeps the point of a whole float: 2.f is written as 2.0 and comes back as a float,
// where a bare 2 would come back as an int.
void Append(std::string& json, float value) { json += nlohmann::json(value).dump(); }
void Append(std::string& json, const std::string& text) {
    const auto isPlain = [](char c) { return c >= ' ' && c <= '~' && c != '"' && c != '\\'; };
    if (std::ranges::all_of(text, isPlain))
        ((json += '"') += text) += '"';
    else  // bytes that are no UTF-8 become question marks rather than an error that would lose the whole file
        json += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

// Written straight: a whole game's progress is thousands of values, in frames that find things.
std::string AsText(const Store& store) {
    std::string json = "{";
    for (const auto& [key, value] : store.values) {
        json += json.size() > 1 ? ",\n " : "\n ";
        Append(json, key);
        json += ": ";
        std::visit([&](const auto& plain) { Append(json, plain); }, value);
    }
    return json + "\n}\n";
}

bool ReadInto(Store& store, const std::string& text) {
    // Without exceptions, damaged text gives a discarded value, which is no object either. Nothing
    // is stored before this check, so a false return leaves the store as it was.
    const auto json = nlohmann::json::parse(text, nullptr, false);
    if (!json.is_object()) return false;
    for (const auto& [key, value] : json.items()) {
        // Integers are asked for first, since is_number holds for them as well. Null, booleans,
        // lists and objects are skipped, and the next write leaves them out.
        if (value.is_number_integer())
            store.values[key] = value.get<int>();
        else if (value.is_number())
            store.values[key] = value.get<float>();
        else if (value.is_string())
            store.values[key] = value.get<std::string>();
    }
    return true;
}

std::string CopyOf(const std::string& path) { return path + ".copy"; }

// The file is missing, or can't be used. A new player has no copy either.
void FallBack(Store& store, bool couldBeOpened) {
    const auto copy = Files::Read(CopyOf(store.path));
    // The copy's values are loaded at once, so they serve this run even if the file can be neither
    // set aside nor replaced.
    const bool hasCopy = copy && ReadInto(store, *copy);
    if (!Files::Exists(store.path)) {
        if (!hasCopy) return;
        Log::Error(Format("{} is missing; its copy takes its place", store.path));
        Files::Write(store.path, *copy);
        return;
    }
    // A file that exists but can't be read may still hold good values; the cleared path keeps
    // Flush from overwriting them.
    if (!hasCopy && !couldBeOpened) {
        Log::Error(
            Format("{} can't be opened; it is left alone, and this run keeps no preferences", store.path));
        store.path.clear();
        return;
    }
    Log::Error(Format("{} is broken; it is set aside, and {}", store.path,
                      hasCopy ? "its copy takes its place" : "all preferences begin anew"));
    if (!Files::SetAside(store.path))
        store.path.clear();
    else if (hasCopy)
        Files::Write(store.path, *copy);
}

}  // namespace

namespace Preferences {

bool Has(std::string_view key) { return All().values.contains(key); }

int GetInt(std::string_view key, int otherwise) {
    const int* const value = Find<int>(key);
    return value ? *value : otherwise;
}
float GetFloat(std::string_view key, float otherwise) {
    const float* const value = Find<float>(key);
    return value ? *value : otherwise;
}
std::string GetString(std::string_view key, std::string_view otherwise) {
    const std::string* const value = Find<std::string>(key);
    return value ? *value : std::string(otherwise);
}

void SetInt(std::string_view key, int value) { Put(key, value); }
void SetFloat(std::string_view key, float value) {
    // JSON knows no other numbers.
    constexpr float largest = std::numeric_limits<float>::max();
    // NaN becomes 0 and an infinity the largest finite float. The library would write either as
    // null, which ReadInto drops. NaN also equals nothing, so Put would see a change each time.
    Put(key, std::isnan(value) ? 0.f : std::clamp(value, -largest, largest));
}
void SetString(std::string_view key, std::string_view value) { Put(key, std::string(value)); }

std::vector<std::string> KeysBeginningWith(std::string_view start) {
    std::vector<std::string> keys;
    const auto& values = All().values;
    // Keys with the same start are neighbours in the sorted map, so the walk can stop at the first
    // that differs. An empty start gives every key.
    for (auto at = values.lower_bound(start); at != values.end() && at->first.starts_with(start); ++at)
        keys.push_back(at->first);
    return keys;
}

void Delete(std::string_view key) {
    Store& store = All();
    const auto found = store.values.find(key);
    if (found == store.values.end()) return;
    store.values.erase(found);
    store.changed = true;
}
void DeleteAll() {
    All().changed |= !All().values.empty();
    All().values.clear();
}

void Save() { All().wanted = true; }

void Open(const std::string& path) {
    Store& store = All();
    store = {};
    store.path = path;
    const auto text = Files::Read(path);
    // has_value tells a file that was read but holds no JSON object from one that couldn't be read
    // at all.
    if (!text || !ReadInto(store, *text)) FallBack(store, text.has_value());
}

void Flush() {
    Store& store = All();
    // What a frame saves elsewhere belongs together with what it changed here.
    const bool isDue = std::exchange(store.wanted, false) || PendingWrites::AnyInThisFrame();
    if (!isDue || store.path.empty()) return;
    // After a failure the next request tries again.
    if (!Files::TakeFailure(store.path) && !store.changed) return;
    const std::string text = AsText(store);
    Files::WriteLater(store.path, text);
    Files::WriteLater(CopyOf(store.path), text);
    // Cleared when the save is queued, not when it is on the disk; a failed save comes back
    // through TakeFailure.
    store.changed = false;
}

}  // namespace Preferences
