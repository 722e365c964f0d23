/*
 * Decides whether an advert may come on leaving or on entering a level, and keeps the counts for
 * it. Leaving goes by finished levels and by time, entering by how often this level was entered.
 * Both paths end in Request, and both read the time that the closing callback stores. The counters
 * live on the board and in the preferences, and are saved as soon as they change.
 */
#include "game/level/play/interstitial_pacing.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/prefs_key.h"
#include "game/level/play/find_guide.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/adjust_log.h"
#include "game/platform/reports/tga_event.h"

namespace InterstitialPacing {

static constexpr const char *tooSoon = "503", *notDue = "506";
static constexpr int enteredByNext = 10000;

// Unscaled, so a paused or slowed game doesn't stretch the waits.
static float Now() { return static_cast<float>(Clock::UnscaledSeconds()); }

void CountFinishedLevel() {
    // Counts on from the saved number, not from the board's, which is overwritten.
    Board().finishedLevelCount = Preferences::GetInt(PrefsKey::finishedLevelCountKey) + 1;
    Preferences::SetInt(PrefsKey::finishedLevelCountKey, Board().finishedLevelCount);
    Preferences::Save();
}

void RefreshFinishedLevelCount() {
    // The flag makes the first find count the level and later ones do nothing, until it is cleared
    // for another level.
    if (Board().validOperationCompleted) return;
    Board().validOperationCompleted = true;
    CountFinishedLevel();
}

static void Request(const std::string& interPoint) {
    // Kept on the board because permission is answered through a callback, which reads the point
    // from there.
    Board().interstitialPoint = interPoint;
    TGAEvent::TrackInterstitialADEvent("interstitial_trigger", interPoint);
    Log::Write("interstitial_trigger " + interPoint);
    TGAEvent::TrackInterstitialADEvent("interstitial_request", interPoint);
    AdjustLog::InterstialReport();
    ADSStateManager::RequestPermissions([] {
        ADSStateManager::ShowInterstitial(Board().interstitialPoint, {&CommonTemplateInterstitialClosed});
    });
}

static int LevelsBetween() {
    // Story mode goes first: its interval holds even if the festival flag is set as well.
    if (Board().storyMode) return Board().StoryInterstitial_interval;
    if (Board().newWuYiMode) return Board().Festival_interstitial_interval;
    return Board().interstitial_interval;
}

void ShowCommonInterstitial(const std::string& interPoint) {
    if (!Board().allAdsEnableState || Board().finishedLevelCount < Board().interstitial_start_level) return;
    TGAEvent::InterstitialADLocationEvent(interPoint);
    // With the last advert at level 7 and an interval of 3, level 9 is refused (2 < 3) and level
    // 10 passes.
    if (Board().finishedLevelCount - Board().lastInterstitialLevelCount < LevelsBetween())
        return TGAEvent::InterstitialADErrorCodeEvent(interPoint, notDue);
    // Two waits: one since the last advert closed, the other measured on the clock itself,
    // whatever was shown before.
    if (Now() - Board().lastADSTime < static_cast<float>(Board().interstitialCDTime) ||
        Now() < Board().firstInteristialCD)
        return TGAEvent::InterstitialADErrorCodeEvent(interPoint, tooSoon);
    Request(interPoint);
    // Counted from the request, so the interval starts anew whether or not an advert really
    // appears.
    Board().lastInterstitialLevelCount = Board().finishedLevelCount;
    Preferences::SetInt(PrefsKey::lastInterLevelCountKey, Board().lastInterstitialLevelCount);
    Preferences::Save();
}

// ---- on entering

static std::string EntriesKey(const std::string& level) { return PrefsKey::insterPlayLeveCountKey + level; }
static std::string DoneKey(const std::string& level) { return PrefsKey::isFirstIntoLevelKey + level; }

int currentIntoLevelNum(const std::string& templateName) {
    // A level without an entry yet reads as 1, so its first entry is number 1.
    return Preferences::GetInt(EntriesKey(templateName), 1);
}

void UpdateIntoLevelNum(const LevelPtr& cid, int intoLevelFlag) {
    // Coming by "next" overwrites the count, and a later ordinary update goes on from there to
    // 10001.
    Preferences::SetInt(EntriesKey(cid->name),
                        intoLevelFlag == enteredByNext ? enteredByNext : currentIntoLevelNum(cid->name) + 1);
    Preferences::Save();
}

void UpdateFirstIntoLevelInsertScreenState(const LevelPtr& cid) {
    Preferences::SetInt(DoneKey(cid->name), 1);
    Preferences::Save();
}

// While a mode's guide is still to come, the first level isn't the place for an advert. Modes without one
// never show an advert here.
static bool GuideIsDue(int gameIndex) {
    if (gameIndex == HomePage::findItems) return FindGuide::IsDue();
    const char* key = gameIndex == HomePage::jigsaw ? Game2PrefsKey::tutorialEnableStateKey
                                                    : Game3PrefsKey::tutorialEnableStateKey;
    // A missing preference reads as 1, so the guide counts as due until 0 is stored.
    return Preferences::GetInt(key, 1) != 0;
}

void FirstIntoLevelShowInsertScreen() {
    const std::string point = "enter";
    const LevelPtr& level = Board().curItemData;
    TGAEvent::InterstitialADLocationEvent(point);
    if (Board().isNextLevelFlag != 0) {
        TGAEvent::InterstitialADErrorCodeEvent(point, notDue);
        return UpdateIntoLevelNum(level, enteredByNext);
    }
    if (Board().interStartlevelSwitch != 1) return;
    // With a limit of 3, entries 1 and 2 are refused and raise the count to 3. The third gets past
    // this, and the count then stands still, so later entries get here too until the level is
    // marked as done.
    if (currentIntoLevelNum(level->name) != Board().insterPlayLeveCount) {
        TGAEvent::InterstitialADErrorCodeEvent(point, notDue);
        return UpdateIntoLevelNum(level, 0);
    }
    if (Preferences::GetInt(DoneKey(level->name)) != 0) return;
    const bool hasGuide =
        Board().curGameIndex >= HomePage::findItems && Board().curGameIndex <= HomePage::difference;
    // No mark is set on this refusal, so the level can still have its advert on a later entry.
    if (level->businessType == 1 || (hasGuide && GuideIsDue(Board().curGameIndex)))
        return TGAEvent::InterstitialADErrorCodeEvent(point, notDue);
    if (hasGuide) ShowFirstIntoLevelInterstitial(point);
}

void ShowFirstIntoLevelInterstitial(const std::string& interPoint) {
    if (!Board().allAdsEnableState) return;
    if (Now() < Board().firstInteristialCD)
        return TGAEvent::InterstitialADErrorCodeEvent(interPoint, tooSoon);
    if (Now() - Board().lastADSTime <= static_cast<float>(Board().interstitialCDTime)) return;
    Request(interPoint);
    // Only after a request: an entry refused by the waits above leaves the level open for another
    // try.
    UpdateFirstIntoLevelInsertScreenState(Board().curItemData);
}

// The wait runs from the closing, so the advert's own length isn't part of it.
void CommonTemplateInterstitialClosed(InterstitialType) { Board().lastADSTime = Now(); }

void ShowBannerAD(bool isTop) {
    Log::Write(
        Format("banner: {} {} {}", Board().bannerEnable, Board().allAdsEnableState, Board().storyMode));
    if (Board().bannerEnable && Board().allAdsEnableState && !Board().storyMode)
        ADSStateManager::ShowBanner(isTop);
}

}  // namespace InterstitialPacing
