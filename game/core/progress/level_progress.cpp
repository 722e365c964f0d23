/*
 * Keeps best stars and unfinished progress for each mode, built on a few shared helpers. Stars are
 * read from the account's index or from the preferences depending on the login, while writing them
 * always reaches the device and the index only on request. Found items go to the index and to a
 * note file, and story levels keep theirs in a preference. The modes differ mainly in their key
 * prefixes, in the format of their notes and in whether they ask the index at all. DB::inst is
 * used even while logged out, so it must exist before progress is read or saved.
 */
#include "game/core/progress/level_progress.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "game/core/board/login_state.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/saves/save_store.h"
#include "game/core/tools/joined.h"

// Saves at once, so a result is not left waiting for some later write.
static void Store(const std::string& key, int value) {
    Preferences::SetInt(key, value);
    Preferences::Save();
}

// Takes two names because the preference key has a prefix that the index name may lack. While
// logged in, a level that isn't in the index has 0 stars, whatever the device holds.
static int Stars(const std::string& key, const std::string& indexName) {
    if (!LoginState::isLogin) return Preferences::GetInt(key);
    const HistoryInfo* info = DB::inst->hislist.Find(indexName);
    return info ? info->star : 0;
}

// With isNeedSave false only the device's number changes, and Stars doesn't read that one while
// the player is logged in.
static void SetStars(const std::string& key, const std::string& indexName, int starNum, bool isNeedSave) {
    if (isNeedSave) DB::UpdateHistoryStarsInfo(indexName, starNum);
    Store(key, starNum);
}

// What was found, as the account's index has it.
static std::vector<std::string> FoundByIndex(const std::string& name) {
    // A level missing from the index and one with nothing found both give an empty list, so
    // callers can't tell them apart.
    const HistoryInfo* info = DB::inst->hislist.Find(name);
    return info ? Joined::Entries(info->FindedItems, ',') : std::vector<std::string>();
}

// Joins with the comma that FoundByIndex splits at, so an item's name must not contain one.
static void NoteFound(const std::string& name, const std::vector<std::string>& found) {
    DB::UpdateHistoryFindedItemsInfo(name, Joined::Join(found, ','), static_cast<int>(found.size()));
}

// A level that was never played stays out of the index.
static void ForgetFound(const std::string& name) {
    // An existing entry is given an empty list and a count of 0 rather than being removed.
    if (DB::inst->hislist.Find(name)) NoteFound(name, {});
}

// The device's own note of an unfinished level; level names may come from a server.
static std::string NotePath(const char* folder, const std::string& name) {
    // An empty path marks a name that can't be a file name. Both save functions test for it before
    // they write, and such a level is then noted in the index alone.
    return Files::IsPlainName(name) ? Files::Persistent() + folder + name + ".prog" : "";
}
static std::string FindItemsNote(const std::string& name) { return NotePath("/Game1/", name); }
static std::string DifferencesNote(const std::string& name) {
    return NotePath("/Game3/TemplateProgress/", name);
}

namespace Game1DataManager {

// Game6DataManager builds its keys with this too, so on the device a level has one star count for
// both modes.
static std::string Key(const std::string& name) { return Game1PrefsKey::templateMaxStarNumKey + name; }

int GetTemplateMaxStarNum(const std::string& name) { return Stars(Key(name), name); }
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave) {
    SetStars(Key(name), name, starNum, isNeedSave);
}

std::vector<std::string> getProgress(const std::string& name) {
    if (LoginState::isLogin) return FoundByIndex(name);
    // A missing file is parsed as empty text, and the index's items then stand in for the note.
    const Json note = ParseJson(Files::Read(FindItemsNote(name)).value_or(""));
    std::vector<std::string> found = JsonTo(note, FoundByIndex(name));
    // Empty entries would otherwise count as found items.
    std::erase(found, "");
    return found;
}

