#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/clock.h"
#include "game/core/board/activity_data.h"
#include "game/core/board/level_descriptor.h"

class Bundle;

// The variant of a find-items level.
enum class GameType { CountDown, RotateLevel, DarkMode, ChangePos, FindHair, Normal, QuesTion };

// The mission that sent the player into a level.
class LevelMission {
public:
    virtual ~LevelMission() = default;
    virtual bool isComplete() = 0;    // completes it
    virtual void endMissionLv() = 0;  // notes how long the level took
};

// The board: what one screen leaves for the next. It lives as long as the app and only holds; what is done
// with it stands where it can be done. Remote switches keep the values given here until the configuration is
// read.
class ScenePath {
public:
    static ScenePath* const Instance;  // never none

    static inline bool isPanelShowing = false;     // a pop-up is in front
    static inline bool PanelGiftBlocking = false;  // a guide or a reward must not be interrupted

    // ---- the level being played, or played last
    LevelPtr curItemData = std::make_shared<JigSawItemData>();  // never none
    std::string templateName;                                   // its package
    GameType gameType = GameType::Normal;
    int game4GameType = 0;  // kind of the story level
    std::shared_ptr<LevelMission> mission;
    std::shared_ptr<ActivityLevelData> curActivityLevelData;
    bool storyMode = false;
    bool newNewYearMode = false;
    bool newWuYiMode = false;   // from the festival list
    bool ActivityMode = false;  // from a festival's chain
    bool isGuoQingLevel = false;
    bool isSpecialLevel = false;  // opened by a video
    int isNextLevelFlag = 0;      // 1 after "next" on a result screen
    bool isSplashIntoGallery = false;
    bool isAdStoryReturn = false;  // home again, since the next story level wants a video
    int intoDecorateFlag = 0;
    int curClickListIndex = -1;
    std::shared_ptr<Bundle> currentTemplateBundle;

    // ---- the home screen's tab: 1 find items, 2 jigsaw, 3 spot the difference, 4 story, 6 national day,
    // 7 rooms and garden, 8 spring festival, 9 clue levels
    int curGameIndex = 1;
    int lastGameIndex = 0;
    void SetCurGameIndex(int index);  // tells GameEvents::TabChanged

    // ---- totals, saved by GameDataManager
    int allStarCount = 0;
    int game1FinishCount = 0, game2FinishCount = 0, game3FinishCount = 0, game4FinishCount = 0,
        game9FinishCount = 0;
    int acquireLevelCount = 0;
    int currenPlayMaxLevel = 0;
    int allGame1Level = 0;
    int oldFreeCount = 0;  // find-items levels before those handed out day by day
    std::string DailyUpdateLevel, SpecialLevelInfo;
    std::vector<int> storyStageFinishCount;
    int finishedLevelCount = 0, lastInterstitialLevelCount = 0;

    // ---- of this level
    bool validOperationCompleted = false;
    float levelStartTime = 0;
    int obtainedSeekPropNumPerTemplate = 0, consumedSeekPropNumPerTemplate = 0;
    int obtainedScanPropNumPerTemplate = 0, consumedScanPropNumPerTemplate = 0;
    int obtainedClockNumPerTemplate = 0, consumedClockNumPerTemplate = 0;
    bool dynamicPropWaitTimerEnable = true;
    int dynamicPropWorth = 1;
    void ResetLevelStartTime();
    void ResetSeekPropNumCounterPerTemplate();  // all six counts

    // ---- adverts
    bool allAdsEnableState = true;
    float lastADSTime = -70;  // seconds since the app started
    float firstInteristialCD = 0;
    float InterstitialEcpm = 0, RewardVideoEcpm = 0;
    int interstitial_start_level = 2, interstitial_interval = 2, Festival_interstitial_interval = 1,
        StoryInterstitial_interval = 1;
    int interstitialCDTime = 60;
    int interStartlevelSwitch = 0, insterPlayLeveCount = 1, interPageSwitch = 0;
    std::string interstitialPoint;  // of the last request
    bool bannerEnable = false;
    float bannerHeight = 120;

