/*
 * Remembers the story levels opened by a video, as one flag per level and as a '|'-joined list
 * that travels with the account. SetAdStoryState writes the flag, and SetAllAdStoryState then
 * extends the list, mirrors it into the user record while logged in and saves. Pairs is the strict
 * reader of that list, used both to apply a record and to gather one.
 */
#include <algorithm>

#include "engine/core/format.h"
#include "engine/files/preferences.h"
#include "game/core/board/login_state.h"
#include "game/core/saves/user_info_mgr.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"
#include "game/level/catalogue/level_navigation.h"

namespace LevelNavigation {

static constexpr const char* allKey = "allAdStoryState";

static std::string Key(int stage, int level) { return Format("sortStage{}level{}", stage, level); }

bool GetAdStoryState(int stage, int level) { return Preferences::GetInt(Key(stage, level)) == 1; }
std::string GetAllAdStoryState() { return Preferences::GetString(allKey); }

void SetAdStoryState(int stage, int level) {
    Preferences::SetInt(Key(stage, level), 1);
    SetAllAdStoryState(stage, level);
}

void SetAllAdStoryState(int stage, int level) {
    std::string all = GetAllAdStoryState();
    const std::string pair = Format("{},{}", stage, level);
    // Stage 3, level 12 turns "1,4|" into "1,4|3,12|". A pair already present leaves the list as
    // it is, so a record can be replayed.
    if (!Joined::Has(all, pair, '|')) Preferences::SetString(allKey, all += pair + "|");
    if (LoginState::isLogin) UserInfoMgr::Instance->userInfo->allAdStoryState = all;
    Preferences::Save();
}

// Stage and level of each whole piece; one without its '|' may have been cut short.
static std::vector<std::pair<int, int>> Pairs(const std::string& storyStates) {
    const auto isNumber = [](const std::string& text) {
        return !text.empty() && text.find_first_not_of("0123456789") == text.npos;
    };
    std::vector<std::string> pieces = Joined::Split(storyStates, '|');
    // From "1,2|3,4|5" this drops the unfinished "5". A complete list ends in an empty piece,
    // which is dropped the same way.
    pieces.pop_back();
    std::vector<std::pair<int, int>> pairs;
    for (const std::string& piece : pieces)
        if (const auto pair = Joined::Split(piece, ',');
            pair.size() == 2 && std::ranges::all_of(pair, isNumber))
            pairs.emplace_back(CFunc::ObjToInt32(pair[0]), CFunc::ObjToInt32(pair[1]));
    return pairs;
}

void SetAdStoryStateArray(const std::string& storyStateAry) {
    // An empty record is replayed as stage 0, level 0, a pair that Gather leaves out again.
    for (const auto& [stage, level] : Pairs(storyStateAry.empty() ? "0,0|" : storyStateAry))
        SetAdStoryState(stage, level);
}

static void Gather(UserInfo& record) {
    std::string all;
    for (const auto& [stage, level] : Pairs(GetAllAdStoryState()))
        if (stage != 0) all += Format("{},{}|", stage, level);
    // With no pairs to report, the record keeps the value it had and isn't overwritten with an
    // empty list.
    if (!all.empty()) record.allAdStoryState = all;
}

AccountSection AdStoryAccount() {
    return {.feature = "story levels opened by a video",
            .apply = [](const UserInfo& record) { SetAdStoryStateArray(record.allAdStoryState); },
            .gather = Gather};
}

}  // namespace LevelNavigation
