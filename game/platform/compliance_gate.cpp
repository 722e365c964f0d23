/*
 * Decides whether the play-time rules for minors apply to this installation. StartCheckFCM makes
 * Look wait for an advert network to turn up in ScenePath, and Look hands it once to Attribution.
 * CheckFCM sorts a network into organic or not, and CheckFCMSwitch looks up the server's tables,
 * kept as JSON in the preferences, under store name plus that class. The outcome goes to
 * AntiAddictionMgr's switches and to hasFCMSwitch, which must be true before CheckFCM has the
 * player asked for proof of age.
 */
#include "game/platform/compliance_gate.h"

#include <algorithm>
#include <cctype>
#include <optional>

#include "engine/core/log.h"
#include "engine/files/preferences.h"
#include "game/core/c_func.h"
#include "game/core/dates.h"
#include "game/core/phone.h"
#include "game/core/scene_path.h"
#include "game/platform/anti_addiction_mgr.h"
#include "game/platform/attribution.h"
#include "game/platform/channel_table.h"

namespace ComplianceGate {

static bool waiting = false;

void StartCheckFCM() { waiting = true; }
void StopCheckFCM() { waiting = false; }

void Look() {
    const std::string& network = ScenePath::Instance->network;
    if (!waiting || network.empty()) return;
    // Cleared before the answer is passed on, so that a later Look doesn't report the same network
    // again.
    waiting = false;
    Attribution::Learn(network, Attribution::NetworkWait);
}

// True when the installation time in ltv0_Time lies before the date. A date that can't be parsed
// gives false, so such a limit exempts nobody.
bool StartedBefore(const std::string& date) {
    DateTime limit, first = Clock::Now();
    Dates::Parse(Preferences::GetString("ltv0_Time"), first);
    return Dates::Parse(date, limit) && first < limit;
}

// Only the beginning counts, in whatever case: "ORGANIC_x" is Organic, "ads" is NonOrganic. An
// empty name stays empty, so the key is then the store's name alone.
static std::string ClassOf(std::string network) {
    if (network.empty()) return "";
    // The unsigned char matters: tolower is undefined for negative values, which a plain char may
    // hold outside ASCII.
    std::ranges::transform(network, network.begin(), [](unsigned char c) { return std::tolower(c); });
    return network.starts_with("organic") ? "Organic" : "NonOrganic";
}

void CheckFCM(const std::string& netWork, int) {
    // The answer is here, so Look needn't wait for one any longer.
    StopCheckFCM();
    Log::Write("Check FCM: " + netWork);
    CheckFCMSwitch(ClassOf(netWork));
    if (ScenePath::Instance->hasFCMSwitch && AntiAddictionMgr::instance)
        AntiAddictionMgr::instance->CheckCertifiction();
}

// Repeats the decision from the network kept in fcmNetWork, and does nothing while none is kept.
void CheckAgain(int source) {
    const std::string network = Preferences::GetString("fcmNetWork");
    if (!network.empty()) CheckFCM(network, source);
}

// 1.2.3 is 123; nothing for a name that is no number without its points.
static std::optional<int> VersionNumber() {
    std::string name = CommonUtils::GetVerName();
    std::erase(name, '.');
    if (name.empty() || !std::ranges::all_of(name, [](unsigned char c) { return std::isdigit(c); }))
        return {};
    return CFunc::ObjToInt32(name);
}

// This installation's number in one of the server's tables.
static std::optional<int> Entry(const char* table, const std::string& key) {
    // The table must stay in a local here, since the value found is a reference that may point
    // into it.
    const Json rules = ParseJson(Preferences::GetString(table));
    const Json& value = ForChannel(rules, key);
    if (value.is_null()) return {};
    return IntOf(value);
}
static bool Has(const char* table) { return !Preferences::GetString(table).empty(); }

void CheckFCMSwitch(const std::string& temp) {
    ScenePath& board = *ScenePath::Instance;
    // Players from before the limit are exempt, whatever the tables say.
    if (!board.fcmtime.empty() && StartedBefore(board.fcmtime)) return AntiAddictionMgr::SetSystemSwitch(0);

    // For a store "abc" and an organic player the key is "abcOrganic"; ForChannel falls back to
    // "moren" if there is no such entry.
    const std::string key = CommonUtils::GetChannelName() + temp;
    Log::Write("fcm_switch: " + Preferences::GetString("fcm_switch") + " key: " + key);
    // Stays false on each early return below, so a table without a fitting entry means that
    // CheckFCM asks nobody.
    board.hasFCMSwitch = false;
    if (Has("fcm_switch")) {
        const auto on = Entry("fcm_switch", key);
        if (!on) return;
        AntiAddictionMgr::SetSystemSwitch(*on);
    }
    // Comes after fcm_switch because it overrides it: with an entry of 123, version 1.2.3 or 1.2.4
    // turns the rules off, while 1.2.2 leaves them as they were set.
    if (Has("fcm_version")) {
        const auto from = Entry("fcm_version", key), version = VersionNumber();
        if (!from || !version) return;
        if (*version >= *from) AntiAddictionMgr::SetSystemSwitch(0);
    }
    if (Has("fcm_holiday")) {
        const auto holidays = Entry("fcm_holiday", key);
        if (!holidays) return;
        AntiAddictionMgr::SetHolidaySwitch(*holidays);
    }
    // A missing table is skipped above, but without fcm_switch itself there is no decision to act
    // on.
    board.hasFCMSwitch = Has("fcm_switch");
}

}  // namespace ComplianceGate
