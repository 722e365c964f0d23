#pragma once
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/task.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "game/core/board/login_state.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/saves/save_store.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/seams/account_section.h"
#include "game/core/seams/game_events.h"
#include "game/core/tools/global_data.h"
#include "tests/support/engine_fixture.h"

// The same world, for tests of what a player's device keeps from one run to the next.
class CoreTest : public StageTest {
protected:
    // The app starts, with what the last run left on the device.
    void Start() {
        OpenProfile();
        ScenePath::Reset();
        LoginState::isLogin = LoginState::isUseLocal = false;
        DB::inst->initDB();
    }
    void Restart() {
        Preferences::Save();
        Preferences::Flush();
        Start();
    }

    static LevelList Levels(const std::vector<std::string>& names) {
        LevelList levels;
        for (const std::string& name : names) {
            levels.push_back(std::make_shared<JigSawItemData>());
            levels.back()->name = name;
        }
        return levels;
    }
    UserInfo& Record() { return *UserInfoMgr::Instance->userInfo; }
};
