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

// A new player on a device of their own.
class CoreTest : public testing::Test {
protected:
    void SetUp() override {
        std::string pattern = testing::TempDir() + "coreXXXXXX";
        folder = mkdtemp(pattern.data());
        Clock::UseSteps(1'767'000'000'000);
        Log::Listen([this](std::string_view line) { log.emplace_back(line); });
        Start();
    }
    void TearDown() override {
        AccountSections::Set({});
        DB::inst->Send = {};
        GameEvents::SyncNext.Clear();
        GameEvents::SyncFailed.Clear();
        GameEvents::SyncGivenUp.Clear();
        Files::FinishWrites();
        Log::Listen({});
        std::filesystem::remove_all(folder);
    }

    // The app starts, with what the last run left on the device.
    void Start() {
        Files::SetFolders(folder + "/files", folder + "/temporary");
        Preferences::Open(folder + "/preferences.json");
        ScenePath::Reset();
        GlobalData::Clear();
        DecorationRecord::ForgetTables();
        for (LevelList* list :
             {&LevelLists::game1FreeList, &LevelLists::game1CurrentRewardList,
              &LevelLists::game1HasUpdateList, &LevelLists::game2FreeList, &LevelLists::game3FreeList,
              &LevelLists::game4FreeList, &LevelLists::game9List})
            list->clear();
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

    std::string folder;
    std::vector<std::string> log;
};
