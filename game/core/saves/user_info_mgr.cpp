/*
 * Moves progress between the account's record and the places where the features keep it on the
 * device. Gathering fills the record from them, applying hands it back. A record that comes in
 * either replaces the old progress (UpdateUserInfo) or is merged with it (UseLocalInfo).
 */
#include "game/core/saves/user_info_mgr.h"

#include "engine/files/files.h"
#include "game/core/saves/counts_record.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/saves/phone_keys.h"
#include "game/core/saves/progress_folders.h"
#include "game/core/saves/save_store.h"
#include "game/core/seams/account_section.h"
#include "game/core/seams/game_events.h"

static UserInfoMgr holder;
UserInfoMgr* const UserInfoMgr::Instance = &holder;

static void Apply(const UserInfo& record) {
    CountsRecord::Apply(record);
    DecorationRecord::Apply(record);
    AccountSections::Apply(record);
}

// The save store empties its own folder, level by level.
static void DeleteBegunLevels() {
    for (const std::string_view folder : progressFolders)
        if (folder != tbl_db::dbSaveForder)
            Files::DeleteLater(Files::Persistent() + "/" + std::string(folder));
}

void UserInfoMgr::UpdateUserInfo(std::shared_ptr<UserInfo> record, bool isLocalInfo) {
    userInfo = std::move(record);
    if (isLocalInfo) return;

    // What is old goes before Apply, since clearing afterwards would wipe the new progress. The
    // event comes last, so that its listeners find the new values in place.
    DB::inst->ForgetUploads();
    PhoneKeys::DeleteAllOthers();
    DeleteBegunLevels();
    AccountSections::Clear();
    Apply(*userInfo);
    GameEvents::AccountReplaced.Raise();
}

void UserInfoMgr::UpdateUserLocalInfo(std::shared_ptr<UserLocalDataInfo> record) {
    userLocalDataInfo = std::move(record);
}

bool UserInfoMgr::UseLocalInfo(const UserInfo& account) {
    const Json theirs = account.ToJson();
    userInfo->Fill(theirs);
    GatherProgress();
    // Taken after gathering and before Join, so that a difference at the end comes from what the
    // account added.
    const Json phones = userInfo->ToJson();
    userInfo->Join(theirs);
    Apply(*userInfo);
    return userInfo->ToJson() != phones;
}

void UserInfoMgr::GatherProgress() {
    CountsRecord::Gather(*userInfo);
    DecorationRecord::Gather(*userInfo);
    AccountSections::Gather(*userInfo);
}

void UserInfoMgr::saveuserData() {
    // The flag falls only when the save succeeds; after a failure it stays up and the next call
    // tries again.
    if (tbl_db::HasFailed(UserLocalDataInfo::type) || userLocalDataInfo->needsave)
        userLocalDataInfo->needsave = !tbl_db::save(userLocalDataInfo->ToString(), UserLocalDataInfo::type);
}

// Only the ids become 0; the progress itself stays in the records.
void UserInfoMgr::ClearUserInfo() {
    userInfo->cid = 0;
    userLocalDataInfo->cid = 0;
}
