/*
 * Reads and writes the player's shared counts by two routes: Mirrored fields for hints, scans,
 * stars, level counts, garden and snowmen, and plain device preferences for props by kind,
 * candles, clocks and coins. Giving or using props also raises an event that carries the new
 * count. Level counts are merged with the board's by keeping the higher one, and after a login
 * that kept the device's progress they are counted again from the level lists. Coins that the
 * account hasn't seen yet wait in a sum of their own until getCoin merges them.
 */
#include "game/core/progress/game_data_manager.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/files/preferences.h"
#include "game/core/board/login_state.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/operation_log.h"
#include "game/core/phone/phone.h"
#include "game/core/phone/tracking.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/level_progress.h"
#include "game/core/saves/mirrored.h"
#include "game/core/tools/joined.h"

namespace GameDataManager {

static bool HaveAdverts() { return Board().allAdsEnableState; }

// Unlimited stays unlimited; any other count is held between 0 and maxProps, so 990 and a gift of
// 20 give 999, not 1010.
static int AfterGift(int count, int gift) {
    return count == unlimitedProps ? count : std::clamp(count + gift, 0, maxProps);
}
// Has no lower bound, so callers must first check that count covers what is used.
static int AfterUse(int count, int used) { return count == unlimitedProps ? count : count - used; }

// ---- hints and scans

int GetTotalSeekPropertyNum(bool isLogin) {
    if (!HaveAdverts()) return freeProps;
    return isLogin ? Mirrored::hints.Get() : Mirrored::hints.Stored();
}

// Silently stores nothing while there are no adverts, so the callers below needn't check before
// they write. It raises no event; they do that themselves.
void SetTotalSeekPropertyNum(int num) {
    if (HaveAdverts()) Mirrored::hints.Set(num);
}

void GetSeekProperty(int num) {
    // Without adverts the sum is only announced: a gift of 3 tells listeners 102, nothing is
    // stored, and the next read gives 99 again.
    const int count = HaveAdverts() ? AfterGift(GetTotalSeekPropertyNum(), num) : freeProps + num;
    SetTotalSeekPropertyNum(count);
    OnSeekPropertyNumChanged.Raise(count);
}

void ConsumeSeekProperty(int num) {
    const int count = GetTotalSeekPropertyNum();
    // Too few hints means nothing happens at all: no event and no count on the board, and the
    // caller isn't told.
    if (count < num) return;
    SetTotalSeekPropertyNum(AfterUse(count, num));
    // Counts successful uses, not hints, and goes up also when the hints are free or unlimited.
    Board().consumedSeekPropNumPerTemplate++;
    OnSeekPropertyNumChanged.Raise(AfterUse(count, num));
}

int getScanBtnNum(bool isLogin) {
    if (!HaveAdverts()) return freeProps;
    return isLogin ? Mirrored::scans.Get() : Mirrored::scans.Stored();
}

// Takes the new total, not a change. While scans are unlimited, a total such as 99999 + 5 is
// dropped without an event, so the stored mark survives.
void setScanBtnNum(int num) {
    if (!HaveAdverts()) return;
    if (getScanBtnNum(true) == unlimitedProps && num > unlimitedProps) return;  // no gift adds to that
    Mirrored::scans.Set(num);
    OnScanPropertyNumChanged.Raise(num);
}

// ---- props by kind

static const char* KeyOf(PropType type) {
    return type == PropType::Seek ? PrefsKey::totalSeekPropertyNumKey : PrefsKey::totalTimerPropertyNumKey;
}

// Goes straight to the device's preference: neither the advert switch nor the account record plays
// a part here, unlike with the hint functions above.
int GetTotalPropertyNum(PropType type) { return Preferences::GetInt(KeyOf(type)); }

void SetTotalPropertyNum(PropType type, int num) { SetIntToPrefs(KeyOf(type), num); }

void GetProperty(PropType type, int num) {
    const int count = AfterGift(GetTotalPropertyNum(type), num);
    // Stored before the event, so a listener that reads the count back already gets the new one.
    SetTotalPropertyNum(type, count);
    OnPropNumChangedEvent.Raise(type, count);
}

void ConsumeProperty(PropType type, int num) {
    const int count = GetTotalPropertyNum(type);
    if (count < num) return;
    SetTotalPropertyNum(type, AfterUse(count, num));
    OnPropNumChangedEvent.Raise(type, AfterUse(count, num));
}

void ExecuteUsePropSuccessEvent(PropType type) { UsePropSuccessEvent.Raise(type); }

// Listeners hear of these before the count is stored.
static bool Change(const char* key, int add, const Event<int>& changed) {
    // A negative add takes: 2 candles and -3 would leave -1, so the call returns false with
    // nothing announced or stored. Taking exactly what is there works and leaves 0.
    const int count = Preferences::GetInt(key) + add;
    if (count < 0) return false;
    // A listener has to use the number it is given, since reading the preference at this point
    // still yields the old one.
    changed.Raise(count);
    SetIntToPrefs(key, count);
    return true;
}

int getCandleCount() { return Preferences::GetInt(CountKey::candles); }
bool setCandleCount(int add) { return Change(CountKey::candles, add, OnLigfhtPropertyNumChanged); }
int getClockCount() { return Preferences::GetInt(CountKey::clocks); }
bool setClockCount(int add) { return Change(CountKey::clocks, add, OnClockPropertyNumChanged); }

// Of levels that the player has. It never falls: some of them may not be on this device.
static void SaveCount(int& onBoard, const MirroredField<int>& stored) {
    // Raises both sides to the higher value: 5 on the board and 8 stored make 8 in both places.
    stored.Set(onBoard = std::max(onBoard, stored.Get()));
}

// ---- unlocked levels

std::string UnlockKey(const std::string& name) { return "Template" + name + "HasUnLocked"; }

bool GetTemplateUnlockState(const std::string& templateName, bool defaultState) {
    // The board's list is asked first and is enough by itself; defaultState counts only when the
    // level isn't in that list and has no stored preference.
    return Joined::Has(Board().SpecialLevelInfo, templateName, '|') ||
           GetBoolFromPrefs(UnlockKey(templateName), defaultState);
}

void SetTemplateUnlockState(const std::string& templateName, bool targetState) {
    // Must go up before setAddedLevel, which saves what the board's counter says.
    Board().acquireLevelCount++;
    setAddedLevel();
    setRewardLevel(templateName, true);
    SetBoolToPrefs(UnlockKey(templateName), targetState);
}

void setAddedLevel() { SaveCount(Board().acquireLevelCount, Mirrored::addedLevels); }

// Recovers the names from the unlock states, in the order of the reward list. It serves as the
// source when the stored list or count can't be used.
static std::vector<std::string> UnlockedRewardLevels() {
    std::vector<std::string> names;
    for (const LevelPtr& level : LevelLists::game1CurrentRewardList)
        if (GetTemplateUnlockState(level->name, false)) names.push_back(level->name);
    return names;
}

int addedLevel(bool isLogin) {
    // Here the stored count is passed over: 4 unlocked reward levels and 10 entries in the update
    // list give 14.
    if (LoginState::isUseLocal)
        return static_cast<int>(UnlockedRewardLevels().size() + LevelLists::game1HasUpdateList.size());
    return isLogin ? Mirrored::addedLevels.Get() : Mirrored::addedLevels.Stored();
}

// The check for an empty list avoids a leading separator: "a|b" and "c" become "a|b|c". Names
// already in the list are not filtered out.
static std::string SaveString(const std::string& list, const std::string& name) {
    return list.empty() ? name : list + '|' + name;
}

// A list of names that the board holds too.
struct NameList {
    // A pointer to the member, so that one Set serves both lists and the board is looked up at
    // each call.
    std::string ScenePath::* onBoard;
    MirroredField<std::string> stored;

