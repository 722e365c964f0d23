/*
 * Takes the server's JSON of switches apart, keeps each value it parses under its own key in the
 * preferences and copies some of them to the ScenePath board. ParseRemoteConfigCoroutine goes
 * through the table from top to bottom: plain switches come from the constexpr lists by way of
 * Read, while group draws, play-time rules and tables by channel need steps of their own. The
 * order counts, since AddRoomGoals and GardenTutor use values that an earlier list has just
 * stored. The Parse methods do the storing, so asking for a value also overwrites what an earlier
 * run kept. ScenePath::Instance must exist before the table is read.
 */
#include "game/startup/config/remote_config.h"

#include <span>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/phone.h"
#include "game/core/saves/phone_keys.h"
#include "game/core/saves/prefs_key.h"
#include "game/platform/phone/channel_table.h"
#include "game/platform/rules/anti_addiction_mgr.h"
#include "game/platform/rules/attribution.h"
#include "game/platform/rules/compliance_gate.h"
#include "game/startup/config/ab_test.h"

namespace {

// One whole-number switch: its name in both the JSON and the preferences, the value that holds
// when the table gives none, and the board field to fill, if there is one.
struct Switch {
    const char* key;
    int otherwise;
    int ScenePath::* lands = nullptr;  // on the board; the others are read from the preferences
};

constexpr Switch kAdverts[] = {
    {PrefsKey::interStartLevelKey, 2},       {PrefsKey::interIntervalKey, 2},
    {PrefsKey::StoryInterIntervalKey, 2},    {PrefsKey::commentDialogLoopNumKey, 1},
    {PrefsKey::commentDialogIntervalKey, 2}, {PrefsKey::allSplashEnableKey, 0},
    {PrefsKey::firstSplashEnableKey, 0},     {PrefsKey::bannerEnableKey, 0},
    {PrefsKey::interCDTimeKey, 60},          {PrefsKey::rewardTemplateIntervalRowKey, 2},
    {PrefsKey::dynamicPropWaitTimeKey, 20},
};

constexpr Switch kLevels[] = {
    {PrefsKey::levelVersionNumber, 0},
    {PrefsKey::guoQingBigSwitchFlagKey, 0},
    {PrefsKey::isPropGuoQingAnnounceFlagKey, 0},
    {PrefsKey::whatLevelPropGuoQingKey, 5},
    {PrefsKey::storySwitch, 1},
    {PrefsKey::StoryCountDownTime1, 180},
    {PrefsKey::StoryCountDownTime2, 120},
    {PrefsKey::StoryCountDownTime3, 100},
    {PrefsKey::interStartlevelSwitchKey, 0},
    {PrefsKey::insterPlayLeveCountKey, 1},
    {PrefsKey::questionSurveySwitchKey, 0, &ScenePath::questionSwitch},
    {PrefsKey::pushABTestSwitch, 0},
    {PrefsKey::chapteranimVersionState, 1},
    {"unlockDecorateStarCount", 15},
    {PrefsKey::Room2_Unlock, 25},
    {PrefsKey::Room3_Unlock, 50},
};

constexpr Switch kHome[] = {
    {PrefsKey::IDFA_request_switch, 1}, {PrefsKey::IDFA_request_interval, 4},
    {PrefsKey::projectVersion, 0},      {PrefsKey::beeInterval, 120},
    {PrefsKey::waterLimit, 3},          {PrefsKey::beeCoinPercent, 150},
    {PrefsKey::loginOffered, 0},        {"wechat_login_Switch", 0},
    {"douyin_login_Switch", 0},         {PrefsKey::travelInspireSwitch, 1},
};

// These land on the board at once, so the rest of the same run sees them without asking the
// preferences.
constexpr Switch kFeatures[] = {
    {PrefsKey::NoticeABSwitch, 0, &ScenePath::noticeSwitch},
    {"lottery_switch", 0, &ScenePath::lotterySwitch},
    {"main_switch", 0, &ScenePath::specialTabwitch},
    {"guide_firsthome_switch", 0, &ScenePath::guide_FirsthomeSwitch},
    {"guide_firstgarden_switch", 0, &ScenePath::guide_FirstGardenSwitch},
    {"fashion_switch", 0, &ScenePath::fashion_switch},
    {"fashion_abswitch", 0, &ScenePath::fashion_abswitch},
};

constexpr Switch kEvents[] = {
    {"springfestional_22_switch", 0, &ScenePath::CurrentActivitySwitch},
    {"yy_openads_switch", 0, &ScenePath::interPageSwitch},
    {"fcmreward_switch_android", 0, &ScenePath::fcmRewardVersion},
    {PrefsKey::newlevel_switch, 0},
};

// The preferences are written for every switch, and the board only where lands points to a field.
// The value is returned too, for callers that derive something else from it.
int Read(const Json& config, const Switch& value) {
    const int read = RemoteConfig::ParseIntFromConfigDict(config, value.key, value.otherwise);
    if (value.lands) ScenePath::Instance->*value.lands = read;
    return read;
}
void Read(const Json& config, std::span<const Switch> all) {
    for (const Switch& value : all) Read(config, value);
}

// The rooms are among what the player's stars open next.
void AddRoomGoals() {
    // The second name of each pair is a preference key whose number is the count of stars. No
    // fallback is given to GetInt, so kLevels must have been read before, as it stores all three.
    constexpr const char* rooms[][2] = {{"room1", "unlockDecorateStarCount"},
                                        {"room2", PrefsKey::Room2_Unlock},
                                        {"room3", PrefsKey::Room3_Unlock}};
    // The room's name also gives its text key: room2 becomes room2_name.
    for (const auto& [room, stars] : rooms)
        FinishUnlockManager::UnlockItemList.push_back(FinishUnlockManager::CreatUnlockInfo(
            Preferences::GetInt(stars), room, UnlockItemType::Room, std::string(room) + "_name"));
}

// The group is drawn first and then overruled: a scanswitch other than 0 puts the player in group
// 1 whatever the draw gave, while 0 writes the drawn group back unchanged.
void ReadScan(const Json& config) {
    const bool everybody = Read(config, {"scanswitch", 0}) != 0;
    ABTest::DrawGroup(PrefsKey::scanGroup, config);
    Preferences::SetInt(PrefsKey::scanGroup, everybody ? 1 : Preferences::GetInt(PrefsKey::scanGroup));
}

// Who has played since before the rules came into force is left in peace.
void ReadPlayTimeRules(const Json& config, const std::string& channel) {
    ScenePath& board = *ScenePath::Instance;
    RemoteConfig::ParseStringFromConfigDict(config, PrefsKey::fcm_system_switch, "faxingren");
    board.fcmtime = RemoteConfig::ParseStringFromConfigDict(config, PrefsKey::fcm_time, "");
    // Leaves early, so for such a player fcm_switch and fcm_version are not read and their
    // preferences stay as an earlier run left them. The cut-off time itself is already stored by
    // now.
    if (ComplianceGate::StartedBefore(board.fcmtime)) return AntiAddictionMgr::SetSystemSwitch(0);
    const std::string table = RemoteConfig::ParseDicFromConfigDict(config, PrefsKey::fcm_switch, "");
    Log::Write("FCM channel: " + table + " channel: " + channel);
    const Json rules = ParseJson(table);
    // With null there is nothing for this channel, and the switch stays as it was. Otherwise the
    // board's present setting is the fallback for a value that cannot be used.
    if (const Json& value = ForChannel(rules, channel); !value.is_null()) {
        AntiAddictionMgr::SetSystemSwitch(IntOf(value, board.systemSwitch));
        // Only the log differs here: the first text says that the table names this very channel,
        // the second that ForChannel found the value in another way.
        const char* const whose =
            rules.contains(channel) ? "_systemSwitch1111111111111: " : "_systemSwitch22222222222222222: ";
        Log::Write(whose + std::to_string(board.systemSwitch));
    }
    Log::Write(Format("FCM channel 2222: {}", board.systemSwitch));
    RemoteConfig::ParseDicFromConfigDict(config, PrefsKey::fcm_version, "");
}

// A known network goes first. Without one, a player who is not new is handed over as olduser, and
// for a new player nothing is set at all.
void HandOverAttribution() {
    if (const std::string network = Preferences::GetString(Attribution::networkKey); !network.empty())
        ComplianceGate::setDownloadDialog(network);
    else if (!RemoteConfig::IsNewUser())
        ComplianceGate::setDownloadDialog("olduser");
}

}  // namespace

