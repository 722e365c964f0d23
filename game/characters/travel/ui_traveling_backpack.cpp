/*
 * Runs the backpack on the map, from a friend's offer through the trip to the reward. Init starts
 * delayInit, and until that has set isInit, frames and taps do nothing. After that each frame
 * first lets the offer clock make a new offer and then works out the state from what TravelStore
 * holds, so other code moves the backpack on by writing to the store. The pose remembers which
 * animation was started last, so that one isn't begun again at each frame. A tap works the state
 * out once more and acts on it.
 */
#include "game/characters/travel/ui_traveling_backpack.h"

#include <algorithm>
#include <utility>

#include "engine/core/log.h"
#include "engine/core/random.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/characters/missions/mission_manager.h"
#include "game/characters/roles/role_store.h"
#include "game/characters/travel/backpack_anim_controller.h"
#include "game/characters/travel/first_trip.h"
#include "game/characters/travel/packing/travel_ui.h"
#include "game/characters/travel/travel_manager.h"
#include "game/core/board/login_state.h"
#include "game/core/guide/calm_screen.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/sheets.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/mirrored.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "game/level/props/panels.h"
#include "game/platform/reports/tga_event.h"

using State = TravelingbackpackState;

// Also what is read when no id is stored; GetMission takes 0 for none as well.
static constexpr int noMission = -1;

static void SetOfferClock(const std::string& time) {
    GameDataManager::SetStringToPrefs(PrefsKey::TravelingMissionRequestTime, time);
}

// One that is missing or can't be read begins now.
static DateTime OfferClock() {
    DateTime time = Clock::Now();
    if (!Dates::Parse(Preferences::GetString(PrefsKey::TravelingMissionRequestTime), time))
        SetOfferClock(Dates::ToText(time));
    return time;
}

// A role beyond the unlocked friends doesn't count: with 2 unlocked, a stored 3 lets a new offer
// take its place.
static bool IsOfferStanding() {
    const int role = TravelStore::GetTravelStartRole();
    return role >= 1 && role <= RoleStore::GetRoleUnlockNum();
}

// The thresholds come from the board, which LoadConstDataJson fills, so the answer can change when
// the constants are read.
bool UITravelingBackpack::CheckTravelingbackpackState() {
    const ScenePath& board = Board();
    return board.travel_switch != 0 && board.allStarCount >= board.travel_unlock_star &&
           RoleStore::GetRoleFavorable(board.travel_unlock_roleID) >= board.travel_unlock_favorable;
}

// ---- setting up

void UITravelingBackpack::Init() {
    Log::Write("init");
    if (!IsActive() || FirstTrip::IsGuiding()) return;
    // An earlier set-up may still be waiting for a calm screen, and two at once would both go on
    // to the steps below.
    setUp.Stop();
    setUp = StartRoutine(delayInit());
}

Routine UITravelingBackpack::delayInit() {
    Log::Write("delayInit init");
    if (FirstTrip::IsDue()) co_await WaitForGuide();
    isInit = true;
    travel_inspire_switch = Board().travel_inspire_switch =
        Preferences::GetInt(PrefsKey::travelInspireSwitch);
    // CheckTime divides by this, so it must not be 0.
    intervalTime = std::max(Board().travel_interval, 1);

    TravelManager& travel = TravelManager::Get();
    // The timers come first: the return and the check of totalSeconds below both rest on them.
    travel.InitTravelingTime();
    travel.ReturnWhenDue();
    if (FirstTrip::IsDue()) BeginGuide();
    GetMission();
    // A flag left over from a trip with no time left would keep the backpack travelling or hidden,
    // as the next lines read it.
    if (travel.totalSeconds <= 0 && TravelStore::IsTripRunning()) TravelStore::SetTripRunning(false);

    // With the switch at 0 the backpack is gone while the friends are away; otherwise it stays and
    // shows them travelling.
    travelingbackpackObj->SetActive(travel_inspire_switch != 0 || !TravelStore::IsTripRunning());
    travelingbackpackAnimController->Init();
    // Called for its side effect: it stores a clock if there is none that can be read.
    OfferClock();
    // Makes CheckCurrentState start an animation even if the state is the same as before.
    pose = Pose::None;
    CheckCurrentState();
}

// Pop-ups and other guides go first, also those that come up in the last half second.
Routine UITravelingBackpack::WaitForGuide() {
    do {
        if (!CalmScreen::IsCalm()) co_await Until(CalmScreen::IsCalm);
        // While this is set, taps on the backpack are ignored, and OnDisable knows that it has a
        // guide to end.
        holdsMap = true;
        Guide::Begin(nullptr, Guide::map);
        co_await Seconds(0.5f);
        holdsMap = false;
        // A guide that has come up in the meantime must go on, so the hold isn't ended over it.
        if (!CalmScreen::IsGuiding()) Guide::End();
    } while (!CalmScreen::IsCalm());
}

