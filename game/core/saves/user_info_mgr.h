#pragma once
#include <memory>
#include <string>

#include "game/core/saves/user_info.h"

// Holds the two records of the running game: the account's progress and what the device remembers of the
// account. Features write their share of the first one while the player is logged in.
class UserInfoMgr {
public:
    static UserInfoMgr* const Instance;

    std::shared_ptr<UserInfo> userInfo = std::make_shared<UserInfo>();  // never none
    std::shared_ptr<UserLocalDataInfo> userLocalDataInfo = std::make_shared<UserLocalDataInfo>();

    // The record is now the player's. Unless it only repeats what the device has, nothing stays of the former
    // player's, and every feature takes the record over.
    void UpdateUserInfo(std::shared_ptr<UserInfo> record, bool isLocalInfo);
    void UpdateUserLocalInfo(std::shared_ptr<UserLocalDataInfo> record);
    // The device's progress and the account's become one. What no feature here knows stays as the account has
    // it. True when the device has learnt something new.
    bool UseLocalInfo(const UserInfo& account);
    void GatherProgress();  // the device's progress becomes the record's
    void saveuserData();    // the device's own record, if it has changed
    void ClearUserInfo();   // after a log-out
};
