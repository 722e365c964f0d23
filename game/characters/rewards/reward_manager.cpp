/*
 * Gives the player drawn or bundled rewards, then opens a panel that shows them. Mission and trip
 * rewards start as row numbers, which Draw turns into items by weighted chance; these are credited
 * at once and passed to Present, which adds the friends' favour. The favour's celebration waits in
 * curRoleFavorable until ContinueReceived takes it, either when the panel closes or straight away
 * if none opened. So curRoleFavorable has to be filled before the giving starts.
 */
#include "game/characters/rewards/reward_manager.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/scene/node.h"
#include "game/characters/figures/character_mgr.h"
#include "game/characters/missions/mission.h"
#include "game/characters/rewards/reward_receive_ui.h"
#include "game/characters/roles/role_manager.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/guide/guide.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/owed.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/joined.h"
#include "game/level/props/panels.h"
#include "game/platform/reports/tga_event.h"

// The dereference relies on OnCreate having set Instance by the time Add returns.
RewardManager& RewardManager::Get() {
    if (!Instance) Node::Make("RewardManager")->Add<RewardManager>();
    return *Instance;
}

void RewardManager::OnCreate() {
    // A later duplicate stops here, so it does not ask to survive scene changes.
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
}

// ---- crediting

static void Credit(int code, int count) {
    using namespace GameDataManager;
    using namespace ItemCode;
    // Snacks and postcards keep their offset when they become travel items: FirstSnack + 2 turns
    // into firstFood + 2. A code that matches no branch credits nothing and leaves just a log
    // line.
    if (code == Coins)
        CurrencyMgr::DirectAddCoin(count);
    else if (code == Hints)
        GetSeekProperty(count);
    else if (code == Scans)
        setScanBtnNum(getScanBtnNum() + count);
    else if (code == Candles)
        setCandleCount(count);
    else if (code == Clocks)
        setClockCount(count);
    else if (IsSnack(code))
        TravelManager::AddTravelItem(TravelManager::firstFood + code - FirstSnack, count);
    else if (IsPostcard(code))
        TravelManager::AddTravelItem(TravelManager::firstPostcard + code - FirstPostcard, count);
    else
        Log::Write("item为-1时不给奖励");
}

// An Unused item is logged like the others but credits nothing.
static void CreditDrop(const RewardItem& item) {
    if (item.Code() != ItemCode::Unused) Credit(item.Code(), item.num);
    Log::Write("获取的奖励为:      " + item.name);
}

// ---- presents

void RewardManager::GiveReward(const RewardBundle& bundle) {
    using namespace ItemCode;
    // Zero tells the panel that nothing was drawn.
    int randomIndex = 0;
    for (const auto& [code, count] : bundle.rewards) {
        if (code == Coupons) {
            CurrencyMgr::addCoupon(count);
        } else if (code == AnySnack || code == AnyPostcard) {
            // One draw covers the whole entry: a count of 3 gives three of the same snack or
            // postcard, not three separate draws.
            const int drawn = code == AnySnack ? Random::Range(FirstSnack, LastSnack + 1)
                                               : Random::Range(FirstPostcard, LastPostcard + 1);
            Credit(drawn, count);
            randomIndex = PictureIndex(drawn);
        } else {
            Credit(code, count);
        }
    }
    // Plain goods are credited by now, so they do not depend on the panel. Outfits and themes are
    // given inside InitRewardItem.
    if (const auto panel = Panels::ShowRewardReceivedPanel()) panel->InitRewardItem(bundle, randomIndex);
}

// ---- missions and trips

static std::vector<int> AsNumbers(const std::vector<std::string>& texts) {
    std::vector<int> numbers;
    for (const std::string& text : texts) numbers.push_back(CFunc::ObjToInt32(text));
    return numbers;
}

// Yields at most one item for each id, in the order of the ids. An id that is listed twice is
// rolled twice.
std::vector<RewardItem> RewardManager::Draw(const std::vector<int>& rewardIDs) const {
    constexpr size_t candidatesInRow = 5;
    std::vector<RewardItem> drawn;
    for (const int id : rewardIDs) {
        // Ids count from 1, so id 1 reads index 0. With 20 rows, ids 0 and 21 are logged and
        // skipped, and the remaining ids are still drawn.
        if (id < 1 || id > std::ssize(rewardDropBag)) {
            Log::Error(Format("the reward table has no row {}", id));
            continue;
        }
        const auto candidates = rewardDropBag[static_cast<size_t>(id - 1)].Candidates(candidatesInRow);
        // The roll lies on a scale of 0 to 100. When DrawnBy returns null the row gives nothing.
        // The item is copied here, while the candidates still exist.
        if (const RewardItem* item = DrawnBy(Random::Range(0.f, 100.f), candidates)) drawn.push_back(*item);
    }
    return drawn;
}