void UITravelingBackpack::BeginGuide() {
    RequestMission();
    // RequestMission does nothing while an offer stands, and at set-up that offer's mission hasn't
    // been fetched yet.
    GetMission();
    if (!currentMission || !TravelManager::IsBagFree()) return;
    Log::Write("TutorMgr.instance.Show 222222222");
    FirstTrip::Begin();
    SetOfferClock(Dates::ToText(Clock::Now()));
    FirstTrip::Report(1);
    HomeController::Instance->BackToOriginPos();
    FirstTrip::Tell(FirstTrip::Step::TravelIsOpen);
}

void UITravelingBackpack::showPackTutor() {
    Log::Write("TutorMgr.instance.Show 333333333333");
    FirstTrip::PointAt(travelUI, FirstTrip::Step::Backpack);
}

// The guide can't go on without it.
void UITravelingBackpack::OnDisable() {
    // The flag is cleared as it is read, so the hold is ended once, and only if WaitForGuide was
    // in the middle of it.
    if (std::exchange(holdsMap, false)) Guide::End();
    FirstTrip::End();
}

// ---- offers

void UITravelingBackpack::OnFrame() {
    if (!isInit) return;
    // Comes before the state check so that a new offer shows in the same frame.
    CheckTime();
    CheckCurrentState();
}

void UITravelingBackpack::CheckTime() {
    if (TravelStore::IsTripRunning() || IsOfferStanding()) return;
    const DateTime clock = OfferClock();
    // It runs ahead by an interval at most, unless the device's clock was set back.
    if (CommonTools::GetSeconds(Clock::Now(), clock) > intervalTime)
        SetOfferClock(Dates::ToText(Clock::Now()));
    const int passed = CommonTools::GetSeconds(clock, Clock::Now());
    if (passed < intervalTime) return;
    // With an interval of 60, 60 seconds passed move the clock by 60, to now. After 90 it moves by
    // 120, to 30 seconds ahead, so the next offer is 90 seconds off. After 150 it also moves by
    // 120, which leaves it 30 seconds behind.
    const bool isInSecondInterval = passed / intervalTime == 1 && passed % intervalTime > 0;
    const int64_t intervals = isInSecondInterval ? 2 : passed / intervalTime;
    SetOfferClock(Dates::ToText(Dates::AddSeconds(clock, intervals * intervalTime)));
    // The clock has already moved, so if no mission is found the next try comes with a later
    // interval and not at the next frame.
    RequestMission();
}

// A friend who has no travel mission makes no offer.
void UITravelingBackpack::RequestMission() {
    if (IsOfferStanding()) return;
    // The upper bound is left out of the draw: with 2 friends unlocked, Range(1, 3) gives 1 or 2.
    const int role = Random::Range(1, RoleStore::GetRoleUnlockNum() + 1);
    currentMission = MissionManager::SelectTravelMission(std::to_string(role));
    // Nothing has been stored yet, so no offer stands and the clock can try again.
    if (!currentMission) return;
    TravelStore::SetTravelStartRole(role);
    TravelManager::Get().travelReady = true;
    SetCurrentTravelMissionID(currentMission->data.missionid);
}

void UITravelingBackpack::GetMission() {
    const int role = TravelStore::GetTravelStartRole(), id = GetCurrentTravelMissionID();
    // The key must be on the device even when the id comes from Mirrored. OnClickBtnRewardCallback
    // deletes it, and from then on there is no mission to fetch.
    const bool isStored =
        role != 0 && Preferences::Has(PrefsKey::TravelMissionID) && id != noMission && id != 0;
    currentMission = isStored ? MissionManager::getCurMission(id, role, true) : nullptr;
}

void UITravelingBackpack::SetCurrentTravelMissionID(int id) { Mirrored::travelMission.Set(id); }

int UITravelingBackpack::GetCurrentTravelMissionID() {
    return LoginState::isLogin ? Mirrored::travelMission.Get()
                               : Preferences::GetInt(PrefsKey::TravelMissionID, noMission);
}

// ---- how it looks

bool UITravelingBackpack::TakePose(Pose wanted) { return std::exchange(pose, wanted) != wanted; }

// The order sets the precedence: a running trip hides a waiting reward, and a reward hides an
// offer. An offer made while waitSecond still runs is kept, but the backpack stays idle until the
// wait is over.
void UITravelingBackpack::CheckCurrentState() {
    TravelingbackpackAnimController& figure = *travelingbackpackAnimController;
    if (TravelStore::IsTripRunning()) {
        if (travel_inspire_switch == 0) return;
        travelingbackpackState = State::Traveling;
        // TakePose is true only when the pose changes, so the animation starts once and not at
        // each frame.
        if (TakePose(Pose::Traveling)) figure.DoTraveling();
    } else if (TravelStore::GetTravelBackpackRewardState() == 1) {
        travelingbackpackState = State::Reward;
        currentTime = 0;
        if (TakePose(Pose::Reward)) figure.DoReward();
    } else if (TravelStore::GetTravelStartRole() < 1 || TravelManager::Get().waitSecond > 0) {
        travelingbackpackState = State::Idle;
        if (TakePose(Pose::Idle)) travel_inspire_switch != 0 ? figure.DoIdleNew() : figure.DoIdle();
    } else {
        travelingbackpackState = State::Mission;
        CallForAttention();
    }
}