    void Set(const std::string& names, bool append) const {
        // What was added while logged in isn't on the board; the stored list has it.
        const std::string before =
            LoginState::isLogin ? stored.Get() : Preferences::GetString(stored.key, Board().*onBoard);
        // When not appending, names replaces the whole list and before is ignored.
        const std::string all = append ? SaveString(before, names) : names;
        // The board follows only an addition made while logged out; a replaced list goes to the
        // store alone.
        if (append && !LoginState::isLogin) Board().*onBoard = all;
        stored.Set(all);
    }
};
static constexpr NameList rewardLevels{&ScenePath::SpecialLevelInfo, Mirrored::rewardLevels};
static constexpr NameList dailyLevels{&ScenePath::DailyUpdateLevel, Mirrored::dailyLevels};

void setRewardLevel(const std::string& names, bool append) { rewardLevels.Set(names, append); }
void setDailyLevel(const std::string& names, bool append) { dailyLevels.Set(names, append); }

std::string getRewardLevel() {
    // The device's preference decides, even while logged in: if the list was never stored, it is
    // rebuilt from the unlock states.
    return Preferences::Has(CountKey::rewardLevels) ? Mirrored::rewardLevels.Get()
                                                    : Joined::Join(UnlockedRewardLevels(), '|');
}

std::string getDailyLevel() {
    if (Preferences::Has(CountKey::dailyLevels)) return Mirrored::dailyLevels.Get();
    std::vector<std::string> names;
    // With no stored list the names come from the saved level data of the levels handed out,
    // parsed again at each call.
    for (const LevelPtr& level :
         JigSawDataSet::Parse(Preferences::GetString(CountKey::handedOutLevels)).levels)
        names.push_back(level->name);
    return Joined::Join(names, '|');
}

// ---- stars and finished levels

void SetAllStarCount() {
    const int stars = Board().allStarCount;
    CommonData::Logtest(Format("SetAllStarCount==>ScenePath.Instance.allStarCount==>{}", stars));
    // Overwrites without comparing, unlike SaveCount, so a lower number on the board lowers the
    // stored one.
    Mirrored::stars.Set(stars);
}

// Reads the device's copy even while the player is logged in.
int getAllStarCount() { return Mirrored::stars.Stored(); }

// How many levels of a mode are finished. After a login that kept the device's progress the lists tell; a
// mode without any keeps its count.
struct FinishCount {
    int ScenePath::* onBoard;
    MirroredField<int> stored;
    // Gives a level's best stars in this mode, from wherever that mode keeps them.
    int (*stars)(const std::string& name);
    // Must not be null, as Get dereferences it; moreLevels may be. Lists are held by address, so
    // levels loaded later are counted too.
    const LevelList* levels;
    const LevelList* moreLevels = nullptr;

