// The save store's side of the account: the queue, and one level at a time during a login.
#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/count_keys.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/saves/save_store.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/seams/game_events.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"

static constexpr int patience = 4;  // failed steps in a row; the next one ends the login

// ---- the queue

void DB::saveWebDB(const std::string& key, std::shared_ptr<tbl_db> record) {
    // A key stands in the queue once, and a newer record takes the older one's place. The queue
    // holds the record itself, so what changes before saveToWeb still goes along.
    for (auto& [queued, old] : savelist)
        if (queued == key) {
            old = std::move(record);
            return;
        }
    savelist.emplace_back(key, std::move(record));
}

void DB::removeSaveList(const std::string& key) {
    std::erase_if(savelist, [&](const auto& entry) { return entry.first == key; });
}

bool DB::IsQueued(const std::string& key) const {
    return std::any_of(savelist.begin(), savelist.end(),
                       [&](const auto& entry) { return entry.first == key; });
}

void DB::ForgetUploads() {
    savelist.clear();
    // Both must go: dealNotSaveHis would otherwise queue the former player's levels again.
    UserInfoMgr::Instance->userLocalDataInfo->saveHisIDList = {};
}

void DB::dealNotSaveHis() {
    auto& pending = UserInfoMgr::Instance->userLocalDataInfo->saveHisIDList;
    for (const std::string& name : pending.Get()) saveWebDB(tbl_history::hisID(name), getOneHistory(name));
    // Emptied once they are queued; on quitting, saveHistory gathers them from the queue again.
    pending = {};
}

Task<> DB::saveToWeb() {
    if (!Send || savelist.empty()) co_return;
    Json body = Json::object();
    std::string keys;
    // Changes made from now on queue again and go with the next save.
    for (const auto& [key, record] : std::exchange(savelist, {})) {
        if (key.starts_with("history_") && doubted.contains(key.substr(8))) {
            saveWebDB(key, record);
            SettleDoubt(key.substr(8));
            continue;
        }
        body[key] = record->ToJson();
        keys += key + '|';
    }
    if (keys.empty()) co_return;
    const int coins = GameDataManager::getAddTempAddedCoin();
    // Read before the wait, for another player may be logged in when the answer comes.
    const std::string player = Preferences::GetString(PrefsKey::LocalCidKey);
    GameDataManager::setAddTempAddedCoin();

    const webRet reply = co_await Send("save", JsonText(body), keys);
    // Else the next login would bring back what was spent. What was won isn't counted again: the save may
    // have arrived though its answer hasn't, and the larger balance keeps it anyway.
    const bool isStillHere = Preferences::GetString(PrefsKey::LocalCidKey) == player;
    // The coupons noted are those that were sent, not the present ones, and only if msg doesn't
    // name the account record as failed.
    const std::string user = "user_" + player;
    // After a failure, -30 coins are handed back as -30, while 50 become 0.
    if (isStillHere && reply.state != "ok")
        GameDataManager::tempAddedCoin(std::min(coins, 0));
    else if (isStillHere && body.contains(user) && reply.msg.find(user) == reply.msg.npos)
        Preferences::SetInt(CountKey::couponsInAccount, IntIn(body[user], "coupon"));
    SaveOK(reply, keys);
}

void DB::SaveOK(const webRet& reply, const std::string& keys) {
    UserInfo& record = *UserInfoMgr::Instance->userInfo;
    // Comes before Requeue, which builds the account's key from this number.
    if (reply.cid > 0 && record.cid.Get() == 0) record.cid = reply.cid;
    // An ok reply names the failed keys in msg; otherwise all that was sent counts as failed.
    Requeue(reply.state == "ok" ? reply.msg : keys);
    const bool allWritten = std::none_of(historyTmp.begin(), historyTmp.end(),
                                         [](const auto& entry) { return entry.second->needsave; });
    // The records are let go all together, and one that isn't written yet keeps them all. Later
    // getOneHistory reads them from their files.
    if (reply.state == "ok" && allWritten) historyTmp.clear();
}

void DB::Requeue(const std::string& keys) {
    if (keys.find('|') == keys.npos) return;
    std::vector<std::string> told = Joined::Entries(keys, '|');
    for (std::string& key : told)
        if (key.starts_with("user_")) key = "user_***";  // the number is half of the player's identity
    Log::Write("异步数据出错, 重新加入队列:" + Joined::Join(told, '|'));
    // Split anew, as the account keys in told are masked for the log.
    for (const std::string& key : Joined::Entries(keys, '|')) {
        if (IsQueued(key)) continue;  // it has changed since
        if (key.starts_with("user_")) {
            // The number may have come since: what was sent as "user_0" is queued again as
            // "user_7" once cid is 7.
            const auto& record = UserInfoMgr::Instance->userInfo;
            const std::string present = "user_" + std::to_string(record->cid);
            if (!IsQueued(present)) saveWebDB(present, record);
        } else if (key.starts_with("history_")) {
            const std::string name = key.substr(8);
            if (hislist.Find(name)) saveWebDB(key, getOneHistory(name));
        }
    }
}

// ---- the steps of a login

void DB::StepDone() {
    failedCount = 0;
    GameEvents::SyncNext.Raise();
}

void DB::StepFailed(GameEvents::Sync step, const std::string& name) {
    GameEvents::SyncFailed.Raise(step, name);
    // Counts 0 to 3 go on to the next step; the fifth failure in a row finds 4 and gives up.
    if (failedCount++ < patience) {
        GameEvents::SyncNext.Raise();
        return;
    }
    failedCount = 0;
    GameEvents::SyncGivenUp.Raise();
}