// A later step may rely on what an earlier one stored, so new switches belong before the first
// line that uses them.
void RemoteConfig::ParseRemoteConfigCoroutine(const std::string& content) {
    const Json config = ParseJson(content);
    const std::string channel = CommonUtils::GetChannelName();
    ScenePath& board = *ScenePath::Instance;

    Read(config, kAdverts);
    ParseStringFromConfigDict(config, PrefsKey::abTestGame1CountDownWeightKey, "100");
    Read(config, kLevels);
    // Has to follow kLevels, which puts the star thresholds into the preferences.
    AddRoomGoals();
    ReadScan(config);
    Read(config, kHome);
    ABTest::DrawGroup("GardenAB", config);
    ABTest::DrawGroup(PrefsKey::RoleABTest, config);
    // The switch is turned into a number that starts at 1: 0 gives 1, everything else gives 2.
    board.finishiType = Read(config, {"finishUI_switch", 0}) != 0 ? 2 : 1;
    Read(config, kFeatures);
    // Needs kFeatures to have been read, as guide_FirstGardenSwitch lands on the board there. Only
    // a switch of exactly 1 gives 2; a 0 or a 3 gives 1.
    board.GardenTutor = board.guide_FirstGardenSwitch == 1 ? 2 : 1;
    ABTest::DrawGroup(PrefsKey::noticeGroup, config);
    ABTest::DrawGroup(PrefsKey::TravelAB, config);
    board.showFestivalKnot = false;
    board.InterstitialEcpm =
        static_cast<float>(NumberOf(ParseStringFromConfigDict(config, "InterstitialEcpm", "0.01")));
    board.RewardVideoEcpm =
        static_cast<float>(NumberOf(ParseStringFromConfigDict(config, "RewardVideoEcpm", "0.01")));
    Read(config, {"storyGuideSwitch", 0, &ScenePath::storyGuideSwitch});
    Read(config, {PrefsKey::sign_switch, 0, &ScenePath::SignSwitch});

    ReadPlayTimeRules(config, channel);
    ParseDicFromConfigDict(config, PrefsKey::fcm_holiday, "");
    // The whole table is kept as text, and then parsed again to pick this channel's wait. The wait
    // already on the board is the fallback.
    const std::string waits = ParseDicFromConfigDict(config, PrefsKey::inter_cd_opentime_switch, "");
    board.firstInteristialCD =
        static_cast<float>(NumberOf(ForChannel(ParseJson(waits), channel), board.firstInteristialCD));
    Read(config, {"travelguide_switch", 0, &ScenePath::travelGuideSwitch});
    Read(config, {"grc_switch", 0, &ScenePath::grc_switch});
    board.grc_system = ParseStringFromConfigDict(config, "grc_system", "");
    Read(config, {PrefsKey::Weather_Switch, 0, &ScenePath::weather_Switch});
    HandOverAttribution();
    Read(config, kEvents);
    // The text methods do not save by themselves, so this writes out what came after the last
    // whole number.
    Preferences::Save();
}

