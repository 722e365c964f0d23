/*
 * Carries a trip from packing to homecoming. Paying and packing write each choice to both the
 * store and the live fields; StartTrip uses them up and stores start, length and end, and
 * SendTravellersAway marks the friends as away. OnFrame then counts the timers down, and ComeHome
 * runs when totalSeconds reaches zero. The timers are worked out anew from the stored times on
 * creation, on waking and when an account's trip is taken over, so a change to a timer alone
 * doesn't last.
 */
#include "game/characters/travel/travel_manager.h"

#include <algorithm>
#include <limits>

#include "engine/core/format.h"
#include "engine/core/random.h"
#include "engine/scene/node.h"
#include "game/characters/figures/character_mgr.h"
#include "game/characters/missions/mission_bubble.h"
#include "game/characters/roles/stored_numbers.h"
#include "game/characters/travel/ui_traveling_backpack.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/first_instance.h"
#include "game/core/tools/game_clock.h"
#include "game/core/tools/joined.h"

static constexpr int firstTripSeconds = 5, plainTripSeconds = 3 * 3600, secondsPerDistance = 1800;
static constexpr int atHome = 0, away = 1;

TravelManager& TravelManager::Get() {
    // OnCreate sets Instance, which the next line relies on.
    if (!Instance) Node::Make("TravelManager")->Add<TravelManager>();
    return *Instance;
}

static std::vector<std::string> Travellers() {
    return Joined::Entries(TravelStore::GetTravelLeaveRole(), '|');
}

static void SetTravelState(const std::vector<int>& roles, int travelState) {
    if (CharacterMgr::Instance)
        CharacterMgr::Instance->SetCharacterTravelState(roles, travelState);
    else
        CharacterMgr::StaticSetCharacterTravelState(roles, travelState);
}

static void SetTravellers(int travelState) {
    std::vector<int> roles;
    for (const std::string& role : Travellers())
        if (const int id = CFunc::ObjToInt32(role); id > 0) roles.push_back(id);
    SetTravelState(roles, travelState);
}

void TravelManager::OnCreate() {
    // A second manager stops here, before it can return a fare or read the store.
    if (!FirstWins(Instance, this)) return;
    node->SurviveScenes();
    InitPostcardList();
    InitTravelingTime();
    if (totalSeconds > 0) MissionBubble::Get().OnTravel(Travellers());
    // Before ReadPacked: it sets the stored coins to 0, and curCoin is read from them.
    ReturnUnspentFare();
    ReadPacked();
}

// Nobody else would call those home who are away on this device's own trip.
void TravelManager::TakeOverTrip() {
    // All three, because the list of those who left may already be the account's.
    SetTravelState({1, 2, 3}, atHome);
    if (MissionBubble::instance) MissionBubble::instance->TravelFinish();
    SetTripRunning(GetTravelRewardReceiveState() == 1);
    if (IsTripRunning()) SetTravellers(away);
    if (IsTripRunning() && MissionBubble::instance) MissionBubble::instance->OnTravel(Travellers());
    // The store and the friends are up to date by now; a manager made later reads them in
    // OnCreate.
    if (!Instance) return;
    Instance->InitTravelingTime();
    Instance->ReadPacked();
}

// ---- stock

void TravelManager::InitPostcardList() {
    constexpr std::pair<const char*, const char*> ways[postcardCount] = {
        {"东方", "韩国"}, {"南方", "非洲"}, {"西方", "敦煌"}, {"北方", "俄罗斯"}};
    // Place in the table fixes both id and direction: the first is firstPostcard with direction 1.
    for (int i = 0; i < postcardCount; i++)
        cardItemList.push_back(
            {.cardID = firstPostcard + i,
             .cardName = Format("明信片·{}", ways[i].first),
             .itemInfo = Format("带着它向能够向<color=#CC5E42>{}</color>出发", ways[i].second),
             .itemDirection = i + 1});
}

void TravelManager::InitTravelItem() {
    for (int i = 0; i < std::ssize(foodItemList); i++) GenerateTravelItem(firstFood + i);
    for (int i = 0; i < std::ssize(cardItemList); i++) GenerateTravelItem(firstPostcard + i);
    InitUnlockGamepass();
    SetCacheCoin(0);
    // An end long past leaves no rest to wait for.
    SetTravelMissionEndTime(LongAgo());
}