// The reward ids come as one text: "3|7" draws once from row 3 and once from row 7.
void RewardManager::GetReward(const Mission& mission) {
    const MissionData& data = mission.data;
    missionFavorable = data.reward_favorable;
    Log::Error("GetReward Mission, rewardID: " + data.rewardid);
    TGAEvent::MissionRewardEvent("get_missionreward", data.rewardid);

    const std::vector<int> roles = AsNumbers(mission.getFavorRoleID());
    // Filled before GiveReward, because Present may call ContinueReceived at once, and that
    // empties this map.
    curRoleFavorable = {};
    for (const int role : roles) {
        Log::Warn(Format("curRoleID: {}", role));
        curRoleFavorable[role] = missionFavorable;
    }
    GiveReward(Draw(AsNumbers(Joined::Entries(data.rewardid, '|'))), roles, missionFavorable,
               data.missionstar);
}

// Takes the same path as a mission, except that the ids arrive as numbers and that the trip must
// be finished afterwards.
void RewardManager::GetTravelReward(const TravelRewardInfo& info) {
    curRoleFavorable = {};
    for (const int role : info.roleID) curRoleFavorable[role] = info.favorability;
    GiveTravelReward(Draw(info.rewardID), info.roleID, info.favorability);
}

// Leaves curRoleFavorable alone: a caller that wants the favour celebrated fills it first.
void RewardManager::GiveReward(const std::vector<RewardItem>& rewards, const std::vector<int>& roleID,
                               int favorability, int missionStar) {
    for (const RewardItem& item : rewards) {
        CreditDrop(item);
        TGAEvent::TrackItemReward("get_itemreward", item.name);
    }
    Present(rewards, roleID, favorability, missionStar);
}

void RewardManager::GiveTravelReward(const std::vector<RewardItem>& rewards, const std::vector<int>& roleID,
                                     int favorability) {
    for (const RewardItem& item : rewards) {
        CreditDrop(item);
        if (ItemCode::IsSnack(item.Code())) TGAEvent::TrackTravelGetFood("get_food", item.name);
        TGAEvent::TrackTravelGetReward("travel_getreward", item.name);
    }
    // With a panel, its close button finishes the trip. Without one it happens here, after Present
    // has run ContinueReceived, so the order is the same either way.
    if (!Present(rewards, roleID, favorability, RewardReceiveUI::trip)) FinishTrip();
}

// Writes the "role" and "level" keys that TellOfFavour reads back.
static Json LevelsOf(const std::vector<int>& friends) {
    Json levels = Json::array();
    for (const int role : friends)
        levels.push_back({{"role", role}, {"level", RoleManager::GetRoleFavorableLevel(role)}});
    return levels;
}

// False when there is nothing to show, and so no panel to wait for.
bool RewardManager::Present(const std::vector<RewardItem>& rewards, const std::vector<int>& roleID,
                            int favorability, int missionStar) {
    // One item with a real code is enough to open the panel. An empty list opens none, yet the
    // favour below is still added.
    const bool isWorthShowing =
        std::ranges::any_of(rewards, [](const RewardItem& item) { return item.Code() != ItemCode::None; });
    const Ref<RewardReceiveUI> panel = isWorthShowing ? Panels::ShowRewardReceivedPanel() : nullptr;
    if (panel) {
        panel->InitRewardItem(rewards, missionStar);
        // Noted before the loop below adds favour, so that the debt holds the old levels.
        untold = Owed::Note(untoldFavour, LevelsOf(roleID));
    }
    // Favour is not shared out: with 10 favour and two friends, both get 10.
    for (const int role : roleID) RoleManager::AddRoleFavorable(role, favorability);
    // No panel will report back, so the celebration follows now; it has to come after the favour
    // was added.
    if (!panel) ContinueReceived();
    return panel != nullptr;
}

void RewardManager::ContinueReceived() {
    Owed::Settle(untold);
    // Taking the map out leaves it empty, so a second call has no favour to celebrate again.
    const OrderedCounts given = std::exchange(curRoleFavorable, {});
    RoleManager& roles = RoleManager::Get();
    for (const auto& [role, favour] : given) {
        // Levels are brought up to date before ShowFavorable runs, and also where there is no
        // CharacterMgr to show them.
        const int level = roles.OnlyUpdateRoleFavorableLevel(roles.GetRoleData(role)).level;
        Log::Warn(Format("角色好感度发放、计算完毕 roleID: {}  roleLevel: {}", role, level));
    }
    if (CharacterMgr::Instance) CharacterMgr::Instance->ShowFavorable(given);
}

// Whoever asked for the level in the meantime has stored it without a word.
void RewardManager::TellOfFavour(const Json& friends) {
    Get().curRoleFavorable = {};
    RoleManager& roles = RoleManager::Get();
    for (const Json& entry : friends) {
        const int role = IntIn(entry, "role");
        // Puts the noted level back first, so that the update on the next line starts from where
        // the friend stood before the favour.
        roles.SetRoleFavorableLevel(role, IntIn(entry, "level"));
        roles.OnlyUpdateRoleFavorableLevel(roles.GetRoleData(role));
    }
}

void RewardManager::FinishTrip() {
    // Taking the trip out of TravelManager lets it finish once. The close button calls this after
    // missions too, and then the check below returns.
    const auto trip = std::exchange(TravelManager::Get().gameInfo, std::nullopt);
    if (!trip || trip->roleID.empty()) return;
    Guide::End();
    TravelManager::Get().GetGamepassRewardShow(*trip);
}
