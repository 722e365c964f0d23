/*
 * Draws experiment groups by weighted chance and stores them in the preferences. DrawGroup serves
 * the fixed table of two-group experiments and reports the result to analytics.
 * DrawRemoteConfigGroup finds this store's weights and hands them to CalcABTestType, which returns
 * a stored group if there is one and otherwise draws among the weights that ParseABTestWeight
 * reads. Malformed weights travel up as an exception, which DrawRemoteConfigGroup turns into -1.
 */
#include "game/startup/config/ab_test.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/files/preferences.h"
#include "game/core/phone/phone.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/tools/joined.h"
#include "game/platform/reports/tga_event.h"
#include "game/startup/config/remote_config.h"

namespace {

constexpr int kLargestWeight = 10'000;  // beyond any sense; sums stay numbers

struct Experiment {
    const char* groupKey;
    const char* weightKey;
    int weight;       // per cent, when the configuration has none
    bool belowIsOne;  // does the weight count for group 1, or for group 0?
    const char* property;
};
constexpr Experiment kExperiments[] = {
    {PrefsKey::scanGroup, PrefsKey::ScanABTestKey, 100, false, "abt_scan"},
    {"GardenAB", PrefsKey::GardenABTest, 50, true, "abtest_garden"},
    {PrefsKey::RoleABTest, PrefsKey::RoleABTest, 100, true,
     "RoleABTest"},  // the group takes the weight's place
    {PrefsKey::noticeGroup, PrefsKey::NoticeABTest, 100, false, "newestAB"},
    {PrefsKey::TravelAB, PrefsKey::TravelABTest, 50, true, "abtest_travel"},
};

// Two experiments tell by their stored weight; a scan weight of 0 draws again at every start.
bool IsDrawn(const Experiment& test) {
    // As a string_view the key is compared by its text; two plain char pointers would be compared
    // by address.
    const std::string_view group = test.groupKey;
    if (group == PrefsKey::scanGroup) return Preferences::GetInt(test.weightKey) != 0;
    return Preferences::Has(group == PrefsKey::TravelAB ? test.weightKey : test.groupKey);
}

}  // namespace

std::vector<int> ABTest::ParseABTestWeight(const std::string& weightStr) {
    Log::Write("weightStr----->   " + weightStr);
    std::vector<int> weights;
    for (const std::string& part : Joined::Split(weightStr, '_')) {
        const int weight = IntOf(Json(part), -1);
        // Text that is no number comes back as the fallback -1 and is refused here together with
        // negative weights.
        if (weight < 0 || weight > kLargestWeight) throw std::runtime_error("解析失败");
        weights.push_back(weight);
    }
    // The remainder is added even when it is 0, so there is one group more than the text names:
    // "100" becomes 100 and 0. "60_60" is already over 100 and also gets 0, since a negative
    // weight would upset the draw.
    weights.push_back(std::max(0, 100 - std::accumulate(weights.begin(), weights.end(), 0)));
    return weights;
}

int ABTest::CalcABTestType(const std::string& weightStr, const std::string& key) {
    const int kept = Preferences::GetInt(key, -1);
    Log::Write(Format("targetABTestType: {}", kept));
    // Comes before the weights are parsed, so new or malformed weights can't move a player who
    // already has a group.
    if (kept >= 0) return kept;
    const std::vector<int> weights = ParseABTestWeight(weightStr);
    for (const int weight : weights) Log::Write(Format("array  weightStr--->{}", weight));
    const int group = GameDataManager::CalcRandomWeightFromArray(weights);
    // A draw without a result isn't stored, and the next call tries again.
    if (group >= 0) GameDataManager::SetIntToPrefs(key, group);
    return group;
}

void ABTest::DrawGroup(std::string_view groupKey, const Json& config) {
    // `groupKey` must be one of the table's keys, because the row found is used at once.
    const Experiment& test = *std::find_if(std::begin(kExperiments), std::end(kExperiments),
                                           [&](const Experiment& e) { return groupKey == e.groupKey; });
    if (IsDrawn(test)) return;

    const int weight = RemoteConfig::ParseIntFromConfigDict(config, test.weightKey, test.weight);
    // The comparison yields 0 or 1. A roll of 20 against a weight of 50 lies below it, which means
    // group 1 where belowIsOne is set and group 0 where it isn't.
    const int group = (Random::Range(0, 100) < weight) == test.belowIsOne;
    Preferences::SetInt(test.groupKey, group);
    if (groupKey == PrefsKey::scanGroup)
        TGAEvent::TrackUserUpdateProperty(test.property, std::to_string(group));
    else
        TGAEvent::TrackUserUpdateProperty(test.property, group);
}

int ABTest::DrawRemoteConfigGroup(const Json& tests) {
    // The two lists run in parallel: with stores "Oppo|Huawei" and weights "100|50_50", Huawei
    // gets "50_50". '|' parts the stores, '_' the groups within one store.
    const auto weights = Joined::Split(TextIn(tests, PrefsKey::abTestRemoteConfigWeightKey, "100"), '|');
    const auto stores = Joined::Split(TextIn(tests, PrefsKey::abTestchannelname), '|');
    const std::string store = CommonUtils::GetChannelName();
    const auto place = static_cast<size_t>(std::ranges::find(stores, store) - stores.begin());
    const bool isListed = !store.empty() && place < stores.size();
    // "apple" takes part even when it isn't listed, and then with the single weight "100".
    if (!isListed && store != "apple") {
        Log::Write("==========该渠道未开启ABTest，方案：A");
        return -1;
    }
    try {
        // at() throws when there are fewer weights than stores, so a short list ends in the same
        // handler as malformed weights. Nothing has been stored by then, so a later start can
        // still draw.
        return CalcABTestType(isListed ? weights.at(place) : "100", PrefsKey::remoteConfigABTestTypeKey);
    } catch (const std::exception&) {
        Log::Error("ab_remote_config_weight has no weights for " + store);
        return -1;
    }
}
