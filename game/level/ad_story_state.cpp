/*
 * Stores which story levels a video has opened, in two forms: one flag per level for lookup, and
 * one joined list for the account. SetAdStoryState writes both and copies the list into the user
 * record while logged in. SetAdStoryStateArray replays a list through that same setter, and
 * AdStoryAccount bundles clearing, applying and gathering.
 */
#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "game/core/c_func.h"
#include "game/core/joined.h"
#include "game/core/login_state.h"
#include "game/core/user_info_mgr.h"
#include "game/level/level_navigation.h"

namespace LevelNavigation {

static constexpr const char* allKey = "allAdStoryState";

static std::string Key(int stage, int level) { return Format("sortStage{}level{}", stage, level); }

bool GetAdStoryState(int stage, int level) { return Preferences::GetInt(Key(stage, level)) == 1; }
std::string GetAllAdStoryState() { return Preferences::GetString(allKey); }

void SetAdStoryState(int stage, int level) {
    Preferences::SetInt(Key(stage, level), 1);
    std::string all = GetAllAdStoryState();
    const std::string pair = Format("{},{}", stage, level);
    // Stage 2, level 5 turns "1,3|" into "1,3|2,5|"; a pair already listed isn't added again.
    if (!Joined::Has(all, pair, '|')) Preferences::SetString(allKey, all += pair + "|");
    if (LoginState::isLogin) UserInfoMgr::Instance->userInfo->allAdStoryState = all;
    Preferences::Save();
}

void SetAdStoryStateArray(const std::string& storyStates) {
    // An entry that doesn't split into exactly two parts is skipped.
    for (const std::string& entry : Joined::Entries(storyStates, '|'))
        if (const auto pair = Joined::Entries(entry, ','); pair.size() == 2)
            SetAdStoryState(CFunc::ObjToInt32(pair[0]), CFunc::ObjToInt32(pair[1]));
}

AccountSection AdStoryAccount() {
    return {"story levels opened by a video",
            [] {
                // The flags are found through the list, so they have to be deleted before the list
                // itself is.
                for (const std::string& entry : Joined::Entries(GetAllAdStoryState(), '|'))
                    if (const auto pair = Joined::Entries(entry, ','); pair.size() == 2)
                        Preferences::Delete(Key(CFunc::ObjToInt32(pair[0]), CFunc::ObjToInt32(pair[1])));
                Preferences::Delete(allKey);
            },
            [](const UserInfo& record) { SetAdStoryStateArray(record.allAdStoryState); },
            [](UserInfo& record) { record.allAdStoryState = GetAllAdStoryState(); }};
}

}  // namespace LevelNavigation
