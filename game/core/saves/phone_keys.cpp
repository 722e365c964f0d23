#include "game/core/saves/phone_keys.h"

#include <algorithm>
#include <set>
#include <string>

#include "engine/files/preferences.h"
#include "game/core/saves/count_keys.h"
#include "game/core/saves/home_keys.h"
#include "game/core/saves/prefs_key.h"

namespace PhoneKeys {

// One that ends with an underscore is followed by a name.
static constexpr std::string_view phones[] = {
    // ---- settings
    "music_on", "sound_on", "vibrate_on",

    // ---- consents, and who may play at which hours
    "UserChooseAgree", "Adult", PrefsKey::adultReported, "verifyTime", "verifyDate", "firstShowIDFA",
    PrefsKey::Current_IDFA_request_interval,

    // ---- the account: whose progress is here, and how they log in
    PrefsKey::LocalCidKey, PrefsKey::OnceUpdateHistory, PrefsKey::AutoLoginKey, PrefsKey::LoginTypeKey,
    PrefsKey::LoginOpenIDKey, PrefsKey::LoginNickNameKey, PrefsKey::LoginAvatarURLKey,

    // ---- the installation: when, from where, and what it has downloaded
    PrefsKey::appFirstOpenedStateKey, PrefsKey::appFirstOpenedFlagKey, PrefsKey::installVersionRecordedKey,
    PrefsKey::installedAt, PrefsKey::LTV0_Time, "newUser", "lastLoginTime", "loginTime", "CN_LoginTime",
    "PlayerLoginDays", "LoadingDays", "MaxLoadingDays", "LastLoadingDay", "adjustNetWork", "fcmNetWork",
    "reyunTracker", PrefsKey::ClickDeeplinkAct, PrefsKey::UserCreativeKey, PrefsKey::IsNewIdeaGameUser,
    PrefsKey::HomeUIState, "localPKG", PrefsKey::SkinImageUpdateVersionCode,
    PrefsKey::AppearanceImageUpdateVersionCode, PrefsKey::AppearanceAssetUpdateVersionCode,

    // ---- the guides of its first day, which mostly come before anybody can log in
    PrefsKey::galleryTutorialEnableKey, "game1_tuto_finished", HomeKeys::storyGuide,

    // ---- the groups it was drawn into
    PrefsKey::remoteConfigABTestTypeKey, PrefsKey::game1CountDownABTestTypeKey, PrefsKey::scanGroup,
    PrefsKey::ScanABTestKey, "GardenAB", PrefsKey::GardenABTest, PrefsKey::RoleABTest, PrefsKey::noticeGroup,
    PrefsKey::NoticeABTest, PrefsKey::TravelAB, PrefsKey::TravelABTest, Game2PrefsKey::userTestTypeKey,

    // ---- reports that are sent once, and sums for them
    PrefsKey::firstOpenReported, PrefsKey::IsReportVersion, "install_version", "install_channelname",
    "KeyEventsName", "KeyEventsTriggerCount", "GardenRecord", "firstStartEdtior", "decorationadjust",
    "newNext", "find1", "find3", "find5", "story1", "story3", "remain1", "remain7", "remain14", "300adjust",
    "500adjust", "800adjust", "firstAd", "firstReward", "firstInter", "ltv0", "interIndex", "totalEcpm",
    "rewardIndex", "rewardtotalEcpm", "interstitial_frequency", "reward_frequency",

    // ---- when it last opened a window by itself, showed an advert, or asked for a rating or an opinion
    "DailySignShowTime", "ChrismasShowCaseTime", PrefsKey::finishedLevelCountKey,
    PrefsKey::lastInterLevelCountKey, PrefsKey::commentDialogEnableKey, PrefsKey::commentDialogShownKey,
    PrefsKey::commentDialogWaitLoopKey, PrefsKey::commentDialogCurrentLoopNumKey,
    PrefsKey::commentDialogLoopCounterKey, PrefsKey::commentDialogLoopKey, PrefsKey::questionSurveyKey,
    PrefsKey::questionSurveyCountKey,

    // ---- props that no account keeps: their owner would find none again
    CountKey::candles, CountKey::clocks,

    // ---- gift codes that were used: else a second account would make them good again
    PrefsKey::CDKey};

static std::set<std::string, std::less<>>& Switches() {
    static auto& keys = *new std::set<std::string, std::less<>>;
    return keys;
}

bool Has(std::string_view key) {
    return Switches().contains(key) || std::ranges::any_of(phones, [&](std::string_view own) {
               return own.ends_with('_') ? key.starts_with(own) : key == own;
           });
}

void Add(std::string_view key) { Switches().emplace(key); }

void DeleteAllOthers() {
    for (const std::string& key : Preferences::KeysBeginningWith(""))
        if (!Has(key)) Preferences::Delete(key);
}

}  // namespace PhoneKeys
