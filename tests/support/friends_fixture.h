#pragma once
#include "game/characters/rewards/reward_table.h"
#include "game/characters/roles/role_manager.h"
#include "game/characters/roles/role_table.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/startup/config/main_url.h"
#include "game/startup/packages/json_package.h"
#include "game/startup/packages/lzma4.h"
#include "tests/support/home_fixture.h"

// The home screen of a player whose friends have yet to move in, with the tables that the game ships.
class FriendsTest : public HomeTest {
protected:
    void SetUp() override {
        HomeTest::SetUp();
        UserInfoMgr::Instance->userInfo = std::make_shared<UserInfo>();
        MyDataSourceMgr::LoadRoleData(Shipped(MainURL().ROLE_CONFIG_URL));
        MyDataSourceMgr::LoadRewardData(Shipped(MainURL().REWARD_CONFIG_URL));
        Roles().InitRoleIntroduction();
        log.clear();
    }

    static const std::string& Shipped(const std::string& entry) {
        static const PkgInfo tables = JsonPackage::GetJsonFromPkg(
            LZMA4::Decompress(*Files::Read("build/content/files/Pkg/json.data")), "json");
        return tables.data.at(entry);
    }
    static RoleManager& Roles() { return RoleManager::Get(); }
    static UserInfo& Record() { return *UserInfoMgr::Instance->userInfo; }
};