    void Save() const { SaveCount(Board().*onBoard, stored); }
    int Get(bool isLogin) const {
        // An empty main list would count as 0 finished levels, so the stored count is used then,
        // and moreLevels isn't looked at either.
        if (LoginState::isUseLocal && !levels->empty())
            return PlayedLevel(*levels) + (moreLevels ? PlayedLevel(*moreLevels) : 0);
        return isLogin ? stored.Get() : stored.Stored();
    }
    // One star is enough to count as finished: best stars of 3, 0 and 1 make 2 levels.
    int PlayedLevel(const LevelList& list) const {
        return static_cast<int>(std::count_if(list.begin(), list.end(),
                                              [&](const LevelPtr& level) { return stars(level->name) > 0; }));
    }
};
// The only mode with a second list: find-items levels opened as rewards count along with the free
// ones.
static constexpr FinishCount game1{&ScenePath::game1FinishCount, Mirrored::game1Finished,
                                   Game1DataManager::GetTemplateMaxStarNum, &LevelLists::game1FreeList,
                                   &LevelLists::game1CurrentRewardList};
static constexpr FinishCount game2{&ScenePath::game2FinishCount, Mirrored::game2Finished,
                                   Game2DataManager::GetTemplateMaxStarNum, &LevelLists::game2FreeList};
static constexpr FinishCount game3{&ScenePath::game3FinishCount, Mirrored::game3Finished,
                                   Game3DataManager::GetTemplateMaxStarNum, &LevelLists::game3FreeList};
static constexpr FinishCount game4{&ScenePath::game4FinishCount, Mirrored::game4Finished,
                                   Game4DataManager::GetTemplateMaxStarNum, &Game4DataManager::chapterLevels};
static constexpr FinishCount game9{&ScenePath::game9FinishCount, Mirrored::game9Finished,
                                   Game9DataManager::GetGame9TemplateMaxStarNum, &LevelLists::game9List};

// These save the board's counter, so the board has to be updated before the call.
void setGame1FinishCount() { game1.Save(); }
void setGame2FinishCount() { game2.Save(); }
void setGame3FinishCount() { game3.Save(); }
void setGame4FinishCount() { game4.Save(); }
void setGame9FinishCount() { game9.Save(); }
int getGame1FinishCount(bool isLogin) { return game1.Get(isLogin); }
int getGame2FinishCount(bool isLogin) { return game2.Get(isLogin); }
int getGame3FinishCount(bool isLogin) { return game3.Get(isLogin); }
int getGame4FinishCount(bool isLogin) { return game4.Get(isLogin); }
int getGame9FinishCount(bool isLogin) { return game9.Get(isLogin); }

// ---- coins, garden, snowmen

void tempAddedCoin(int change) {
    // Changes add up with their sign: 50 earned and 20 spent leave 30 waiting. There is no
    // Preferences::Save here, unlike in SetIntToPrefs.
    Preferences::SetInt(CountKey::coinsSinceUpload, getAddTempAddedCoin() + change);
}
int getAddTempAddedCoin() { return Preferences::GetInt(CountKey::coinsSinceUpload); }
void setAddTempAddedCoin() { Preferences::SetInt(CountKey::coinsSinceUpload, 0); }

void setCoin(int coinCount) {
    SetIntToPrefs(CountKey::coins, coinCount);
    CurrencyMgr::refreshCoinLbl();
}

int getCoin(int accountCoins) {
    const int total = accountCoins + getAddTempAddedCoin();
    const int local = Preferences::GetInt(CountKey::coins);
    // The waiting sum was read into total above and is cleared whichever side wins, so a second
    // call can't add it again.
    setAddTempAddedCoin();
    // The higher side wins. With 500 in the account and 80 waiting, total is 580: a device with
    // 550 is raised to 580, while one with 600 keeps its 600 and nothing is written.
    if (total < local) return local;
    setCoin(total);
    return total;
}

void setGardenLevel(int level) {
    Log::Write(Format("LOGIN {} , {}", LoginState::isLogin ? "True" : "False", level));
    Mirrored::gardenLevel.Set(level);
}

int getGardenLevel() { return Mirrored::gardenLevel.Get(); }

// Adding and spending both start from the device's count, even while logged in; the result is
// stored through the mirrored field.
int getSnowManCount() { return Mirrored::snowmen.Stored(); }
void setSnowManCount(int count) { Mirrored::snowmen.Set(count); }

void addSnowManCount(int count) {
    // Tracked once for each call, whatever the count.
    Analytics::Track("sd_festional_item");
    setSnowManCount(getSnowManCount() + count);
}

bool costSnowManCount(int cost) {
    const int left = getSnowManCount() - cost;
    // Spends all or nothing: a cost equal to the count succeeds and leaves 0.
    if (left < 0) return false;
    setSnowManCount(left);
    return true;
}

// ---- preferences

bool GetBoolFromPrefs(std::string_view key, bool defaultState) {
    // Flags are kept as integers, and only a stored 1 reads as true. The default becomes 1 or 0 in
    // the same way.
    return Preferences::GetInt(key, defaultState) == 1;
}
void SetBoolToPrefs(std::string_view key, bool targetState) { SetIntToPrefs(key, targetState); }
int GetIntFromPrefs(std::string_view key, int otherwise) { return Preferences::GetInt(key, otherwise); }
float GetFloatFromPrefs(std::string_view key, float otherwise) {
    return Preferences::GetFloat(key, otherwise);
}
std::string GetStringFromPrefs(std::string_view key, std::string_view otherwise) {
    return Preferences::GetString(key, otherwise);
}
// Writes the file at each call. Code that calls Preferences::SetInt directly leaves that to a
// later Save.
void SetIntToPrefs(std::string_view key, int value) {
    Preferences::SetInt(key, value);
    Preferences::Save();
}
void SetFloatToPrefs(std::string_view key, float value) {
    Preferences::SetFloat(key, value);
    Preferences::Save();
}
void SetStringToPrefs(std::string_view key, std::string_view value) {
    Preferences::SetString(key, value);
    Preferences::Save();
}

// ---- others

void CalcCommentDialogNeeded() {
    const std::string channel = CommonUtils::GetChannelName();
    Log::Write("当前的渠道名：" + channel);
    // Replaces the initial true: without a channel name the player isn't asked for a rating.
    commentDialogNeeded = !channel.empty();
    Log::Write(commentDialogNeeded ? "需要评论框：True" : "不需要评论框");
}

// Walks through the shares and takes each off the draw until one covers it. With 20, 30 and 50 a
// draw of 45 passes the first, becomes 25 and lands in the second, so the index is 1. A share of 0
// is never chosen.
int CalcRandomWeightFromArray(const std::vector<int>& percents) {
    if (percents.empty()) throw std::invalid_argument("目标数组为空或长度为0");
    int draw = Random::Range(0, 100);
    for (size_t i = 0; i < percents.size(); i++) {
        if (draw < percents[i]) return static_cast<int>(i);
        draw -= percents[i];
    }
    // Reached when the shares add up to less than the draw needs: with 20 and 30, a draw of 70
    // fits neither.
    return -1;
}

// Shuffles by swapping each place with a strictly later one, so a number that leaves its place
// can't come back to it. For 3, drawing place 2 twice turns 0 1 2 into 2 1 0 and then 2 0 1. A num
// of 1 gives just 0; 0 or less gives an empty list.
std::vector<int> CreatRandomIntSequence(int num) {
    std::vector<int> order(static_cast<size_t>(std::max(num, 0)));
    std::iota(order.begin(), order.end(), 0);
    // Stops before the last place, which has no later one to draw from.
    for (int i = 0; i + 1 < num; i++)
        std::swap(order[static_cast<size_t>(i)], order[static_cast<size_t>(Random::Range(i + 1, num))]);
    return order;
}

}  // namespace GameDataManager