void SaveProgress(const std::string& name, const std::vector<std::string>& found) {
    // The index is told also while logged out, which is what lets getProgress fall back on it.
    NoteFound(name, found);
    if (const std::string path = FindItemsNote(name); !path.empty()) Files::WriteLater(path, JsonText(found));
}

void ClearProgress(const std::string& name) {
    // Both places have to be cleared: with only the note deleted, getProgress would bring the old
    // items back from the index.
    ForgetFound(name);
    Files::DeleteLater(FindItemsNote(name));
}

void DeleteAllGame1Data() {
    // Removes the folder that holds the find-items notes; stars, best times and the index aren't
    // touched.
    Files::DeleteLater(Files::Persistent() + "/Game1");
    Log::Write("==========找一找：删除所有存储文件");
}

// ---- best times

int GetRewardMinTime(const std::string& name) {
    // noTime stands for no record and is higher than a usual time, so a plain "less than" check
    // accepts the first result.
    return Preferences::GetInt(Game1PrefsKey::rewardMinTimeKey + name, noTime);
}
// Stores whatever it is given; comparing with the old record is up to the caller.
void SetRewardMinTime(const std::string& name, int minTime) {
    Store(Game1PrefsKey::rewardMinTimeKey + name, minTime);
}

std::string IsShowRewardMinTime(const std::string& name) {
    const int seconds = GetRewardMinTime(name);
    // Both parts are padded to two digits: 130 seconds show as "02:10".
    return seconds == noTime ? "" : Format("{:02}:{:02}", seconds / 60 % 60, seconds % 60);
}

// ---- collections

static std::string TotalKey(int collection) {
    return Game1PrefsKey::collectionTotalStarNumKey + std::to_string(collection);
}
static std::string EarnedKey(int collection) {
    return Game1PrefsKey::collectionHasbeenGetTotalStarNumKey + std::to_string(collection);
}

int GetCollectionTotalStarNum(int sourceFlag) { return Preferences::GetInt(TotalKey(sourceFlag)); }

void UpdateCollectionTotalStarNum(int sourceFlag, int totalStarNum) {
    // An equal or smaller total is skipped without writing the file.
    if (totalStarNum > GetCollectionTotalStarNum(sourceFlag)) Store(TotalKey(sourceFlag), totalStarNum);
}

void FirstSaveCollectionTotalStarNum(const LevelList& jsidList) {
    for (const int collection : {1, 2, 3}) {
        const auto levels = std::ranges::count(jsidList, collection, &JigSawItemData::collectionType);
        // Three stars can be earned in each level, so 12 levels in a collection make 36. Levels
        // whose collection isn't 1 to 3 add nothing.
        UpdateCollectionTotalStarNum(collection, 3 * static_cast<int>(levels));
    }
}

int GetCollectionHasbeenGetTotalStarNum(int sourceFlag) { return Preferences::GetInt(EarnedKey(sourceFlag)); }

// Swaps the level's old stars for the new ones: 20 earned so far, an old best of 1 and a result of
// 3 give 22. The caller must pass the best from before this result, and curItemData must still be
// that level.
void UpdateCollectionHasbeenGetTotalStarNum(int currentTemplateStarNum, int historyTemplateMaxStarNum) {
    const std::string key = EarnedKey(ScenePath::Instance->curItemData->collectionType);
    // With no sum stored yet there is nothing to take the old best from, and subtracting it could
    // start the sum below 0.
    const int others = Preferences::Has(key) ? Preferences::GetInt(key) - historyTemplateMaxStarNum : 0;
    Store(key, others + currentTemplateStarNum);
}

}  // namespace Game1DataManager

