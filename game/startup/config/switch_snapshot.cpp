#include "game/startup/config/switch_snapshot.h"

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/phone.h"
#include "game/core/progress/game_data_manager.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/compliance_gate.h"
#include "game/startup/config/ab_test.h"

namespace {

// What the board keeps for the home screen and the levels; the values hold when nothing was ever read.
constexpr struct {
    const char* key;
    int otherwise;
    int ScenePath::* lands;
} kBoard[] = {
    {"interstitial_start_level", 2, &ScenePath::interstitial_start_level},
    {"interstitial_interval", 2, &ScenePath::interstitial_interval},
    {"festival_interstitial_interval", 1, &ScenePath::Festival_interstitial_interval},
    {"story_interstitial_interval", 1, &ScenePath::StoryInterstitial_interval},
    {"finishedLevelCount", 0, &ScenePath::finishedLevelCount},
    {"lastInterstitialLevelCount", 0, &ScenePath::lastInterstitialLevelCount},
    {"inter_cd_time", 60, &ScenePath::interstitialCDTime},
    {"reward_template_interval_row", 2, &ScenePath::rewardTemplateIntervalRow},
    {"dynamic_prop_wait_time", 20, &ScenePath::dynamicPropWaitTime},
    {"guoQing_BigSwitch_Flag", 0, &ScenePath::guoQingBigSwitchFlag},
    {"Prop_GuoQing_Announce_Flag", 0, &ScenePath::isPropGuoQingAnnounceFlag},
    {"whatLevel_Prop_GuoQing", 5, &ScenePath::whatLevelPropGuoQing},
    {"storymode_switch", 1, &ScenePath::storySwitch},
    {"inter_startlevel_switch", 0, &ScenePath::interStartlevelSwitch},
    {"insterplay_leve_count", 1, &ScenePath::insterPlayLeveCount},
    {"chapteranim", 1, &ScenePath::chapteranim_version},
    {"unlockDecorateStarCount", 15, &ScenePath::unlockDecorateStarCount},
    {"room2_unlock", 24, &ScenePath::room2_Unlock},
    {"room3_unlock", 50, &ScenePath::room3_Unlock},
};

void ReportFirstVersion() {
    if (Preferences::GetInt("IsReportVersion", 1) != 1) return;
    TGAEvent::TrackUserUpdateProperty("first_vision", CommonUtils::GetVerName());
    GameDataManager::SetIntToPrefs("IsReportVersion", 2);
}

}  // namespace

void SwitchSnapshot::Init() {
    ScenePath& board = *ScenePath::Instance;
    for (const auto& value : kBoard) board.*value.lands = Preferences::GetInt(value.key, value.otherwise);
    board.commentDialogEnable = GameDataManager::GetBoolFromPrefs("CommentDialogEnable", true);
    board.bannerEnable = GameDataManager::GetBoolFromPrefs("banner_enable", false);
    board.noticeOpen = board.noticeSwitch == 1 ? 1 : Preferences::GetInt("noticeABTest");
    CalcGame1CountDownABTestType();
    ReportABTestInfo();
    ComplianceGate::StartCheckFCM();
    board.loadConfigFinished = true;
    ReportFirstVersion();
}

void SwitchSnapshot::CalcGame1CountDownABTestType() {
    int& group = ScenePath::Instance->game1CountDownABTestType;
    try {
        group = ABTest::CalcABTestType(Preferences::GetString("ab_game1_countdown_weight", "100"),
                                       "game1CountDownABTestType");
    } catch (const std::exception&) {
        Log::Error("解析Game1倒计时功能ABTest权重字段失败");
        group = 0;  // for this run; a mended configuration draws the real one
    }
}

void SwitchSnapshot::ReportABTestInfo() {
    const int group = Preferences::GetInt("RemoteConfigABTestType", -1);
    TGAEvent::TrackUserUpdateProperty("abt_segment", Format("ab_remoteconfig_{}", group));
}
