/*
 * Builds the friends' missions from the tables, chooses which one comes next and hands it out.
 * Load must run first; it fills the lists and draws a bag from each side and travel pool.
 * SelectMission tries the main story, then a side bag, while getCurMission brings back a stored
 * mission. HandOut records what it gives in currentActionMission, so that it can be ended later.
 * Progress goes out through doingMissionCallBack to the missions in hand.
 */
#include "game/characters/missions/mission_manager.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/files/preferences.h"
#include "game/characters/figures/character_mgr.h"
#include "game/characters/missions/mission_bubble.h"
#include "game/characters/roles/role_store.h"
#include "game/core/board/login_state.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/mirrored.h"
#include "game/core/saves/plain_sections.h"
#include "game/core/seams/game_events.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/global_data.h"
#include "game/core/tools/strict_table.h"
#include "game/startup/config/main_url.h"

namespace MissionManager {

using CFunc::ObjToInt32;

// The tiers' chances for each side level, in percent and added up.
static const std::vector<int> missionPRS[] = {
    {0, 100}, {0, 70, 100}, {0, 30, 70, 100}, {0, 15, 45, 85, 95, 100}, {0, 10, 30, 80, 90, 100}};
static constexpr int starsForCoinMissions = 35;

// By role and id: a row may stand in two friends' lists.
using MissionKey = std::pair<std::string, int>;
// allMission holds the first mission made for a key, to restore it by id; currentActionMission
// holds the last one handed out under it.
static std::map<MissionKey, MissionPtr> allMission, currentActionMission;

static std::string PoolKey(const std::string& roleId, int tier) { return Format("{}-{}", roleId, tier); }

// ---- bags

static Missions NewBag(const Missions& pool) {
    // Draws with repeats, so the bag is as long as the pool but may lack some missions. An empty
    // pool gives an empty bag, without reaching the modulo.
    Missions bag;
    while (bag.size() < pool.size())
        bag.push_back(pool[static_cast<size_t>(Random::Range(0, 1000)) % pool.size()]);
    return bag;
}

static MissionPtr TakeFirst(Missions& bag) {
    const MissionPtr first = bag.front();
    bag.erase(bag.begin());
    return first;
}

// ---- the tables

static Missions MakeMissions(const std::string& roleId, const std::string& rowNumbers, const Json& rows) {
    Missions missions;
    for (const int number : StrictTable::Numbers(rowNumbers)) {
        // Row numbers count from 1, so row 1 is rows[0].
        if (number < 1 || number > std::ssize(rows))
            throw std::runtime_error(Format("it has no row {}", number));
        missions.push_back(std::make_shared<Mission>(MissionData(rows[static_cast<size_t>(number - 1)])));
        // Keeps the first mission when the same id stands in several of a friend's lists.
        allMission.try_emplace({roleId, missions.back()->data.missionid}, missions.back());
    }
    return missions;
}

static void OnMissionPaid(int id, int coins) { doMission(id, MissionType::SpendMoney, coins, ""); }

static void EndRunningMissions() {
    // End takes the missions' listeners off the event before the map lets go of them; a destroyed
    // mission must not stay subscribed.
    for (const auto& [key, mission] : currentActionMission) mission->End();
    currentActionMission.clear();
}

void Forget() {
    EndRunningMissions();
    allMission.clear();
    for (Pools* pools : {&mainStoryMissions, &sideStoryMissions, &travelMissions,
                         &sideStoryMissionsSelections, &travelMissionsSelections})
        pools->clear();
    // Load adds this listener again, and a second one would report a payment twice.
    GameEvents::MissionPaid.Remove(OnMissionPaid);
}

void Load(const Json& missionRows, const std::vector<RoleMisionData>& roles) {
    Forget();
    GameEvents::MissionPaid.Add(OnMissionPaid);
    for (const RoleMisionData& role : roles) {
        const auto fill = [&](Pools& pools, const std::string& rowNumbers) {
            for (const MissionPtr& mission : MakeMissions(role.roleID, rowNumbers, missionRows))
                pools[PoolKey(role.roleID, mission->data.missionstar)].push_back(mission);
        };
        mainStoryMissions[role.roleID] = MakeMissions(role.roleID, role.mainMission, missionRows);
        fill(sideStoryMissions, role.sideMission);
        fill(travelMissions, role.travelMission);
    }
    // Bags come last because they draw from the finished pools.
    for (const auto& [key, pool] : sideStoryMissions) sideStoryMissionsSelections[key] = NewBag(pool);
    for (const auto& [key, pool] : travelMissions) travelMissionsSelections[key] = NewBag(pool);
}

// ---- the main line

static const MirroredField<int>& MainMission(const std::string& roleID) {
    return Mirrored::mainMissions[roleID == "1" ? 0 : roleID == "2" ? 1 : 2];
}

int getcurMainMission(const std::string& roleID) { return MainMission(roleID).Get(); }
// Takes the index of the mission just given and stores the next: 4 is kept as 5.
void setcurMainMission(const std::string& roleID, int curIndex) { MainMission(roleID).Set(curIndex + 1); }

AccountSection Account() {
    AccountSection section = PlainSections::MainMissions();
    section.clear = [] {
        CharacterMgr::DismissAll();
        // Ends what was handed out but keeps the tables, unlike Forget.
        EndRunningMissions();
        MissionBubble::Get().clear();
    };
    return section;
}

// ---- choosing

static int FavourLevel(const std::string& roleId) {
    return RoleStore::GetRoleFavorableLevel(ObjToInt32(roleId));
}

int getStarRate(const std::string& roleId) {
    const int level = FavourLevel(roleId);
    // Levels 3 and 4 share a row; from 5 on the last row counts.
    const int sideLevel = level > 4 ? 4 : std::clamp(level, 0, 3);
    const std::vector<int>& chances = missionPRS[sideLevel];
    // The leading 0 makes the position equal to the tier. In the row {0, 30, 70, 100} a draw of 30
    // to 69 stops at 70, position 2, so tier 2 has 40 percent.
    return static_cast<int>(std::ranges::upper_bound(chances, Random::Range(0, 100)) - chances.begin());
}

static void HandOut(const MissionPtr& mission, const std::string& roleId) {
    MissionPtr& current = currentActionMission[{roleId, mission->data.missionid}];
    // Ends the former one before Init, since both may be the same object and ending it later would
    // undo the hand-out.
    if (current) current->End();
    current = mission;
    mission->Init(roleId);
}

static MissionPtr TakeMainMission(const std::string& roleId) {
    const Missions& story = mainStoryMissions.at(roleId);
    const int next = getcurMainMission(roleId);
    if (next < 0 || next >= std::ssize(story)) return nullptr;
    const MissionPtr& mission = story[static_cast<size_t>(next)];
    if (Board().allStarCount < mission->data.mission_star_limit) return nullptr;
    if (FavourLevel(roleId) < mission->data.mission_favorable_limit) return nullptr;
    // The story moves on at hand-out, not at completion, so the next choice does not give this one
    // again.
    setcurMainMission(roleId, next);
    return mission;
}

static bool IsGroupFree(const Mission& mission) {
    return std::ranges::all_of(mission.data.getOtherRoleIds(), [](const std::string& role) {
        // Without a CharacterMgr nobody counts as free.
        return CharacterMgr::Instance && CharacterMgr::Instance->GetRoleState(ObjToInt32(role));
    });
}

// When some of the others are busy, the holder has it alone.
static void setGroupMission(const MissionPtr& mission) {
    if (!mission->data.b_groupMission || !IsGroupFree(*mission)) return;
    for (const std::string& role : mission->data.getOtherRoleIds()) {
        CharacterMgr::Instance->SetMissionByRoleID(ObjToInt32(role), mission);
        // Init set the size to 1 for the holder, so two others make 3. This must therefore come
        // after HandOut.
        mission->groupSize++;
    }
}

static bool IsFitting(const Mission& mission) {
    if (mission.data.CostsCoins() && Board().allStarCount < starsForCoinMissions) return false;
    return !mission.data.b_groupMission || IsGroupFree(mission);
}

static MissionPtr TakeSideMission(const std::string& roleId) {
    constexpr int mostRefills = 2;
    const std::string key = PoolKey(roleId, getStarRate(roleId));
    if (!sideStoryMissions.contains(key)) return nullptr;
    Missions& bag = sideStoryMissionsSelections[key];
    for (int refills = 0;;) {
        if (bag.empty()) {
            bag = NewBag(sideStoryMissions.at(key));
            refills++;
        }
        const MissionPtr mission = TakeFirst(bag);
        const bool fits = IsFitting(*mission);
        if (fits)
            Log::Write(Format("roleid: {} mission: {} type: {}", roleId, mission->data.missionid,
                              NameOf(mission->data.missiontype)));
        // A mission that does not fit is dropped from the bag. The first one drawn after the
        // second refill is returned in either case, which ends the loop when nothing in the pool
        // fits.
        if (fits || refills == mostRefills) return mission;
    }
}

MissionPtr SelectMission(const std::string& roleId) {
    if (!mainStoryMissions.contains(roleId)) return nullptr;
    MissionPtr mission = TakeMainMission(roleId);
    if (!mission) mission = TakeSideMission(roleId);
    if (!mission) return nullptr;

    HandOut(mission, roleId);
    // Follows HandOut, whose Init would give the spot back.
    mission->getPosIndex();
    setGroupMission(mission);
    MissionBubble::Get().addOrDelMission(roleId, true);
    Log::Write(Format("role id: {} mission id{}", roleId, mission->data.missionid));
    return mission;
}

MissionPtr SelectTravelMission(const std::string& roleId) {
    const std::string key = PoolKey(roleId, getStarRate(roleId));
    if (!travelMissions.contains(key)) return nullptr;
    Missions& bag = travelMissionsSelections[key];
    if (bag.empty()) bag = NewBag(travelMissions.at(key));
    const MissionPtr mission = TakeFirst(bag);
    // Travel missions get no spot here and no face in the bubble.
    HandOut(mission, roleId);
    return mission;
}

MissionPtr getCurMission(int missionID, int roleID, bool isTravelMission) {
    const MissionKey key{std::to_string(roleID), missionID};
    // A mission still running is returned as it is, so the talk keeps its place.
    if (currentActionMission.contains(key) && !currentActionMission.at(key)->isOver)
        return currentActionMission.at(key);
    if (!allMission.contains(key)) return nullptr;
    const MissionPtr& mission = allMission.at(key);
    HandOut(mission, key.first);
    // Init has cleared the progress, so the spot and the completion come from the store.
    if (!isTravelMission) mission->Resume();
    return mission;
}

// ---- progress

void doMission(int id, MissionType type, int spendValue, const std::string& decorate) {
    doingMissionCallBack.Raise(id, type, spendValue, decorate);
}

void ReachDest(Mission& mission) {
    // Equality raises the event once: for a group of three at the third arrival, not at a fourth.
    if (++mission.reachCount == mission.groupSize) AllRoleReachMissionDestCallBack.Raise();
}

}  // namespace MissionManager

void MyDataSourceMgr::loadMissionData(const std::string& missionTable) {
    std::vector<RoleMisionData> roles;
    // The table of roles must be in GlobalData by now.
    for (const Json& row : StrictTable::Rows(GlobalData::GetDictValue(MainURL().ROLEMISSION_CONFIG_URL)))
        roles.push_back({TextIn(row, "roleID"), TextIn(row, "mainMission"), TextIn(row, "sideMission"),
                         TextIn(row, "travelMission")});
    MissionManager::Load(StrictTable::Rows(missionTable), roles);
}
