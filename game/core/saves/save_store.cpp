/*
 * Keeps level results in three places: the index hislist, the level records in historyTmp, and the
 * star stores of the modes. A new result passes through Note, which writes the index at once and
 * leaves the level's record marked; saveHistory later writes the marked records and queues them
 * for the account. initDB has to run first, and within it initList goes before RestoreLostStars,
 * which reads the index. A record is written when needsave is set or HasFailed tells of an earlier
 * failure.
 */
#include "game/core/saves/save_store.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/count_keys.h"
#include "game/core/saves/device_stars.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/tools/joined.h"

static DB store;
DB* const DB::inst = &store;

// ---- records

void tbl_history::Take(const HistoryInfo& info) {
    name = info.name;
    star = info.star;
    FindedItems = info.FindedItems;
    progress = info.progress;
}

const HistoryInfo* tbl_hlist::Find(const std::string& name) const {
    const auto found = hlist.find(name);
    return found == hlist.end() ? nullptr : &found->second;
}

// emplace leaves a level that is already there alone and reports whether it inserted; |= keeps a
// change that is still waiting to be written.
void tbl_hlist::Add(const HistoryInfo& info) { needsave |= hlist.emplace(info.name, info).second; }

void tbl_hlist::Set(const HistoryInfo& info) {
    if (!Find(info.name)) return;
    hlist[info.name] = info;
    needsave = true;
}

void tbl_hlist::Put(const HistoryInfo& info) { Find(info.name) ? Set(info) : Add(info); }

// ---- the start of the app

void DB::initDB() {
    // Old records, queued uploads and doubts go first, so that a second call doesn't mix them with
    // what the files hold.
    historyTmp.clear();
    savelist.clear();
    doubted.clear();
    failedCount = 0;
    tbl_db::CreateDBForder();
    initUser();
    initUserData();
    initList();
    RestoreLostStars();
}

// Only who the player is comes from the file; what they have, the features know, and a login gathers it.
void DB::initUser() {
    Log::Write("initUser:");
    const std::string text = tbl_db::read(UserInfo::type);
    UserInfo stored;
    if (!text.empty() && !stored.Parse(text)) Log::Error("initUser Error:the account record is unreadable");
    auto record = std::make_shared<UserInfo>();
    record->uid = stored.uid.Get();
    // An unreadable file leaves stored at its defaults, so its empty uid leads to a new id just as
    // a missing file does.
    if (record->uid.Get().empty()) {
        record->uid = UserInfo::ver1();
        record->cid = 0;  // marks it, so that the new id is kept
        Log::Write("initUser");
    }
    UserInfoMgr::Instance->UpdateUserInfo(record, true);
}

void DB::initUserData() {
    auto record = std::make_shared<UserLocalDataInfo>();
    const std::string text = tbl_db::read(UserLocalDataInfo::type);
    if (!text.empty() && !record->Parse(text)) Log::Error("initUser Error");
    UserInfoMgr::Instance->UpdateUserLocalInfo(record);
}

void DB::initList() {
    hislist = {};
    const std::string text = tbl_db::read(tbl_hlist::type);
    const Json levels = ParseJson(text);
    if (!text.empty() && !levels.is_object()) Log::Error("initList Error:the level index is unreadable");
    if (!levels.is_object()) {
        Log::Write("initList");
        // Moved away before RebuildList writes a new index under the same name. An index that is
        // an empty object is valid and isn't rebuilt.
        tbl_db::SetAside(tbl_hlist::type);
        return RebuildList();
    }
    // The key is the level's name. The entries go straight into the map, past Add, so the index
    // just read isn't marked for writing.
    for (const auto& [name, level] : levels.items())
        hislist.hlist[name] = {name, IntIn(level, "star"), TextIn(level, "FindedItems"),
                               IntIn(level, "progress")};
}

// The preferences know the stars. What was found is as each level's own file last had it; players from before
// these files have only the mode's note.
void DB::RebuildList() {
    for (const auto& [name, stars] : DeviceStars::All()) {
        tbl_history last;
        if (last.Parse(tbl_db::read(tbl_history::hisID(name)))) {
            hislist.Add({name, stars, last.FindedItems, last.progress});
            continue;
        }
        std::vector<std::string> found = Game1DataManager::getProgress(name);
        if (found.empty()) found = Game3DataManager::getTemplateProgressData(name);
        // Progress is the number of finds, or the stars where there are none: finds a and b with 1
        // star give "a,b" and 2, no finds with 3 stars give "" and 3.
        hislist.Add(
            {name, stars, Joined::Join(found, ','), found.empty() ? stars : static_cast<int>(found.size())});
    }
    saveHlist();
}