FoodItemData TravelManager::GetFoodData(int itemID) const {
    // An id below firstFood wraps to a huge index, so one test covers both ends of the range.
    const auto index = static_cast<size_t>(itemID - firstFood);
    if (index >= foodItemList.size()) return {};
    // Number and lock are put into a copy, fresh from the store on each call; the list itself
    // keeps none of them.
    FoodItemData snack = foodItemList[index];
    snack.itemNum = GetTravelItemNum(itemID);
    snack.itemLock = GetItemUnlockState(itemID);
    return snack;
}

PostcardItemData TravelManager::GetPostcardData(int itemID) const {
    const auto index = static_cast<size_t>(itemID - firstPostcard);
    if (index >= cardItemList.size()) return {};
    PostcardItemData postcard = cardItemList[index];
    postcard.cardNum = GetTravelItemNum(itemID);
    postcard.itemLock = GetItemUnlockState(itemID);
    return postcard;
}

// ---- packing

void TravelManager::ReturnUnspentFare() {
    // The cached coins are a fare paid for a trip that hasn't begun. Clearing them along with the
    // return keeps them from being given back twice.
    if (const int unspent = GetCacheCoin(); unspent > 0) {
        CurrencyMgr::DirectAddCoin(unspent);
        SetCacheCoin(0);
        SetCurentCoin(0);
    }
}

void TravelManager::ReadPacked() {
    curCoin = std::max(GetCurentCoin(), 0);
    curFoodID = std::max(GetCurentFoodID(), 0);
    curPostcardID = std::max(GetCurentPostCardID(), 0);
    roleAnim = Companions();
}

bool TravelManager::PayFare(int price) {
    // A fare is already paid, so another call takes no more coins, whatever the price.
    if (GetCacheCoin() > 0) return true;
    if (!CurrencyMgr::CostCoin(price)) return false;
    SetCurentCoin(curCoin = price);
    SetCacheCoin(price);
    return true;
}

void TravelManager::RefundFare() {
    SetCurentCoin(curCoin = 0);
    if (const int unspent = GetCacheCoin(); unspent > 0) CurrencyMgr::AddCoin(unspent);
    SetCacheCoin(0);
}

void TravelManager::PackFood(int itemID) {
    SetCurentFoodID(curFoodID = itemID);
    // The snack decides who comes along; the postcard doesn't, so PackPostcard leaves this out.
    roleAnim = Companions();
}

void TravelManager::PackPostcard(int itemID) { SetCurentPostCardID(curPostcardID = itemID); }

std::vector<int> TravelManager::Companions() const {
    std::vector<int> roles = GetFoodData(curFoodID).travelRole;
    // A snack for 1, 2 and 3 with starter 2 leaves 1 and 3. SendTravellersAway adds the starter
    // again, who is thus listed once.
    std::erase(roles, GetTravelStartRole());
    return roles;
}

// ---- leaving

static std::string FromNow(int seconds) { return Dates::ToText(Dates::AddSeconds(Clock::Now(), seconds)); }

bool TravelManager::IsBagFree() {
    return GetTravelRewardReceiveState() != 1 && GetTravelBackpackRewardState() != 1;
}
bool TravelManager::CanLeave() const { return GetTravelStartRole() != 0 && waitSecond <= 0 && IsBagFree(); }

void TravelManager::StartTrip() {
    // The fare is spent from here on; left in the cache, it would be returned at the next start.
    SetCacheCoin(0);
    for (const int item : {curFoodID, curPostcardID}) ConsumeTravelItem(item, 1);

    // A distance of 2 gives 10800 + 2 * 1800 = 14400 seconds, four hours.
    int seconds = plainTripSeconds + secondsPerDistance * GetFoodData(curFoodID).itemDistance;
    if (GetFirstTravelState() == firstTripToCome) {
        seconds = firstTripSeconds;
        SetFirstTravelState(firstTripDone);
    }
    totalSeconds = static_cast<float>(seconds);
    // The rest is measured from this moment, so it is stored at departure and moved if the trip
    // ends early.
    SetTravelMissionEndTime(FromNow(seconds));
    SetTravelRewardReceiveState(1);
    setTravelingPanelReward(Random::Range(0, previewCount));
    SetTravelStartTime(FromNow(0));
    SetTravelTotalTime(seconds);
}