// Taking the Mission pose starts the count. When it passes missionIntervalTime, MissionIdle is
// taken and the count goes back to 0, so the next frame finds another pose and starts Mission
// again. The callback given to DoMission restarts the count as well.
void UITravelingBackpack::CallForAttention() {
    if (currentTime > missionIntervalTime) {
        if (TakePose(Pose::MissionIdle)) travelingbackpackAnimController->DoMissionIdle();
        currentTime = 0;
        return;
    }
    if (TakePose(Pose::Mission)) {
        currentTime = 0;
        travelingbackpackAnimController->DoMission([this] { currentTime = 0; });
    }
    currentTime += Clock::FrameTime();
}

// ---- a tap

void UITravelingBackpack::OnClickBtnBackpackCallback() {
    if (!isInit || holdsMap) return;
    CheckCurrentState();  // a second finger may tap within the frame
    switch (travelingbackpackState) {
        case State::Idle:
            return OnClickBtnIdleCallback();
        case State::Mission:
            return OnClickBtnMissionCallback();
        case State::Reward:
            return OnClickBtnRewardCallback();
        case State::Traveling:
            TGAEvent::CommonTrackEvent("travel_loadingbutton_click");
            return HomeController::Instance->ShowTravelingPanel();
        case State::None:
            return;
    }
}

static void OpenPreparation() {
    TGAEvent::CommonTrackEvent("travel_openbutton_click");
    Panels::ShowTravelUIPanel();
}

void UITravelingBackpack::OnClickBtnIdleCallback() {
    currentTime = 0;
    // With the switch at 0 the preparation screen opens even without an offer; otherwise the
    // player is told that travel isn't ready.
    if (travel_inspire_switch == 0) return OpenPreparation();
    TGAEvent::CommonTrackEvent("travel_spacingbutton_click");
    HomeController::Instance->ShowTravelNotReady();
}

void UITravelingBackpack::OnClickBtnMissionCallback() {
    if (!currentMission) GetMission();  // its table may have come after the set-up
    // This helps only where the stored role isn't a standing offer; otherwise RequestMission
    // returns at once.
    if (!currentMission) RequestMission();
    if (!currentMission) {
        // The offer is given up. With role 0 the backpack turns idle, and CheckTime is free to
        // make another.
        TravelStore::SetTravelStartRole(0);
        return Log::Write("Mission is Null!!!!");
    }
    TutorMgr::Get().Hide();
    OpenPreparation();
    currentTime = 0;
}

void UITravelingBackpack::OnClickBtnRewardCallback() {
    TutorMgr::Get().Hide();
    // Has to come before GetTravelReward, which sets the start role to 0, and GetMission finds
    // nothing for role 0. If there is still no mission, the reward is rolled at level 1.
    if (!currentMission) GetMission();
    TravelManager::Get().GetTravelReward(currentMission.get());
    SetCurrentTravelMissionID(noMission);
    Preferences::Delete(PrefsKey::TravelMissionID);
    // With this at 0, CheckCurrentState leaves the Reward state at its next turn.
    TravelStore::SetTravelBackpackRewardState(0);
    currentMission = nullptr;
}

// ---- leaving and coming back

void UITravelingBackpack::SetTravelingMissionState() {
    // The next offer is counted from the end of the trip, so that time has to be stored before
    // this is called.
    SetOfferClock(TravelStore::GetTravelMissionEndTime());
    TravelStore::SetTripRunning(true);
    if (travel_inspire_switch == 0) travelingbackpackObj->SetActive(false);
    pose = Pose::None;
}

// Touches the store alone, so it needs no backpack on the map. Both values have to change, since a
// running trip is looked at before the reward.
void UITravelingBackpack::StaticSetTravelingRewardState() {
    TravelStore::SetTripRunning(false);
    TravelStore::SetTravelBackpackRewardState(1);
}

void UITravelingBackpack::SetTravelingRewardState() {
    StaticSetTravelingRewardState();
    // SetTravelingMissionState may have hidden the backpack; it comes back only if travel is open
    // to the player.
    if (CheckTravelingbackpackState()) travelingbackpackObj->SetActive(true);
    if (FirstTrip::IsGuiding()) StartRoutine(PointAtReward());
}

// The player may have opened something in the five seconds.
Routine UITravelingBackpack::PointAtReward() {
    TutorMgr::Get().Hide();
    if (!Sheets::All().empty()) co_await Until([] { return Sheets::All().empty(); });
    // The reward may have been taken while the sheets were closing, and then there is nothing left
    // to point at.
    if (TravelStore::GetTravelBackpackRewardState() == 1)
        FirstTrip::PointAt(travelUI, FirstTrip::Step::Returned);
}