namespace Game2DataManager {

static std::string Key(const std::string& name) { return Game2PrefsKey::templateMaxStarNumKey + name; }

int GetTemplateMaxStarNum(const std::string& name) { return Stars(Key(name), name); }
void SetTemplateMaxStarNum(const std::string& name, int starNum) {
    // Touches the device only; SetTemplateStarNum tells the account itself after a new best.
    SetStars(Key(name), name, starNum, false);
}
int GetTemplateStarNum(const std::string& name) { return GetTemplateMaxStarNum(name); }
void SetTemplateStarNum(const std::string& name, int starNum) {
    // The latest result has a key of its own and is written even when it is no best;
    // GetTemplateStarNum doesn't read it.
    Store(Game2PrefsKey::templateStarNumKey + name, starNum);
    // While logged in the best comes from the index, so the comparison is with the account's
    // stars.
    if (GetTemplateMaxStarNum(name) >= starNum) return;
    SetTemplateMaxStarNum(name, starNum);
    DB::UpdateHistoryStarsInfo(name, starNum);
    // Nothing is collected in a jigsaw, so the list stays empty and the stars are passed where
    // other modes pass the number of items.
    DB::UpdateHistoryFindedItemsInfo(name, "", starNum);
}

}  // namespace Game2DataManager

namespace Game3DataManager {

static std::string Key(const std::string& name) { return Game3PrefsKey::templateMaxStarNumKey + name; }

int GetTemplateMaxStarNum(const std::string& name) { return Stars(Key(name), name); }
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave) {
    SetStars(Key(name), name, starNum, isNeedSave);
}
int GetTemplateStarNum(const std::string& name) { return GetTemplateMaxStarNum(name); }
// A new best is the device's also while the player is logged in: logged out, the same stars would pay again.
void SetTemplateStarNum(const std::string& name, int starNum) {
    // Written for each result, best or not, and separate from the key that GetTemplateStarNum
    // reads.
    Store(Game3PrefsKey::templateStarNumKey + name, starNum);
    if (GetTemplateMaxStarNum(name) < starNum) SetTemplateMaxStarNum(name, starNum, true);
}

std::vector<std::string> getTemplateProgressData(const std::string& name) {
    // Only a missing note leads on to the index; a note that exists is taken as it is, even with
    // nothing in it.
    if (!LoginState::isLogin)
        if (const auto text = Files::Read(DifferencesNote(name))) return Joined::Entries(*text, '\n');
    return FoundByIndex(name);
}

void SaveTemplateProgressData(const std::string& name, const std::vector<std::string>& found) {
    NoteFound(name, found);
    std::string lines;
    // One area to a line, the form that getTemplateProgressData splits, so an area's text can't
    // contain a line break.
    for (const std::string& area : found) lines += area + '\n';
    if (const std::string path = DifferencesNote(name); !path.empty()) Files::WriteLater(path, lines);
}

void DeleteTemplateProgressData(const std::string& name) {
    // The index needs clearing as well, because a deleted note sends the next logged-out read
    // there.
    ForgetFound(name);
    Files::DeleteLater(DifferencesNote(name));
}

}  // namespace Game3DataManager