    // ---- the question for a rating
    bool commentDialogEnable = true, commentDialogShown = false, commentDialogWaitLoop = false,
         commentDialogLoop = false;
    int commentDialogLoopInterval = 2, commentDialogLoopCounter = 0, commentDialogTargetLoopNum = 3,
        commentDialogCurrentLoopNum = 0;
    int comboTemplateNum = 0;

    // ---- remote switches
    bool loadConfigFinished = false;
    int projectVersion = 15;  // levels of a greater version are not for this build
    int finishiType = 1;      // which result screen
    int rewardTemplateIntervalRow = 2;
    int dynamicPropWaitTime = 20;
    int unlockDecorateStarCount = 15;
    int room2_Unlock = 45, room3_Unlock = 80;
    int chapteranim_version = 0;
    int game1CountDownABTestType = 0;
    int noticeSwitch = 0, noticeOpen = 0;
    int lotterySwitch = 0, specialTabwitch = 0, storySwitch = 0, storyGuideSwitch = 0, SignSwitch = 0;
    int questionSwitch = 0;
    int fashion_switch = 0, fashion_abswitch = 0, weather_Switch = 0;
    int guide_FirsthomeSwitch = 0, guide_FirstGardenSwitch = 0, GardenTutor = 2, travelGuideSwitch = 0;
    int CurrentActivitySwitch = 0, guoQingBigSwitchFlag = 0, whatLevelPropGuoQing = 0,
        isPropGuoQingAnnounceFlag = 0;
    bool showFestivalKnot = false;
    std::shared_ptr<ActivityData> nationSignActivity, curActivity;
    std::shared_ptr<DailyData> DailyActivity;

    // ---- constants that tables set for others
    float nextMissionTimeInterval = 60;
    int travel_interval = 7200, travel_switch = 0, travel_unlock_star = 38, travel_unlock_favorable = 10,
        travel_unlock_roleID = 2, travel_inspire_switch = 0;
    int beecoin_interval = 0, water_limit = 0;

    // ---- who plays, and what the law asks for
    bool newUser = false;    // on the day of the installation, or before the first guide's end
    bool isNewUser = false;  // the very first start
    bool isNewDay = false;
    bool noticesWait = false;  // the day's, until the home screen is calm enough to show them
    int64_t loginTime = 0;     // when the splash appeared, in Unix milliseconds
    std::string installChannelName;
    std::string network, creative;  // which advert brought the player
    std::string fcmtime;
    int systemSwitch = 1;      // 1: minors may play at certain hours only
    int fcmRewardVersion = 0;  // from this version on, verifying who one is brings a reward
    bool hasFCMSwitch = false;
    int grc_switch = 0;
    std::string grc_system;

    // ---- the home screen, between two visits
    bool clickGame4RedDot = true, chapterTitleRedDot = true, trvaelTitleRedDot = true;
    bool curSpecial = false;
    bool curRightBtnIsShow = true;
    int game1CurrentItemIndex = 0, game2CurrentItemIndex = 0, game3CurrentItemIndex = 0,
        game4CurrentItemIndex = 0, game9CurrentItemIndex = 0;
    int game1CurrentConllectionIndex1 = 0, game1CurrentConllectionIndex2 = 0,
        game1CurrentConllectionIndex3 = 0;
    int currentCollectionFlag = 1;
    bool isCollectionShow = false;
    bool shouldSHowStoryGuide = false, hasSHowStoryGuide = false, notShowDialogueTutor = false;
    bool roleUIOpen = false, armoireUIOpen = false;
    bool isFirstSetDefaultGameIndex = true;
    bool ShowIDFAInGallery = false, needCheckIDFA = true;
    int IDFASwitch = 0, IDFARequestInterval = 1;
    bool questionSwitchShowed = false;
    bool SignBtnShow = false, CoinTutor = false, DirectShowNextLevel = false;
    bool isCanOpenLogin = true;
    int IsOpenLogin = 0;
    std::map<int, int> tipsDic;  // loading tips already shown in this run

    // ---- for those who test the game
    bool testFlag = false;        // a video gives 10 props
    bool bundleTestFlag = false;  // no bundle comes from the server
    bool IsOpenGM = false;
    bool isFullUnlock = false;

    static void AppQuitGame();
    static void Reset();  // as at the start of the app
};

inline ScenePath& Board() { return *ScenePath::Instance; }
