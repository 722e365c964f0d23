#pragma once
#include <string>

// What the device remembers of the trips. Setters save, and write the account record too while the player is
// logged in.
class TravelStore {
public:
    static constexpr int firstFood = 1, foodCount = 8;
    static constexpr int firstPostcard = 11, postcardCount = 4;
    static constexpr int chapterCount = 4;
    static constexpr int previewCount = 10;
    static constexpr int firstTripToCome = 1, firstTripDone = 2;

    // ---- snacks and postcards. State 1: it has been found once.
    static int GetTravelItemNum(int itemID);
    static void SetTravelItemNum(int itemID, int num);
    static int GetItemUnlockState(int itemID);
    static void SetItemUnlockState(int itemID, int state);
    static void AddTravelItem(int itemID, int num);
    static void ConsumeTravelItem(int itemID, int num);
    static void GenerateTravelItem(int itemID);  // none, and never found

    // ---- what is packed; 0: nothing
    static int GetCurentCoin();
    static void SetCurentCoin(int coins);
    static int GetCurentFoodID();
    static void SetCurentFoodID(int itemID);
    static int GetCurentPostCardID();
    static void SetCurentPostCardID(int itemID);
    static int GetCacheCoin();  // paid, and not yet spent by a departure
    static void SetCacheCoin(int coins);
    static int GetFirstTravelState();
    static void SetFirstTravelState(int state);

    // ---- the trip
    static int GetTravelStartRole();
    static void SetTravelStartRole(int roleID);
    static std::string GetTravelLeaveRole();  // "2|1"
    static void SetTravelLeaveRole(const std::string& roles);
    static std::string GetTravelStartTime();
    static void SetTravelStartTime(const std::string& time);
    static std::string GetLastTrip();  // when it began; its end, once a video has ended the rest after it
    static void SetLastTrip(const std::string& time);
    static int GetTravelTotalTime();
    static void SetTravelTotalTime(int seconds);
    static std::string GetTravelMissionEndTime();
    static void SetTravelMissionEndTime(const std::string& time);  // the backpack's offer clock too
    static std::string LongAgo();                                  // an end time that keeps nobody waiting
    static int GetTravelRewardReceiveState();                      // 1 until the return has been seen to
    static void SetTravelRewardReceiveState(int state);
    static int GetTravelBackpackRewardState();  // 1 while the reward waits in the backpack
    static void SetTravelBackpackRewardState(int state);

    // ---- of this device only
    static bool IsTripRunning();
    static void SetTripRunning(bool running);
    static int getTravelingPanelReward();  // which preview the traveling panel shows
    static void setTravelingPanelReward(int index);

    // ---- travel chapters, from 1: how many levels are open, and whether the last has been announced
    static int GetTravelUnlockGamepass(int gameChapter);
    static void SetTravelUnlockGamepass(int gameChapter, int num);
    static int GetTravelGameAllGetState(int gameChapter);
    static void SetTravelGameAllGetState(int gameChapter, int num);
    static void InitUnlockGamepass();

    // ---- the account's texts. The setters take a copy: it may be the text that they rewrite.
    static std::string GetCurItem();
    static void SetCurItem(std::string text);
    static std::string GetTravelFoodLockState();
    static void SetTravelFoodLockState(std::string text);
    static std::string GetTravelPostcardLockState();
    static void SetTravelPostcardLockState(std::string text);
    static std::string GetTravelGameLockState();
    static void SetTravelGameLockState(std::string text);
    static std::string GetTravelTime();
    static void SetTravelTime(std::string text);
    static std::string GetTravelRole();
    static void SetTravelRole(std::string text);
    static std::string GetTravelRewardState();
    static void SetTravelRewardState(std::string text);
};
