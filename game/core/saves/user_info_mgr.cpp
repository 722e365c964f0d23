#include "game/core/saves/user_info_mgr.h"

#include "game/core/saves/counts_record.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/saves/save_store.h"
#include "game/core/seams/account_section.h"
#include "game/core/seams/game_events.h"

static UserInfoMgr holder;
UserInfoMgr* const UserInfoMgr::Instance = &holder;

void UserInfoMgr::UpdateUserInfo(std::shared_ptr<UserInfo> record, bool isLocalInfo) {
    userInfo = std::move(record);
    if (isLocalInfo) return;

    DB::inst->ForgetUploads();
    CountsRecord::Clear();
    DecorationRecord::ClearDic();
    AccountSections::Clear();
    CountsRecord::Apply(*userInfo);
    DecorationRecord::Apply(*userInfo);
    AccountSections::Apply(*userInfo);
    GameEvents::AccountReplaced.Raise();
}

void UserInfoMgr::UpdateUserLocalInfo(std::shared_ptr<UserLocalDataInfo> record) {
    userLocalDataInfo = std::move(record);
}

void UserInfoMgr::UseLocalInfo(const UserInfo& account) {
    userInfo->Fill(account.ToJson());
    CountsRecord::Gather(*userInfo);
    DecorationRecord::Gather(*userInfo);
    AccountSections::Gather(*userInfo);
}

void UserInfoMgr::saveuserData() {
    if (tbl_db::HasFailed(UserLocalDataInfo::type) || userLocalDataInfo->needsave)
        userLocalDataInfo->needsave = !tbl_db::save(userLocalDataInfo->ToString(), UserLocalDataInfo::type);
}

void UserInfoMgr::ClearUserInfo() {
    userInfo->cid = 0;
    userLocalDataInfo->cid = 0;
}
