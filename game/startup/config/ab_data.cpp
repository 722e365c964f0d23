/*
 * Works out which group of an experiment a player falls into and whether the experiment applies to
 * them, from the server's settings and the shared `device` record. init asks clcABData for the
 * group and, when it differs from the stored one, writes it to `device` and to the caller's map of
 * user properties. Nothing is drawn at random: the bucket follows from the uid and the
 * experiment's name, so the same settings give the same group again. The static lookups by key go
 * through MainRoot's configuration and also answer while there is none.
 */
#include "game/startup/config/ab_data.h"

#include <algorithm>
#include <cctype>

#include "game/core/phone/phone.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/loader_tools.h"
#include "game/startup/packages/main_root.h"

namespace {

// In the order of ABKeys, because NameOf takes the enum's value as the index; a new key needs its
// name at the same place.
constexpr std::string_view kKeys[] = {"playWay", "finishUI"};
constexpr std::string_view kGroups[] = {"a", "b", "c", "d", "e", "f", "g"};

std::string NameOf(ABKeys key) { return std::string(kKeys[static_cast<size_t>(key)]); }

// Numbers past the last letter come out as digits, so a seventh comma in the shares still gives a
// usable name: group 7 is "7".
std::string GroupName(int group) {
    if (group >= 0 && group < static_cast<int>(std::size(kGroups))) return std::string(kGroups[group]);
    if (group == static_cast<int>(ABNums::noset)) return "noset";
    return group == static_cast<int>(ABNums::noinit) ? "noinit" : std::to_string(group);
}

bool Lists(const std::string& list, const std::string& wanted) { return Joined::Has(list, wanted, ','); }

const ABData* FindTest(ABKeys key) {
    if (!MainRoot::inst || !MainRoot::inst->config) return nullptr;
    const auto& tests = MainRoot::inst->config->ABTest;
    const auto found = tests.find(NameOf(key));
    return found == tests.end() ? nullptr : &found->second;
}

}  // namespace

ABData ABData::FromJson(const Json& json) {
    ABData test;
    test.open = IntIn(json, "open");
    test.ver = TextIn(json, "ver");
    test.channel = TextIn(json, "channel");
    test.arg = TextIn(json, "arg");
    test.stime = TextIn(json, "stime");
    test.etime = TextIn(json, "etime");
    test.newuser = IntIn(json, "newuser");
    test.ver_ab = TextIn(json, "ver_ab");
    if (const Json& more = ValueIn(json, "ab"); more.is_object()) test.ab = more;
    return test;
}

Json ABData::ToJson() const {
    return {{"open", open},   {"ver", ver},         {"channel", channel}, {"arg", arg}, {"stime", stime},
            {"etime", etime}, {"newuser", newuser}, {"ver_ab", ver_ab},   {"ab", ab}};
}

void ABData::init(ABKeys key, const std::string& appVer, std::map<std::string, std::string>& ABUserData) {
    const int group = clcABData(key, appVer);
    // Without a stored group getAB gives noset, which is the same -1 that clcABData returns for
    // "in none". A player outside all shares therefore leaves no entry and isn't marked as
    // changed.
    if (group == static_cast<int>(getAB(key))) return;
    UserABChanged = true;
    setAB(key, static_cast<ABNums>(group));
    // The shares become part of the property's name, so "50,50" with group 1 of playWay is entered
    // as "ab_playWay_50-50" = "b". New shares thus start a new property.
    std::string shares = arg;
    std::replace(shares.begin(), shares.end(), ',', '-');
    ABUserData["ab_" + NameOf(key) + "_" + shares] = GroupName(group);
}

int ABData::clcABData(ABKeys key, const std::string& appVer) const {
    // A forced group goes before the shares, and its letter may be in either case. A name that
    // matches no group falls through to the normal split.
    if (const auto forced = Joined::Split(ver_ab, '_'); forced.size() == 2 && forced[0] == appVer) {
        std::string letter = forced[1];
        std::transform(letter.begin(), letter.end(), letter.begin(),
                       [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
        for (int group = static_cast<int>(ABNums::noinit); group <= static_cast<int>(ABNums::g); group++)
            if (GroupName(group) == letter) return group;
    }
    const int bucket = getNewEnd(key, Fun::Get_EndNumber(device.uid, 2));
    if (arg.empty()) return -1;
    // The shares lie end to end as half-open ranges: "30,50" gives buckets 0 to 29 to group 0, 30
    // to 79 to group 1, and leaves 80 to 99 in none.
    int from = 0, group = 0;
    for (const std::string& share : Joined::Split(arg, ',')) {
        const int to = from + CFunc::ObjToInt32(share);
        if (from <= bucket && bucket < to) return group;
        from = to;
        group++;
    }
    return -1;
}

// Shifts the number by the sum of the name's character codes, so that one player doesn't land in
// the same bucket everywhere. From 10, playWay (sum 743) gives 53 and finishUI (sum 799) gives 9;
// with "50,50" that is group b in one and a in the other.
int ABData::getNewEnd(ABKeys key, int iENd) {
    for (const char letter : NameOf(key)) iENd += letter;
    return iENd % 100;
}

// Each condition can only shut the player out, and an empty one lets everybody pass. An unknown
// appVer passes the version list too, a date that can't be parsed sets no limit, and both end
// points belong to the period.
bool ABData::isOpen(ABKeys key, const std::string& appVer) const {
    if (open == 0) return false;
    const auto& known = device.ABTestNewUserData;
    if (newuser == 1 && std::find(known.begin(), known.end(), NameOf(key)) == known.end()) return false;
    if (!ver.empty() && !appVer.empty() && !Lists(ver, appVer)) return false;
    if (!channel.empty() && !Lists(channel, CommonUtils::GetChannelName())) return false;
    const DateTime now = Fun::Now();
    DateTime limit;
    if (!stime.empty() && Dates::Parse(stime, limit) && now < limit) return false;
    return etime.empty() || !Dates::Parse(etime, limit) || now <= limit;
}

ABNums ABData::getAB(ABKeys key) {
    const auto found = device.ABTestData.find(NameOf(key));
    return found == device.ABTestData.end() ? ABNums::noset : static_cast<ABNums>(found->second);
}

void ABData::setAB(ABKeys key, ABNums group) { device.ABTestData[NameOf(key)] = static_cast<int>(group); }

int ABData::getOpenValue(ABKeys key) {
    const ABData* const test = FindTest(key);
    return test ? test->open : -1;
}

bool ABData::CheckUserABChanged(ABKeys key) {
    const ABData* const test = FindTest(key);
    return test && test->UserABChanged;
}
