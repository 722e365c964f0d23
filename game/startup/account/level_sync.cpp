/*
 * Compares the device's levels with the account's, puts the names to exchange on two lists and
 * works them off one per step. UpdateHistoryInfo must fill the lists before Begin starts the first
 * step; after that SyncNext asks for the next one and SyncFailed puts a name back. Outside an
 * exchange isWaitForUpdate makes these events do nothing.
 */
#include "game/startup/account/level_sync.h"

#include <algorithm>

#include "game/core/progress/level_progress.h"
#include "game/core/saves/save_store.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/startup/account/account_bundle.h"
#include "game/startup/account/ui_update_info.h"

namespace {

using Names = std::vector<std::string>;

UserLocalDataInfo& Lists() { return *UserInfoMgr::Instance->userLocalDataInfo; }

// The name leaves the list before its transfer has succeeded; NetLoadError puts it back after a
// failure. An empty list gives false and leaves name as it was.
bool TakeFirst(Saved<Names>& list, std::string& name) {
    Names names = list;
    if (names.empty()) return false;
    name = names.front();
    names.erase(names.begin());
    list = names;
    return true;
}

// A story level's place in its scene is the device's own, and no longer fits.
void ForgetStoryProgress(const std::string& name) {
    if (name.find("g4") != name.npos) Game4DataManager::ClearProgress(name);
}

void ForgetLevel(const std::string& name) {
    DB::inst->removeMb(name);
    DB::inst->historyTmp.erase(name);
    tbl_db::ClearFile(tbl_history::hisID(name));
}

int StarsHere() {
    int stars = 0;
    for (const auto& [name, level] : DB::inst->hislist.hlist) stars += level.star;
    return stars;
}

}  // namespace

void LevelSync::OnCreate() {
    GameEvents::SyncNext.Add(this, &LevelSync::StartNetLoad);
    GameEvents::SyncFailed.Add(this, &LevelSync::NetLoadError);
    GameEvents::SyncGivenUp.Add(this, &LevelSync::GiveUp);
}

void LevelSync::UpdateHistoryInfo(const DBData& account, bool isUseLocal) {
    Names uploads, downloads;
    const auto& levels = DB::inst->hislist.hlist;
    onBothSides.clear();
    if (isUseLocal) {
        const Names unsent = Lists().saveHisIDList;
        for (const auto& [name, level] : levels) {
            const auto there = account.history.find(name);
            const bool isThere = there != account.history.end();
            // Equal progress needs no transfer unless the level is on the unsent list. With 40
            // here and 40 there it is skipped; with 40 here and 35 there it goes up, to be merged.
            if (isThere && there->second == level.progress && !std::ranges::count(unsent, name)) {
                DB::inst->DoubtStars(name);
                continue;
            }
            uploads.push_back(name);
            if (isThere) onBothSides.insert(name);
        }
    } else {
        // Also those that the account has too: until they arrive, what is here is the former player's.
        Names old;
        // Names are copied first, since ForgetLevel could change the map while it is being walked.
        for (const auto& [name, level] : levels) old.push_back(name);
        for (const std::string& name : old) ForgetLevel(name);
        DB::inst->saveHlist();
    }
    // levels is a reference and shows the deletions above, so a level forgotten there is fetched
    // from the account.
    for (const auto& [name, progress] : account.history) {
        if (levels.contains(name)) continue;
        ForgetStoryProgress(name);
        downloads.push_back(name);
    }
    Lists().Local2Www = uploads;
    Lists().Www2Local = downloads;
    starsBefore = StarsHere();
}

bool LevelSync::HasBroughtStars() const { return StarsHere() > starsBefore; }

void LevelSync::Begin(bool mayGoUnseen) {
    isWaitForUpdate = true;
    ended = {};
    currentCount = 0;
    const size_t downloads = Lists().Www2Local.Get().size();
    totalCount = static_cast<int>(Lists().Local2Www.Get().size() + downloads);
    if (totalCount > 0 && (downloads > 0 || !mayGoUnseen)) OpenUpdateInfoDialog(totalCount, 0);
    // With both lists empty and an account logged in, this raises onFinished before Begin returns.
    StartNetLoad();
}

void LevelSync::StartNetLoad() {
    if (!isWaitForUpdate) return;
    if (UserInfoMgr::Instance->userInfo->cid.Get() == 0) {  // the player has left the account meanwhile
        isWaitForUpdate = false;
        // Neither onFinished nor onGivenUp is raised here, but whoever awaits Ended goes on.
        return ended.Finish();
    }
    std::string name;
    const bool isUpload = TakeFirst(Lists().Local2Www, name);
    if (!isUpload && !TakeFirst(Lists().Www2Local, name)) {
        End(onFinished);
        return;
    }
    UpdateProgress(++currentCount);
    if (isUpload && onBothSides.contains(name))
        DB::inst->MergeOneHis(name);
    else if (isUpload)
        DB::inst->saveOneHis(name);
    else
        DB::inst->readOneHis(name);
}

void LevelSync::NetLoadError(GameEvents::Sync step, std::string mbid) {
    if (!isWaitForUpdate) return;
    // The failed step no longer counts: a failure at step 2 goes back to 1, and the next step
    // shows 2 again. The name goes to the end, behind the others on its list.
    currentCount--;
    Saved<Names>& list = step == GameEvents::Sync::Upload ? Lists().Local2Www : Lists().Www2Local;
    Names names = list;
    if (std::find(names.begin(), names.end(), mbid) == names.end()) names.push_back(mbid);
    list = names;
}

void LevelSync::GiveUp() {
    if (isWaitForUpdate) End(onGivenUp);
}

void LevelSync::End(const Event<>& how) {
    // Cleared before the event, because a listener may log in again at once, and that login awaits
    // Ended, which must not wait for this run. Waiters go on after the listeners.
    isWaitForUpdate = false;
    HideUpdateInfo();
    how.Raise();
    ended.Finish();
}

Task<> LevelSync::Ended() {
    // Before the first Begin nothing else would finish the source.
    if (!isWaitForUpdate) ended.Finish();
    return ended.GetTask();
}

// ---- the panel
bool LevelSync::ShowPanel() {
    if (!uIUpdateInfo)
        if (const Ref<Node> made = panel.Make(node)) uIUpdateInfo = made->Get<UIUpdateInfo>();
    if (!uIUpdateInfo) return false;
    uIUpdateInfo->SetShow(true);
    return true;
}

void LevelSync::OpenUpdateInfoDialog(int total, int current) {
    if (ShowPanel()) uIUpdateInfo->Init(total, current);
}

void LevelSync::OpenDeletingDialog() {
    if (ShowPanel()) uIUpdateInfo->ShowWaiting("正在注销,请稍等～～～");
}

void LevelSync::UpdateProgress(int current) {
    // An exchange that goes unseen may have no panel, and none is made for it here.
    if (uIUpdateInfo) uIUpdateInfo->RefreshProgress(current);
}

void LevelSync::HideUpdateInfo() {
    if (uIUpdateInfo) uIUpdateInfo->SetShow(false);
}