// name is taken by value, here and in the other steps, because it is needed after the wait, when
// the caller's string may be gone.
Task<> DB::saveOneHis(std::string name) {
    if (!Send) co_return;
    const Json body = {{tbl_history::hisID(name), getOneHistory(name)->ToJson()}};
    const webRet reply = co_await Send("saveone", JsonText(body), name);
    SaveOneHisOK(reply, name);
}

void DB::SaveOneHisOK(const webRet& reply, const std::string& name) {
    if (reply.state == "ok")
        StepDone();
    else
        StepFailed(GameEvents::Sync::Upload, name);
}

// The service may send a list inside quotes: "history":"["a","b"]".
static std::string WithoutQuotedLists(std::string text) {
    static constexpr std::string_view begin = "\"history\":\"[", end = "]\"";
    for (size_t at = 0; (at = text.find(begin, at)) != text.npos;) {
        // In "history":"["a","b"]" begin has 12 characters, so quote is 10, the mark before the
        // bracket, and last is 19. Erasing 20 before 10 keeps both places right and leaves
        // "history":["a","b"].
        const size_t quote = at + begin.size() - 2, last = text.find(end, quote);
        if (last == text.npos) break;
        text.erase(last + 1, 1).erase(quote, 1);
        at = quote;
    }
    return text;
}

static std::string HistoryText(const webRet& reply) {
    return WithoutQuotedLists(CFunc::DecodeBase64(TextOf(reply.data)));
}

void DB::TakeHigherStars(const webRet& reply, const std::string& name) {
    tbl_history theirs;
    if (!theirs.Parse(HistoryText(reply)) || theirs.star <= getMbprogress(name).star) return;
    // Only the stars are taken: with 2 here, 3 from the account raises the index, the level's
    // record and the mode's store, while 1 has changed nothing.
    UpdateHistoryStarsInfo(name, theirs.star);
    RaiseBest(name, theirs.star);
}

Task<> DB::MergeOneHis(std::string name) {
    if (!Send) co_return;
    const webRet reply = co_await Send("readone", name, name);
    if (reply.state != "ok") co_return StepFailed(GameEvents::Sync::Upload, name);
    TakeHigherStars(reply, name);
    // Has to follow TakeHigherStars, so that the upload carries the higher count.
    co_await saveOneHis(name);
}

void DB::DoubtStars(const std::string& name) {
    constexpr int allStars = 3;
    if (getMbprogress(name).star < allStars) doubted[name] = false;
}

Task<> DB::SettleDoubt(std::string name) {
    // contains comes first because doubted[name] would add an entry, and with it a new doubt.
    const auto isAsked = [&] { return doubted.contains(name) && doubted[name]; };
    if (!Send || !doubted.contains(name) || isAsked()) co_return;
    // Set before the wait, so that another result meanwhile doesn't ask again.
    doubted[name] = true;
    const webRet reply = co_await Send("readone", name, name);
    if (!isAsked()) co_return;  // the player has left that account
    if (reply.state != "ok" && reply.state != "nodata") {
        doubted[name] = false;  // the next save asks again
        co_return;
    }
    // Erased first: TakeHigherStars comes back here through Note, and saveToWeb would hold the
    // level back again.
    doubted.erase(name);
    TakeHigherStars(reply, name);
    if (!IsQueued(tbl_history::hisID(name))) co_return;
    saveWebDB(tbl_history::hisID(name), getOneHistory(name));
    co_await saveToWeb();  // it has missed a save already
}

Task<> DB::readOneHis(std::string name) {
    if (!Send) co_return;
    const webRet reply = co_await Send("readone", name, name);
    ReadOneHisOK(reply, name);
}

void DB::ReadOneHisOK(const webRet& reply, const std::string& name) {
    if (reply.state != "ok") return StepFailed(GameEvents::Sync::Download, name);
    const std::string text = HistoryText(reply);
    Log::Write("history:" + text);
    auto record = std::make_shared<tbl_history>();
    if (!record->Parse(text)) return StepFailed(GameEvents::Sync::Download, name);

    HistoryInfo info = record->Info();
    if (!info.name.empty() && tbl_db::CanBeFile(tbl_history::hisID(info.name))) {
        // A level new to the phone with 2 stars and no finds gets progress 2.
        if (!hislist.Find(info.name) && info.FindedItems.empty()) info.progress = info.star;
        hislist.Put(info);
        historyTmp[info.name] = record;
        // It came from the account, so it is written to its file but not queued.
        saveOneHistory(record, false);
    }
    StepDone();
}

Task<> DB::readUData() {
    if (!Send) co_return;
    removeSaveList("user_0");
    const webRet reply = co_await Send("readudata", CFunc::GetRecordID(), "");
    ReadOneUserOK(reply);
}

void DB::ReadOneUserOK(const webRet& reply) {
    auto record = std::make_shared<UserInfo>();
    if (!record->Parse(CFunc::DecodeBase64(TextOf(reply.data)))) {
        Log::Error("data:the account record is unreadable");
    } else if (record->cid >= 1) {
        // Put in place first, since saveUser writes the record that UserInfoMgr holds; false keeps
        // it from being queued for upload.
        UserInfoMgr::Instance->UpdateUserInfo(record, true);
        saveUser(false);
    }
}