void TravelManager::SendTravellersAway() {
    roleAnim = Companions();
    roleAnim.push_back(GetTravelStartRole());
    // Stored first: SetTravellers and the bubble read the travellers back from the store.
    SetTravelLeaveRole(StoredNumbers::ToText(roleAnim));
    SetTravellers(away);
    MissionBubble::Get().OnTravel(Travellers());
}

// ---- time

// What is left of so many seconds since a stored time. Nothing, when that is empty or can't be read.
static float Remaining(int seconds, const std::string& since) {
    DateTime start;
    if (!Dates::Parse(since, start)) return 0;
    // Of 10800 seconds begun 3000 seconds ago, 7800 are left; past the end it stays at 0.
    return static_cast<float>(std::max(0, seconds - CommonTools::GetSeconds(start, Clock::Now())));
}

static bool IsStillToCome(const std::string& stored) {
    DateTime time;
    return Dates::Parse(stored, time) && time > Clock::Now();
}

// A trip, or the rest after it, begins anew; else it would last until that day comes again.
void TravelManager::FollowClockSetBack() {
    // Started at 15:00 with the clock now at 12:00, the trip starts again at 12:00 with its full
    // length.
    if (IsStillToCome(GetTravelStartTime())) {
        SetTravelStartTime(FromNow(0));
        // An end still to come is normal during a trip, so it is looked at once the start is
        // empty.
        SetTravelMissionEndTime(FromNow(GetTravelTotalTime()));
    } else if (GetTravelStartTime().empty() && IsStillToCome(GetTravelMissionEndTime())) {
        SetTravelMissionEndTime(FromNow(0));
    }
}

void TravelManager::InitTravelingTime() {
    // Comes first, since both timers are read from the times that it may correct.
    FollowClockSetBack();
    totalSeconds = Remaining(GetTravelTotalTime(), GetTravelStartTime());
    ReadWait();
}

void TravelManager::ReadWait() { waitSecond = Remaining(Board().travel_interval, GetTravelMissionEndTime()); }

// No frames run while the phone sleeps.
void TravelManager::OnPause(bool paused) {
    if (!paused) InitTravelingTime();
}

void TravelManager::OnFrame() {
    for (float* timer : {&totalSeconds, &waitSecond}) *timer = std::max(*timer - Clock::FrameTime(), 0.f);
    ReturnWhenDue();
}

// The stored length too: the app wakes up after a video, and reads its timers anew.
void TravelManager::EndTripNow() {
    // Without a trip, a late call would move the stored end to now and begin the rest again.
    if (totalSeconds <= 0) return;
    // The homecoming itself is left to ReturnWhenDue on the next frame.
    totalSeconds = 0;
    SetTravelTotalTime(0);
    SetTravelMissionEndTime(FromNow(0));
}

void TravelManager::EndWaitNow() {
    waitSecond = 0;
    // Kept before the next line overwrites it, as the account's checks compare against the real
    // end.
    SetLastTrip(GetTravelMissionEndTime());
    // With an interval of 3600 the end moves to an hour ago, so reading the wait again also gives
    // 0.
    SetTravelMissionEndTime(FromNow(-Board().travel_interval));
}

void TravelManager::ReturnWhenDue() {
    // ComeHome clears this state, so it runs once for a trip although the timer stays at zero.
    if (totalSeconds <= 0 && GetTravelRewardReceiveState() == 1) ComeHome();
}

void TravelManager::ComeHome() {
    // An empty start is the sign that no trip is running.
    SetTravelStartTime("");
    SetTravelTotalTime(0);
    SetTravelRewardReceiveState(0);
    ReadWait();
    // Needs the stored travellers, so the list is emptied further down.
    SetTravellers(atHome);
    roleAnim.clear();
    MissionBubble::Get().TravelFinish();
    SetTravelLeaveRole("");
    if (UITravelingBackpack::Instance)
        UITravelingBackpack::Instance->SetTravelingRewardState();
    else
        UITravelingBackpack::StaticSetTravelingRewardState();
}
