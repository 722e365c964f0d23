/*
 * Works out whether the play-time rules apply, from JSON tables in the preferences. CheckFCM turns
 * the network into a class, CheckFCMSwitch looks up the channel name plus that class and sets the
 * switches in AntiAddictionMgr, and then the manager is told to check the player. While no network
 * is known, StartCheckFCM lets Look watch the board each frame and pass the first name to
 * Attribution::Learn, which leads back to CheckFCM. CheckAgain repeats the decision with the
 * stored network.
 */
#include "game/platform/rules/compliance_gate.h"

#include <algorithm>
#include <cctype>
#include <optional>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/phone.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/screen_tools.h"
#include "game/platform/phone/channel_table.h"
#include "game/platform/reports/tga_event.h"
#include "game/platform/rules/anti_addiction_mgr.h"
#include "game/platform/rules/attribution.h"

namespace ComplianceGate {

static bool waiting = false;

void StartCheckFCM() {
    Log::Write("waiting for the network: " + ScenePath::Instance->network);
    waiting = true;
}
void StopCheckFCM() { waiting = false; }

void Look() {
    const std::string& network = ScenePath::Instance->network;
    if (!waiting || network.empty()) return;
    // Cleared here because Learn may drop the name when an answer is kept already; CheckFCM, which
    // also ends the waiting, isn't reached then.
    waiting = false;
    Attribution::Learn(network, Attribution::NetworkWait);
}

bool StartedBefore(const std::string& date) {
    DateTime limit;
    // A date that can't be read gives false, and the tables decide.
    return Dates::Parse(date, limit) && !SAUtil::DaysToFirstLoginDate(date);
}

static std::string ClassOf(std::string network) {
    if (network.empty()) return "";
    // The characters pass as unsigned because tolower is undefined for negative values, which
    // bytes outside ASCII can have as plain char.
    std::ranges::transform(network, network.begin(), [](unsigned char c) { return std::tolower(c); });
    // Only the beginning counts: "organic-olduser" is Organic, while "non_organic" is NonOrganic.
    return network.starts_with("organic") ? "Organic" : "NonOrganic";
}

void CheckFCM(const std::string& netWork, int) {
    StopCheckFCM();
    Log::Write("Check FCM: " + netWork);
    // The order of the tests matters, since CheckFCMSwitch is what brings hasFCMSwitch up to date.
    // When it leaves early for an old installation, the flag keeps its former value.
    if (CheckFCMSwitch(ClassOf(netWork)) && ScenePath::Instance->hasFCMSwitch && AntiAddictionMgr::instance)
        AntiAddictionMgr::instance->CheckCertifiction();
}

void CheckAgain(int source) {
    const std::string network = Preferences::GetString(Attribution::firstAnswerKey);
    if (network.empty()) return;
    Log::Write("CheckFCMSwitch channel 3333333333333:" + network);
    // Goes round Learn, which would return at once because this network is already stored.
    CheckFCM(network, source);
    TGAEvent::TrackUserUpdateProperty("localnetwork", std::to_string(source));
}

// 1.2.3 is 123; nothing for a name that is no number without its points.
static std::optional<int> VersionNumber() {
    std::string name = CommonUtils::GetVerName();
    std::erase(name, '.');
    // all_of is true for an empty text, so that case needs its own test.
    if (name.empty() || !std::ranges::all_of(name, [](unsigned char c) { return std::isdigit(c); }))
        return {};
    return CFunc::ObjToInt32(name);
}

// This installation's number in one of the server's tables.
static std::optional<int> Entry(const char* table, const std::string& key) {
    const Json rules = ParseJson(Preferences::GetString(table));
    const Json& value = ForChannel(rules, key);
    // Null means that the table says nothing about this key, which is different from an entry of
    // 0.
    if (value.is_null()) return {};
    return IntOf(value);
}
static bool Has(const char* table) { return !Preferences::GetString(table).empty(); }

bool CheckFCMSwitch(const std::string& temp) {
    ScenePath& board = *ScenePath::Instance;
    // An installation older than fcmtime is exempt, whatever the tables say. For the others, a
    // table that is absent is passed over, while one without this key ends the check with false;
    // switches set before that point stay as they are.
    if (StartedBefore(board.fcmtime)) {
        AntiAddictionMgr::SetSystemSwitch(0);
        return true;
    }

    const std::string key = CommonUtils::GetChannelName() + temp;
    Log::Write("fcm_switch: " + Preferences::GetString(PrefsKey::fcm_switch) + " key: " + key);
    board.hasFCMSwitch = Has(PrefsKey::fcm_switch);
    if (board.hasFCMSwitch) {
        const auto on = Entry(PrefsKey::fcm_switch, key);
        if (!on) return false;
        AntiAddictionMgr::SetSystemSwitch(*on);
    }
    const std::optional<int> version = VersionNumber();
    Log::Write(Format("fcm_version: {} code: {} version: {}", Preferences::GetString(PrefsKey::fcm_version),
                      CommonUtils::GetVerCode(), version.value_or(0)));
    if (Has(PrefsKey::fcm_version)) {
        const auto from = Entry(PrefsKey::fcm_version, key);
        if (!from || !version) return false;
        // Has to come after the first table, whose switch it overrides. With 120 in the table,
        // version 1.2.3 counts as 123 and turns the rules off, while 1.1.9 counts as 119 and
        // leaves the switch alone.
        if (*version >= *from) AntiAddictionMgr::SetSystemSwitch(0);
    }
    if (Has(PrefsKey::fcm_holiday)) {
        const auto holidays = Entry(PrefsKey::fcm_holiday, key);
        if (!holidays) return false;
        AntiAddictionMgr::SetHolidaySwitch(*holidays);
    }
    return true;
}

}  // namespace ComplianceGate
