/*
 * Gives home screen tests a new user record and the shipped tables of roles, rewards and missions.
 * Shipped unpacks the tables and SetUp passes them to their loaders, before the role introductions
 * are initialised. From there a test settles friends with MoveIn, enters the rooms with OpenHouse
 * and acts with TapWhenThere.
 */
#pragma once
#include "game/characters/figures/character_mgr.h"
#include "game/characters/figures/ui_character_base.h"
#include "game/characters/missions/mission_manager.h"
#include "game/characters/rewards/reward_table.h"
#include "game/characters/roles/role_manager.h"
#include "game/characters/roles/role_table.h"
#include "game/core/board/numberings.h"
#include "game/core/saves/prefs_key.h"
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
        GlobalData::SetDictValue(MainURL().ROLEMISSION_CONFIG_URL, Shipped(MainURL().ROLEMISSION_CONFIG_URL));
        MyDataSourceMgr::loadMissionData(Shipped(MainURL().MISSION_CONFIG_URL));
        Roles().InitRoleIntroduction();
        // Logged and Errors then count only what the test itself causes. Faults are kept in a list
        // of their own, so those from the setup still fail the test.
        log.clear();
    }

    static const std::string& Shipped(const std::string& entry) {
        // Unpacked once, at the first call, and kept for the whole run, so the returned references
        // stay valid. The path is relative: the tests must run from the folder that holds build.
        static const PkgInfo tables = JsonPackage::GetJsonFromPkg(
            LZMA4::Decompress(*Files::Read("build/content/files/Pkg/json.data")), "json");
        return tables.data.at(entry);
    }
    // The house, for a player who knows rooms and garden.
    void OpenHouse(int stars = 20) {
        // SetAllStarCount takes no argument, so the count has to be on the board first.
        Board().allStarCount = stars;
        GameDataManager::SetAllStarCount();
        GameDataManager::setGardenLevel(1);
        Preferences::SetInt("FirstDecorateTutor", 1);
        Board().isFirstSetDefaultGameIndex = false;
        Board().curGameIndex = HomePage::rooms;
        OpenHome();
        HomeController::Instance->CheckRoleUnlock();
        Pass(0.4);
    }
    // The first so many friends live in the house, and their guides are over.
    static void MoveIn(int count) {
        // Roles count from 1: MoveIn(3) befriends 1, 2 and 3. With 0 no role changes, but the
        // guides are still marked below.
        for (int role = 1; role <= count; role++) Roles().SetRoleState(role, RoleManager::Befriended);
        Preferences::SetInt(PrefsKey::FirstRoleShow, 1);
        Preferences::SetInt("dialogueTutor", 1);
    }
    // Waits until a finger can reach it.
    void TapWhenThere(const std::string& name) {
        // Shows comes first, as it guards the use of what Stage::Find returns.
        const auto isThere = [&] { return Shows(name) && ScreenReader::PlaceOf(*Stage::Find(name)).pixel; };
        // Up to 600 steps of 0.1 seconds, a minute of game time. After that the tap is tried all
        // the same.
        for (int step = 0; step < 600 && !isThere(); step++) Pass(0.1);
        Tap(name);
        Pass(0.6);
    }

    static UICharacterBase& Friend(int role) { return *CharacterMgr::Instance->roleDic.at(role); }
    static RoleManager& Roles() { return RoleManager::Get(); }
    static UserInfo& Record() { return *UserInfoMgr::Instance->userInfo; }
};
