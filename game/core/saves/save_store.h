#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/task.h"
#include "game/core/saves/save_record.h"
#include "game/core/seams/game_events.h"

// What the account knows of one level.
struct HistoryInfo {
    std::string name;
    int star = 0;
    std::string FindedItems;  // a,b
    int progress = 0;
};

// The same as a record of its own: it is what goes to the service.
class tbl_history : public tbl_db {
public:
    static constexpr const char* type = "history";
    static std::string hisID(const std::string& name) { return "history_" + name; }

    Saved<std::string> name{this, "name"};
    Saved<int> star{this, "star"};
    Saved<std::string> FindedItems{this, "FindedItems"};
    Saved<int> progress{this, "progress"};

    void Take(const HistoryInfo& info);
    HistoryInfo Info() const { return {name, star, FindedItems, progress}; }
};

// The index of all levels ever played, in one file.
struct tbl_hlist {
    static constexpr const char* type = "hlist";

    std::map<std::string, HistoryInfo> hlist;
    bool needsave = false;

    const HistoryInfo* Find(const std::string& name) const;
    void Add(const HistoryInfo& info);  // only a level that is new to it
    void Set(const HistoryInfo& info);  // only a level that it has
    void Put(const HistoryInfo& info);  // either
};

// What the web database answered.
struct webRet {
    int64_t cid = 0;
    std::string state;  // "ok", or what went wrong
    std::string msg;    // to "save": the keys that the service failed to store, a|b|
    Json data;
};

// The save store: the account record, the level index and a record for each level, in the save folder and,
// for logged-in players, on its way to the account.
class DB {
public:
    static DB* const inst;

    tbl_hlist hislist;
    std::map<std::string, std::shared_ptr<tbl_history>> historyTmp;  // level records at hand

    // Reads what the last run left. An unreadable file counts as none, but an index is rebuilt.
    void initDB();

    // ---- a level's result
    static void UpdateHistoryStarsInfo(const std::string& name, int star);
    static void UpdateHistoryFindedItemsInfo(const std::string& name, const std::string& findedItems,
                                             int progress);
    // Hands a level's stars to the store of its mode.
    static void UpdateStarStateByName(const std::string& name, int star);

    // ---- the index
    bool checkMbIsLock(const std::string& name) const { return hislist.Find(name); }  // was it ever played?
    HistoryInfo getMbprogress(const std::string& name) const;  // all zero for a level that never was
    void removeMb(const std::string& name);

    // ---- writing. What can't be written stays changed, for the next time.
    void saveUser(bool need2web);
    void saveHlist();
    void saveHistory(bool isQuit);
    void saveOneHistory(const std::shared_ptr<tbl_history>& record, bool need2web);
    std::shared_ptr<tbl_history> getOneHistory(const std::string& name, bool save2Web = false);
    void MarkAllChanged();  // levels at hand, so that the next save uploads them again

    // ---- the account. `Send` is the web-database client; without one nothing is sent and all stays queued.
    using Client = std::function<Task<webRet>(std::string type, std::string payload, std::string keys)>;
    Client Send;
    void saveWebDB(const std::string& key, std::shared_ptr<tbl_db> record);  // replaces an older one
    void removeSaveList(const std::string& key);
    bool IsQueued(const std::string& key) const;
    void ForgetUploads();   // another player's progress is on the device now
    void dealNotSaveHis();  // uploads that an earlier run left
    Task<> saveToWeb();
    Task<> saveOneHis(std::string name);
    // For a level that the account has too: its record is read first, so that its stars never fall.
    Task<> MergeOneHis(std::string name);
    // For a level that a login left alone, its progress being the account's. The account may have more stars
    // all the same: its record is read when the level is next played, and no upload goes before that.
    void DoubtStars(const std::string& name);
    void ForgetDoubts() { doubted.clear(); }
    Task<> readOneHis(std::string name);
    Task<> readUData();

    // Once: players who came before the index get it from the stars and finds of each mode.
    void OnceUpdateHistory();

private:
    void initUser();
    void initUserData();
    void initList();
    void RebuildList();
    void RestoreLostStars();
    static void RaiseBest(const std::string& name, int star);  // it never falls
    void Note(const HistoryInfo& info);

    void SaveOK(const webRet& reply, const std::string& keys);
    void SaveOneHisOK(const webRet& reply, const std::string& name);
    void ReadOneHisOK(const webRet& reply, const std::string& name);
    void ReadOneUserOK(const webRet& reply);
    void Requeue(const std::string& keys);
    Task<> SettleDoubt(std::string name);
    void TakeHigherStars(const webRet& reply, const std::string& name);
    void StepDone();
    void StepFailed(GameEvents::Sync step, const std::string& name);

    std::vector<std::pair<std::string, std::shared_ptr<tbl_db>>> savelist;  // the queue, in order
    std::map<std::string, bool> doubted;  // level to whether the account has been asked
    int failedCount = 0;                  // steps of the running login that failed in a row
};