// Preferences without a total are new. If the index isn't, they were lost, and its stars are paid once more.
void DB::RestoreLostStars() {
    if (Preferences::Has(CountKey::stars)) return;
    int total = 0;
    for (const auto& [name, level] : hislist.hlist) {
        RaiseBest(name, level.star);
        total += level.star;
    }
    if (total == 0) return;
    // Levels with 2 and 3 stars make a total of 5. Storing it also ends the matter: the next start
    // finds the key and returns above.
    Preferences::SetInt(CountKey::stars, total);
    Preferences::Save();
}

// ---- a level's result

void DB::UpdateHistoryStarsInfo(const std::string& name, int star) {
    // Only the stars change, even downwards; finds and progress stay as the index has them.
    HistoryInfo info = inst->getMbprogress(name);
    info.star = star;
    inst->Note(info);
}

void DB::UpdateHistoryFindedItemsInfo(const std::string& name, const std::string& findedItems, int progress) {
    const HistoryInfo* const known = inst->hislist.Find(name);
    // A level that the index lacks takes the device's stars, or its first find would put it down
    // with 0.
    inst->Note({name, known ? known->star : DeviceStars::Of(name), findedItems, progress});
}

void DB::Note(const HistoryInfo& info) {
    hislist.Put(info);
    saveHlist();
    auto& record = historyTmp[info.name];
    if (!record) record = std::make_shared<tbl_history>();
    record->Take(info);
    // Comes after the index has the result, since the account's stars are compared with the index.
    SettleDoubt(info.name);
}

void DB::UpdateStarStateByName(const std::string& name, int star) {
    static constexpr std::string_view clue =
        PrefsKey::Game9StarNum;  // what follows may hold any other mode's sign
    const auto has = [&](const char* mode) { return name.find(mode) != name.npos; };
    // The store gets the name without the prefix here, but whole under "g9". Otherwise the first
    // sign found anywhere decides: a name with both "g1" and "g3" goes to Game1DataManager, and
    // one with no sign changes nothing.
    if (name.starts_with(clue))
        Game9DataManager::SaveGame9CompleteState(name.substr(clue.size()), star, false);
    else if (has("g1"))
        Game1DataManager::SetTemplateMaxStarNum(name, star, false);
    else if (has("g2"))
        Game2DataManager::SetTemplateMaxStarNum(name, star);
    else if (has("g3"))
        Game3DataManager::SetTemplateMaxStarNum(name, star, false);
    else if (has("g4"))
        Game4DataManager::SetTemplateMaxStarNum(name, star, false);
    else if (has("g9"))
        Game9DataManager::SaveGame9CompleteState(name, star, false);
}

void DB::RaiseBest(const std::string& name, int star) {
    if (star >= DeviceStars::Of(name)) UpdateStarStateByName(name, star);
}

// ---- the index

HistoryInfo DB::getMbprogress(const std::string& name) const {
    const HistoryInfo* known = hislist.Find(name);
    return known ? *known : HistoryInfo{name};
}

void DB::removeMb(const std::string& name) {
    hislist.hlist.erase(name);
    hislist.needsave = true;
}

// ---- writing

void DB::saveUser(bool need2web) {
    const auto& record = UserInfoMgr::Instance->userInfo;
    // HasFailed answers once, so it is asked first, even when needsave is already set.
    if (!tbl_db::HasFailed(UserInfo::type) && !record->needsave) return;
    // save only tells whether the name can be a file's. The writing happens off the frame, so
    // needsave falls before it is known to have worked, and a failure shows through HasFailed at a
    // later call.
    record->needsave = !tbl_db::save(record->ToString(), UserInfo::type);
    if (need2web) saveWebDB("user_" + std::to_string(record->cid), record);
}