// Whole numbers are cut to 32 bits, so 4294967301, which is 4294967296 + 5, arrives as 5.
// Everything else goes through IntOf with the built-in value as its fallback.
int RemoteConfig::ParseIntFromConfigDict(const Json& dict, std::string_view key, int defaultValue) {
    const Json& value = ValueIn(dict, key);
    // Only the low half of a number that is too large counts.
    const int read =
        value.is_number_integer() ? static_cast<int>(value.get<int64_t>()) : IntOf(value, defaultValue);
    // The fallback is stored like a real value: if a switch with a built-in 60 was kept as 90 and
    // then vanishes from the table, the preferences go back to 60.
    Preferences::SetInt(key, read);
    PhoneKeys::Add(key);
    Preferences::Save();
    return read;
}

std::string RemoteConfig::ParseStringFromConfigDict(const Json& dict, std::string_view key,
                                                    std::string_view defaultStr) {
    const std::string read = TextIn(dict, key, defaultStr);
    Preferences::SetString(key, read);
    PhoneKeys::Add(key);
    return read;
}

// Accepts only a JSON object and keeps it as text, which callers parse again when they need an
// entry. A list, a number or a plain string counts as missing and gives the fallback.
std::string RemoteConfig::ParseDicFromConfigDict(const Json& dict, std::string_view key,
                                                 std::string_view defaultStr) {
    const Json& value = ValueIn(dict, key);
    const std::string read = value.is_object() ? JsonText(value) : std::string(defaultStr);
    Preferences::SetString(key, read);
    PhoneKeys::Add(key);
    return read;
}

// Nothing is shown unless the play-time switch stands at exactly 1.
bool RemoteConfig::ShowsNotices() {
    const std::string channel = CommonUtils::GetChannelName();
    if (ScenePath::Instance->systemSwitch != 1) return false;
    // The name only has to occur somewhere in the channel, so longer channel names match too. For
    // these stores the advert setting decides; for the others the answer is yes.
    for (const char* store : {"Huawei", "Yingyongbao", "Oppo", "Meizu"})
        if (channel.find(store) != std::string::npos) return ScenePath::Instance->allAdsEnableState;
    return true;
}

// A preference that was never written counts as 1, so a fresh installation is a new user until
// something stores 0.
bool RemoteConfig::IsNewUser() { return Preferences::GetInt(PrefsKey::galleryTutorialEnableKey, 1) != 0; }
