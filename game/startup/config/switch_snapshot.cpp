/*
 * Fills the ScenePath board from the preferences, so that later readers take plain fields instead
 * of looking up keys. Init copies the list in kBoard first, then adds the values that need a
 * conversion or a choice, draws the countdown group, sends the reports and starts the play-time
 * check. It works from stored values alone and reads no JSON, so it also serves a run in which no
 * configuration arrived. The board must exist before Init is called.
 */
#include "game/startup/config/switch_snapshot.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/phone.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/compliance_gate.h"
#include "game/startup/config/ab_test.h"

namespace {

// What the board keeps for the home screen and the levels; the values hold when nothing was ever read.
constexpr struct {
    // The key must be the one under which the value was stored. The number beside it counts only
    // while that key is absent, as a stored 0 is a value like others.
    const char* key;
    int otherwise;
    int ScenePath::* lands;
} kBoard[] = {
    {PrefsKey::interStartLevelKey, 2, &ScenePath::interstitial_start_level},
    {PrefsKey::interIntervalKey, 2, &ScenePath::interstitial_interval},
    {PrefsKey::festival_interstitial_interval, 1, &ScenePath::Festival_interstitial_interval},
    {PrefsKey::StoryInterIntervalKey, 1, &ScenePath::StoryInterstitial_interval},
    {PrefsKey::finishedLevelCountKey, 0, &ScenePath::finishedLevelCount},
    {PrefsKey::lastInterLevelCountKey, 0, &ScenePath::lastInterstitialLevelCount},
    {PrefsKey::interCDTimeKey, 60, &ScenePath::interstitialCDTime},
    {PrefsKey::rewardTemplateIntervalRowKey, 2, &ScenePath::rewardTemplateIntervalRow},
    {PrefsKey::dynamicPropWaitTimeKey, 20, &ScenePath::dynamicPropWaitTime},
    {PrefsKey::guoQingBigSwitchFlagKey, 0, &ScenePath::guoQingBigSwitchFlag},
    {PrefsKey::isPropGuoQingAnnounceFlagKey, 0, &ScenePath::isPropGuoQingAnnounceFlag},
    {PrefsKey::whatLevelPropGuoQingKey, 5, &ScenePath::whatLevelPropGuoQing},
    {PrefsKey::storySwitch, 1, &ScenePath::storySwitch},
    {PrefsKey::interStartlevelSwitchKey, 0, &ScenePath::interStartlevelSwitch},
    {PrefsKey::insterPlayLeveCountKey, 1, &ScenePath::insterPlayLeveCount},
    {PrefsKey::chapteranimVersionState, 1, &ScenePath::chapteranim_version},
    {"unlockDecorateStarCount", 15, &ScenePath::unlockDecorateStarCount},
    {PrefsKey::Room2_Unlock, 24, &ScenePath::room2_Unlock},
    {PrefsKey::Room3_Unlock, 50, &ScenePath::room3_Unlock},
};

// The preference is 1 until the first report and 2 from then on, so the version sent is the one in
// which this first ran, and later updates do not replace it.
void ReportFirstVersion() {
    if (Preferences::GetInt(PrefsKey::IsReportVersion, 1) != 1) return;
    TGAEvent::TrackUserUpdateProperty("first_vision", CommonUtils::GetVerName());
    GameDataManager::SetIntToPrefs(PrefsKey::IsReportVersion, 2);
}

}  // namespace

void SwitchSnapshot::Init() {
    ScenePath& board = *ScenePath::Instance;
    for (const auto& value : kBoard) board.*value.lands = Preferences::GetInt(value.key, value.otherwise);
    board.commentDialogEnable = GameDataManager::GetBoolFromPrefs(PrefsKey::commentDialogEnableKey, true);
    board.bannerEnable = GameDataManager::GetBoolFromPrefs(PrefsKey::bannerEnableKey, false);
    // A switch of 1 opens the notices for everybody; otherwise the player's drawn group decides.
    // The switch is not in kBoard, so it has to be on the board already.
    board.noticeOpen = board.noticeSwitch == 1 ? 1 : Preferences::GetInt(PrefsKey::noticeGroup);
    CalcGame1CountDownABTestType();
    ReportABTestInfo();
    ComplianceGate::StartCheckFCM();
    // Set after the copying and the draw, so whoever waits for this flag finds those fields
    // filled.
    board.loadConfigFinished = true;
    ReportFirstVersion();
}

void SwitchSnapshot::CalcGame1CountDownABTestType() {
    int& group = ScenePath::Instance->game1CountDownABTestType;
    // An exception from unusable weights must not leave Init, or loadConfigFinished would stay
    // unset and the reports would not be sent.
    try {
        group = ABTest::CalcABTestType(Preferences::GetString(PrefsKey::abTestGame1CountDownWeightKey, "100"),
                                       PrefsKey::game1CountDownABTestTypeKey);
    } catch (const std::exception&) {
        Log::Error("解析Game1倒计时功能ABTest权重字段失败");
        group = 0;  // for this run; a mended configuration draws the real one
    }
}

void SwitchSnapshot::ReportABTestInfo() {
    // A player without a group is reported as well, as ab_remoteconfig_-1; group 2 gives
    // ab_remoteconfig_2.
    const int group = Preferences::GetInt(PrefsKey::remoteConfigABTestTypeKey, -1);
    TGAEvent::TrackUserUpdateProperty("abt_segment", Format("ab_remoteconfig_{}", group));
}
