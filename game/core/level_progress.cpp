/*
 * Keeps stars and found items by level name in two stores: the device's preferences and notes, and
 * the account's index in DB. The namespaces mostly add a key prefix and pass the work to the
 * shared helpers, where Stars picks the store by LoginState::isLogin. Writing doesn't look at the
 * login: stars go to the device and, if asked, to the index, while found items are handed to both.
 */
#include "game/core/level_progress.h"

#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "game/core/joined.h"
#include "game/core/login_state.h"
#include "game/core/save_store.h"

static int Stars(const std::string& key, const std::string& indexName) {
    // Logged in, a level missing from the index counts as 0 stars, whatever the device holds.
    if (!LoginState::isLogin) return Preferences::GetInt(key);
    const HistoryInfo* info = DB::inst->hislist.Find(indexName);
    return info ? info->star : 0;
}

static void SetStars(const std::string& key, const std::string& indexName, int starNum, bool isNeedSave) {
    if (isNeedSave) DB::UpdateHistoryStarsInfo(indexName, starNum);
    Preferences::SetInt(key, starNum);
    Preferences::Save();
}

// What was found, as the account's index has it.
static std::vector<std::string> FoundByIndex(const std::string& name) {
    const HistoryInfo* info = DB::inst->hislist.Find(name);
    return info ? Joined::Entries(info->FindedItems, ',') : std::vector<std::string>();
}

static void NoteFound(const std::string& name, const std::vector<std::string>& found) {
    // The entries are joined with commas and split there again, so no entry may hold one.
    DB::UpdateHistoryFindedItemsInfo(name, Joined::Join(found, ','), static_cast<int>(found.size()));
}

// The device's own note of an unfinished level; level names may come from a server.
static std::string NotePath(const char* folder, const std::string& name) {
    // A name that isn't plain gives an empty path, and the save functions then write no note.
    return Files::IsPlainName(name) ? Files::Persistent() + folder + name + ".prog" : "";
}
static std::string FindItemsNote(const std::string& name) { return NotePath("/Game1/", name); }
static std::string DifferencesNote(const std::string& name) {
    return NotePath("/Game3/TemplateProgress/", name);
}

namespace Game1DataManager {

static std::string Key(const std::string& name) { return "Game1HighestStartNum_" + name; }

int GetTemplateMaxStarNum(const std::string& name) { return Stars(Key(name), name); }
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave) {
    SetStars(Key(name), name, starNum, isNeedSave);
}

std::vector<std::string> getProgress(const std::string& name) {
    // A note that is missing, or isn't a JSON array, falls through to the index.
    if (!LoginState::isLogin)
        if (const auto text = Files::Read(FindItemsNote(name)))
            if (const Json found = ParseJson(*text); found.is_array())
                return JsonTo(found, std::vector<std::string>());
    return FoundByIndex(name);
}

void SaveProgress(const std::string& name, const std::vector<std::string>& found) {
    NoteFound(name, found);
    if (const std::string path = FindItemsNote(name); !path.empty()) Files::WriteLater(path, JsonText(found));
}

void ClearProgress(const std::string& name) {
    // The index gets an empty list and a count of 0 as well; with only the note gone, getProgress
    // would bring back the old finds from there.
    NoteFound(name, {});
    Files::Delete(FindItemsNote(name));
}

}  // namespace Game1DataManager

namespace Game2DataManager {

static std::string Key(const std::string& name) { return "Game2TemplateMaxStartNum_" + name; }

int GetTemplateMaxStarNum(const std::string& name) { return Stars(Key(name), name); }
void SetTemplateMaxStarNum(const std::string& name, int starNum) {
    SetStars(Key(name), name, starNum, false);
}

}  // namespace Game2DataManager

namespace Game3DataManager {

static std::string Key(const std::string& name) { return "Game3TemplateMaxStartNum_" + name; }

int GetTemplateMaxStarNum(const std::string& name) { return Stars(Key(name), name); }
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave) {
    SetStars(Key(name), name, starNum, isNeedSave);
}

std::vector<std::string> getTemplateProgressData(const std::string& name) {
    // Unlike the JSON note of Game1, text that can be read is taken as it is, one entry to a line;
    // the index is asked when reading fails.
    if (!LoginState::isLogin)
        if (const auto text = Files::Read(DifferencesNote(name))) return Joined::Entries(*text, '\n');
    return FoundByIndex(name);
}

void SaveTemplateProgressData(const std::string& name, const std::vector<std::string>& found) {
    NoteFound(name, found);
    std::string lines;
    for (const std::string& area : found) lines += area + '\n';
    if (const std::string path = DifferencesNote(name); !path.empty()) Files::WriteLater(path, lines);
}

void ClearTemplateProgressData(const std::string& name) {
    NoteFound(name, {});
    Files::Delete(DifferencesNote(name));
}

}  // namespace Game3DataManager

namespace Game4DataManager {

static std::string Key(const std::string& name) { return "Game4HighestStartNum_" + name; }

// Doesn't go through Stars, so the login makes no difference here, though SetStars can still note
// the stars in the index.
int GetTemplateMaxStarNum(const std::string& name) { return Preferences::GetInt(Key(name)); }
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave) {
    SetStars(Key(name), name, starNum, isNeedSave);
}

}  // namespace Game4DataManager

namespace Game6DataManager {

int GetTemplateMaxStarNum(const std::string& name) {
    // Borrows Game1's key: stars set for a name in either mode are one value on the device.
    return Preferences::GetInt(Game1DataManager::Key(name));
}
void SetTemplateMaxStarNum(const std::string& name, int starNum) {
    Game1DataManager::SetTemplateMaxStarNum(name, starNum, false);
}

}  // namespace Game6DataManager

namespace Game9DataManager {

static std::string Key(const std::string& name) { return "g9_starNum_" + name; }  // also in the index

// The prefixed key also names the index entry, which keeps a clue level apart from another mode's
// level of the same name.
int GetGame9TemplateMaxStarNum(const std::string& name) { return Stars(Key(name), Key(name)); }
void SaveGame9CompleteState(const std::string& name, int starNum, bool isNeedSave) {
    SetStars(Key(name), Key(name), starNum, isNeedSave);
}
// One star is enough, and the device is asked even while the player is logged in.
bool GetGame9IsComplete(const std::string& name) { return Preferences::GetInt(Key(name)) > 0; }

}  // namespace Game9DataManager
