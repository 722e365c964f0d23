#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/event.h"

// The player's counts that many features share: props, stars, finished levels, unlocked levels, garden,
// snowmen. They live in the preferences and, while the player is logged in, in the account record as well. A
// getter with `isLogin` reads the record only when that is true and the player is logged in.
namespace GameDataManager {

enum class GameMode { Normal, CountDown };
enum class PropType { Seek, Timer };

inline GameMode currentGameMode = GameMode::Normal;  // of the level being played
inline bool commentDialogNeeded = true;              // may the player be asked for a rating?

inline constexpr int maxProps = 999;
inline constexpr int unlimitedProps = 99999;  // neither grows nor shrinks
inline constexpr int freeProps = 99;          // shown, and never used up, while there are no adverts

// ---- told with the new count
inline Event<int> OnSeekPropertyNumChanged;
inline Event<int> OnScanPropertyNumChanged;
inline Event<int> OnLigfhtPropertyNumChanged;
inline Event<int> OnClockPropertyNumChanged;
inline Event<PropType, int> OnPropNumChangedEvent;
inline Event<PropType> UsePropSuccessEvent;

// ---- hints
int GetTotalSeekPropertyNum(bool isLogin = true);
void SetTotalSeekPropertyNum(int num);
void GetSeekProperty(int num);  // gives
void ConsumeSeekProperty(int num);

// ---- scans
int getScanBtnNum(bool isLogin = true);
void setScanBtnNum(int num);

// ---- hints and timers by kind, as stored
int GetTotalPropertyNum(PropType type);
void SetTotalPropertyNum(PropType type, int num);
void GetProperty(PropType type, int num);  // gives
void ConsumeProperty(PropType type, int num);
void ExecuteUsePropSuccessEvent(PropType type);

// ---- candles and clocks: adds, or takes; false when there aren't so many
int getCandleCount();
bool setCandleCount(int add);
int getClockCount();
bool setClockCount(int add);

// ---- levels opened by a video, and levels handed out day by day; lists are joined by '|'
bool GetTemplateUnlockState(const std::string& templateName, bool defaultState);
void SetTemplateUnlockState(const std::string& templateName, bool targetState);
std::string UnlockKey(const std::string& templateName);
void setAddedLevel();
int addedLevel(bool isLogin = true);
void setRewardLevel(const std::string& names, bool append);
std::string getRewardLevel();
void setDailyLevel(const std::string& names, bool append);
std::string getDailyLevel();

// ---- stars and finished levels: setters save what the board says
void SetAllStarCount();
int getAllStarCount();
void setGame1FinishCount();
void setGame2FinishCount();
void setGame3FinishCount();
void setGame4FinishCount();
void setGame9FinishCount();
int getGame1FinishCount(bool isLogin = true);
int getGame2FinishCount(bool isLogin = true);
int getGame3FinishCount(bool isLogin = true);
int getGame4FinishCount(bool isLogin = true);
int getGame9FinishCount(bool isLogin = true);

// ---- coins, for the account; players' coins change in CurrencyMgr alone
void tempAddedCoin(int change);  // since the account was last saved
int getAddTempAddedCoin();
void setAddTempAddedCoin();  // to none
void setCoin(int coinCount);
int getCoin(int accountCoins);  // merges the account's coins with the device's

// ---- garden and snowmen
void setGardenLevel(int level);
int getGardenLevel();
int getSnowManCount();
void setSnowManCount(int count);
void addSnowManCount(int count);
bool costSnowManCount(int cost);

// ---- preferences that other features own; setters write the file
bool GetBoolFromPrefs(std::string_view key, bool defaultState);
void SetBoolToPrefs(std::string_view key, bool targetState);
int GetIntFromPrefs(std::string_view key, int otherwise);
void SetIntToPrefs(std::string_view key, int value);
float GetFloatFromPrefs(std::string_view key, float otherwise);
void SetFloatToPrefs(std::string_view key, float value);
std::string GetStringFromPrefs(std::string_view key, std::string_view otherwise);
void SetStringToPrefs(std::string_view key, std::string_view value);

void CalcCommentDialogNeeded();
int CalcRandomWeightFromArray(
    const std::vector<int>& percents);             // an index; -1 when the draw misses them all
std::vector<int> CreatRandomIntSequence(int num);  // 0 to num - 1, none in its own place

}  // namespace GameDataManager