namespace Game4DataManager {

static std::string Key(const std::string& name) { return templateMaxStarNumKey + name; }

// Bypasses Stars and so ignores the login, though SetTemplateMaxStarNum can still tell the
// account.
int GetTemplateMaxStarNum(const std::string& name) { return Preferences::GetInt(Key(name)); }
void SetTemplateMaxStarNum(const std::string& name, int starNum, bool isNeedSave) {
    SetStars(Key(name), name, starNum, isNeedSave);
}
std::string GetGame4Progress(const std::string& name) {
    return Preferences::GetString(templateProgessKey + name);
}

static void StoreProgress(const std::string& name, const std::string& progress) {
    Preferences::SetString(templateProgessKey + name, progress);
    Preferences::Save();
}

// The account learns only that the level was played: its place in the scene is the device's own. What was
// found in twin pictures stands there already, and stays.
void setGame4Progress(const std::string& name, const std::string& progress) {
    // Passes an empty list and the best stars. As the list stays empty, this is repeated at each
    // save of such a level; with items already listed the call is skipped, since it would replace
    // them.
    if (FoundByIndex(name).empty()) DB::UpdateHistoryFindedItemsInfo(name, "", GetTemplateMaxStarNum(name));
    StoreProgress(name, progress);
}
// Stores an empty text instead of removing the key, so the level reads like one that was never
// entered.
void ClearProgress(const std::string& name) { StoreProgress(name, ""); }

int GetGameCurrentLevel() { return Preferences::GetInt("game4CurrenLevel"); }
// These positions are set without Preferences::Save, unlike stars and progress, so they rely on a
// later Save to write them out.
void SetGameCurrentLevel(int index) { Preferences::SetInt("game4CurrenLevel", index); }
int GetGameStage2CurrentLevel() { return Preferences::GetInt("game4Stage2CurrenLevel"); }
void SetGameStage2CurrentLevel(int index) { Preferences::SetInt("game4Stage2CurrenLevel", index); }
int GetCurrentPlayLevel() { return Preferences::GetInt("game4CurrentPlayLevel"); }
void SetCurrentPlayLevel(int index) { Preferences::SetInt("game4CurrentPlayLevel", index); }

static constexpr const char *newIndexKey = "game4NewIndex", *stage2NewIndexKey = "game4Stage2NewIndex";
// Starts at 1 when nothing is stored, and so does the index of the later chapters.
int GetGameNewIndex() { return Preferences::GetInt(newIndexKey, 1); }
void SetGameNewIndex(int index) { Preferences::SetInt(newIndexKey, index); }
int GetGameStage2NewIndex() { return Preferences::GetInt(stage2NewIndexKey, 1); }
void SetGameStage2NewIndex(int index) { Preferences::SetInt(stage2NewIndexKey, index); }

}  // namespace Game4DataManager

namespace Game6DataManager {

int GetTemplateMaxStarNum(const std::string& name) {
    // Reads the preference directly instead of calling the find-items getter, which would ask the
    // index while the player is logged in.
    return Preferences::GetInt(Game1DataManager::Key(name));
}
void SetTemplateMaxStarNum(const std::string& name, int starNum) {
    Game1DataManager::SetTemplateMaxStarNum(name, starNum, false);
}

}  // namespace Game6DataManager

namespace NewYearGameDataManager {

static std::string Key(const std::string& name) { return "WuYiGametStarNum_" + name; }

int GetTemplateMaxStarNum(const std::string& name) { return Preferences::GetInt(Key(name)); }
void SetTemplateMaxStarNum(const std::string& name, int starNum) { Store(Key(name), starNum); }
// Defaults to 1, so the list is open at its first level before anything was played.
int GetCurrentPlayLevel() { return Preferences::GetInt("WuYiGametCurLevel", 1); }
void SetCurrentPlayLevel(int level) { Preferences::SetInt("WuYiGametCurLevel", level); }

static constexpr const char* allStarKey = "NewYearAllStar";
int getNewyearAllStar() { return Preferences::GetInt(allStarKey); }
// A total that is stored as given; nothing here derives it from the stars of the single levels, so
// the caller has to keep the two in step.
void setAllStar(int star) { Preferences::SetInt(allStarKey, star); }

}  // namespace NewYearGameDataManager

namespace Game9DataManager {

static std::string Key(const std::string& name) {
    return PrefsKey::Game9StarNum + name;
}  // also in the index

// The prefixed key serves as the index name as well; looking for the bare name would miss what
// SaveGame9CompleteState notes.
int GetGame9TemplateMaxStarNum(const std::string& name) { return Stars(Key(name), Key(name)); }
void SaveGame9CompleteState(const std::string& name, int starNum, bool isNeedSave) {
    SetStars(Key(name), Key(name), starNum, isNeedSave);
}
// Asks the device even while logged in, and one star is enough. Saving always writes that
// preference, so a level finished here counts with or without isNeedSave.
bool GetGame9IsComplete(const std::string& name) { return Preferences::GetInt(Key(name)) > 0; }

}  // namespace Game9DataManager