void DB::saveHlist() {
    if (!tbl_db::HasFailed(tbl_hlist::type) && !hislist.needsave) return;
    Json levels = Json::object();
    for (const auto& [name, level] : hislist.hlist)
        levels[name] = {{"name", name},
                        {"star", level.star},
                        {"FindedItems", level.FindedItems},
                        {"progress", level.progress}};
    hislist.needsave = !tbl_db::save(JsonText(levels), tbl_hlist::type);
}

void DB::saveOneHistory(const std::shared_ptr<tbl_history>& record, bool need2web) {
    if (!record) return;
    // Comes before the check of needsave, so the mode's store also gets the stars of a record that
    // needs no writing.
    RaiseBest(record->name, record->star);
    const std::string id = tbl_history::hisID(record->name);
    if (!record->needsave) return;
    record->needsave = !tbl_db::save(record->ToString(), id);
    if (need2web) saveWebDB(id, record);
}

void DB::saveHistory(bool isQuit) {
    // A copy, to which the queued levels and those written now are added without doubles. It is
    // used only on quitting.
    std::vector<std::string> pending = UserInfoMgr::Instance->userLocalDataInfo->saveHisIDList;
    const auto add = [&](const std::string& name) {
        if (std::find(pending.begin(), pending.end(), name) == pending.end()) pending.push_back(name);
    };
    for (const auto& [key, record] : savelist)
        if (key.starts_with("history_")) add(key.substr(8));
    for (const auto& [name, record] : historyTmp)
        if (tbl_db::HasFailed(tbl_history::hisID(name)) || record->needsave) {
            // After a failed write needsave may already be false, and saveOneHistory would return
            // without writing.
            record->needsave = true;
            saveOneHistory(record, !isQuit);
            add(name);
        }
    // The app may not come back: what is still to be uploaded goes with the next start.
    if (isQuit && !pending.empty()) UserInfoMgr::Instance->userLocalDataInfo->saveHisIDList = pending;
}

std::shared_ptr<tbl_history> DB::getOneHistory(const std::string& name, bool save2Web) {
    auto& record = historyTmp[name];
    if (record) return record;
    record = std::make_shared<tbl_history>();
    const std::string text = tbl_db::read(tbl_history::hisID(name));
    // Without a file and without an index entry the record still gets its name, from
    // getMbprogress.
    const bool wasRead = record->Parse(text);
    if (!wasRead && !text.empty()) Log::Error("initUser Error:" + name + " is unreadable");
    // The index is written with every result, the level's file only now and then: after a crash it is behind.
    if (!wasRead || hislist.Find(name)) record->Take(getMbprogress(name));
    if (!wasRead && save2Web) saveWebDB(tbl_history::hisID(name), record);
    return record;
}

void DB::MarkAllChanged() {
    for (const auto& [name, record] : historyTmp) record->needsave = true;
}

// ---- players from before the index

void DB::OnceUpdateHistory() {
    const auto add = [&](const std::string& name, int star, const std::vector<std::string>& found,
                         int progress) {
        if (star == 0 && found.empty()) return;
        const HistoryInfo info{name, star, Joined::Join(found, ','), progress};
        // Add keeps an entry that the index already has, and a record at hand is kept as well, so
        // the modes' notes don't overwrite either.
        hislist.Add(info);
        auto& record = historyTmp[name];
        if (record) return;
        record = std::make_shared<tbl_history>();
        record->Take(info);
    };
    for (const LevelList* levels : {&LevelLists::game1FreeList, &LevelLists::game1CurrentRewardList})
        for (const LevelPtr& level : *levels) {
            const auto found = Game1DataManager::getProgress(level->name);
            add(level->name, Game1DataManager::GetTemplateMaxStarNum(level->name), found,
                static_cast<int>(found.size()));
        }
    for (const LevelPtr& level : LevelLists::game2FreeList) {
        const int star = Game2DataManager::GetTemplateMaxStarNum(level->name);
        add(level->name, star, {}, star);
    }
    for (const LevelPtr& level : LevelLists::game3FreeList) {
        const auto found = Game3DataManager::getTemplateProgressData(level->name);
        add(level->name, Game3DataManager::GetTemplateMaxStarNum(level->name), found,
            static_cast<int>(found.size()));
    }
    for (const LevelPtr& level : Game4DataManager::chapterLevels) {
        const int star = Game4DataManager::GetTemplateMaxStarNum(level->name);
        add(level->name, star, {}, star);
    }
}
