/*
 * Runs one friend as a state machine: CharacterUpdate acts on the present state, and Enter changes
 * it. SetOut takes a mission, GetCurrentMovePath plans the walk, MoveTo and EndLeg carry it out,
 * and BeginMission reports the arrival, after which OnGroupArrived starts the mission itself. It
 * ends by reward, by its time limit or by the developers' tool, and LeaveSpot returns the friend
 * to idling or resting. In None and Moving, callbacks of animations, tweens or the group lead on,
 * so a lost callback leaves the friend stuck. MissionStore holds what must survive a restart.
 */
#include "game/characters/figures/ui_character_base.h"

#include <utility>

#include "game/characters/figures/character_anim_controller.h"
#include "game/characters/figures/character_mgr.h"
#include "game/characters/figures/heart_progress_bubble.h"
#include "game/characters/figures/mini_heart.h"
#include "game/characters/missions/dialogue.h"
#include "game/characters/missions/dialogue_guide.h"
#include "game/characters/missions/mission_bubble.h"
#include "game/characters/missions/mission_manager.h"
#include "game/characters/missions/mission_store.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/characters/roles/game_receive_ui.h"
#include "game/characters/roles/role_store.h"

using State = CharacterState;
using enum CharacterFavorabilityState;

// ---- moving in

void UICharacterBase::InitCharacter(int role) {
    if (std::exchange(isInit, true)) return;
    roleID = role;
    nextMissionTimeInterval = Board().nextMissionTimeInterval;
    dialogue = dialogueObjPrefab.Make(trans)->Get<Dialogue>();
    dialogue->Hide();
    dialogue->onDialogueStateCallback.Add(this, &UICharacterBase::OnStateChangeCallback);
    dialogue->onOpened.Add(this, [this] { node->SetAsLastSibling(); });  // over the others' bubbles
    heartProgressBubble = heartObjPrefab.Make(heartTrans)->Get<HeartProgressBubble>();
    heartProgressBubble->Init(roleID);
    characterAnimController->Init();
    MissionManager::AllRoleReachMissionDestCallBack.Add(this, &UICharacterBase::OnGroupArrived);
    Enter(State::None);

    const int lockState = RoleStore::GetRoleLockState(roleID);
    // Role 1 ignores its lock. Another locked friend stays off the map in State::None, where the
    // state switch does nothing.
    if (lockState == RoleStore::Locked && roleID != 1) {
        node->SetAnchoredPosition(hidePos);
        return node->SetActive(false);
    }
    CheckCharacterTravelState();
    // Must be known before a mission is taken up, since SetOut and CreateInRoom treat residents
    // and guests differently.
    characterFavorabilityState = lockState == RoleStore::Befriended ? Resident : Non_Resident;
    InitSkin();

    RestoreMission();
    // A stored mission goes first; a new one is sought only without it and after the pause. It
    // begins at once, as there is no walk to wait for.
    if (!mission && CheckMissionTimeInterval() && RequestMission())
        MissionStore::Begin(roleID, mission->data.missionid);
    if (!mission) return CreateInRoom();
    // SetOut is needed here for the target. SetPos then puts the friend right on it, and
    // BeginMission is entered without a walk.
    SetOut(mission);
    SetPos();
    Enter(State::BeginMission);
}

void UICharacterBase::OnDestroy() {
    // The event belongs to MissionManager, so it must not keep a handler into a destroyed figure.
    MissionManager::AllRoleReachMissionDestCallBack.Remove(this, &UICharacterBase::OnGroupArrived);
}

// One that the friend was still walking to begins now.
void UICharacterBase::RestoreMission() {
    const std::optional<int> id = MissionStore::MissionOf(roleID);
    if (!id) return;
    mission = MissionManager::getCurMission(*id, roleID, false);
    // An id that yields no mission is forgotten, which leaves InitCharacter free to look for
    // another.
    if (!mission) return CloseMission();
    if (!MissionStore::HasBegun(roleID)) MissionStore::Begin(roleID, *id);
    // These seconds are credited before the limit is checked, or they could run the mission out.
    // The check may leave mission null.
    UpdateMissionTime(mission->TakeLevelSeconds());
    CheckMissionTime(mission->data.missionTIme);
}

void UICharacterBase::CreateInRoom() {
    // Place and target are the same, so no walk is pending. A guest waits out of sight at hidePos
    // instead.
    if (IsResident()) characterPosType = targetPosType = WalkingPaths::HomeFloorOf(roleID);
    node->SetAnchoredPosition(IsResident() ? WalkingPaths::SpotOf(characterPosType) : hidePos);
    Enter(State::Rest);
}

void UICharacterBase::SetPos() {
    characterPosType = targetPosType;
    node->SetAnchoredPosition(targetPos);
}

// ---- from frame to frame

void UICharacterBase::Enter(State state) {
    characterState = state;
    // Lets the new state play its opening animation once.
    hasPosed = false;
    // Reads the mission, so it must be set before DoMission is entered.
    transParent->SetActive(state == State::DoMission && !mission->data.b_groupMission);
}

void UICharacterBase::CharacterUpdate() {
    if (!isInit) return;
    // Asked again in each update, because hearts held back by a pop-up have to wait for it to
    // close.
    ShowHearts();
    switch (characterState) {
        case State::GetMission:
            return GetCurrentMovePath();
        case State::BeginMove:
            return BeginMove();
        case State::BeginMission:
            return ShowMission();
        case State::DoMission:
            return UpdateMission();
        case State::Idle:
            return UpdateIdle();
        case State::Rest:
            return UpdateRest();
        case State::Moving:
            // A companion may still be walking or waiting when the mission ends, and has to stop
            // then.
            if (mission && mission->isOver) UpdateMission();
            return;
        case State::Thanking:
            return UpdateThanking();
        case State::None:
        case State::Travel:
            return;
    }
}

void UICharacterBase::UpdateIdle() {
    if (!IsResident()) return;
    if (!std::exchange(hasPosed, true)) characterAnimController->DoIdle();
    if (LookForMission()) return;
    // currentTime is never set back, so only the first idling lasts its 3 seconds. Later the
    // friend heads home as soon as no mission turns up.
    if (currentTime < goToRoomTime) {
        currentTime += Clock::FrameTime();
        return;
    }
    targetPosType = WalkingPaths::HomeFloorOf(roleID);
    targetPos = WalkingPaths::SpotOf(targetPosType);
    // With no mission set, the arrival in BeginMission ends in Rest.
    GetCurrentMovePath();
}

void UICharacterBase::UpdateRest() {
    if (!std::exchange(hasPosed, true)) {
        Face(1);
        characterAnimController->DoXiuxi();
    }
    LookForMission();
}

void UICharacterBase::UpdateMission() {
    // The holder measures the time limit; a companion only watches for the mission to be over.
    const bool hasRunOut = HoldsMission() ? CheckMissionTime(mission->data.missionTIme) : mission->isOver;
    if (!hasRunOut) return;
    // After the holder's own timeout mission is already null, so this is false and the sad
    // animation follows.
    const bool wasDone = mission && mission->complete;  // a group's, which its holder has closed
    tween.Kill();
    dialogue->Hide();
    Enter(State::None);
    if (wasDone)
        characterAnimController->DoGaoXing([this] { Enter(State::Thanking); });
    else
        characterAnimController->DoSangQi([this] { OnOverTimeCallback(); });
}

// ---- a new mission

bool UICharacterBase::CheckMissionTimeInterval() const {
    const std::optional<int> pause = MissionStore::SecondsSinceEnd(roleID);
    // With a pause of 600, second 600 is still too early and 601 is enough. No recorded end means
    // no pause.
    return !pause || static_cast<float>(*pause) > nextMissionTimeInterval;
}

bool UICharacterBase::LookForMission() {
    // An invitation to another friend's mission goes first and skips both the pause and the travel
    // check.
    if (!nextMission) return CheckMissionTimeInterval() && RequestMission();
    SetOut(std::exchange(nextMission, nullptr));
    return true;
}

// It is stored before the walk: its place in the friend's story is used up by now.
bool UICharacterBase::RequestMission() {
    if (CharacterMgr::IsAway(roleID)) return false;
    const MissionPtr chosen = MissionManager::SelectMission(std::to_string(roleID));
    if (!chosen) return false;
    MissionStore::Request(roleID, chosen->data.missionid, static_cast<int>(chosen->currentMissionPosIndex));
    SetOut(chosen);
    return true;
}

void UICharacterBase::SetMission(MissionPtr groupMission) {
    if (!groupMission) return Log::Write("SetMission =====>Mission is Null ===>");
    // Only kept here: the next update in Idle or Rest takes it up, so a present mission is
    // finished first. A second invitation replaces the first.
    nextMission = std::move(groupMission);
}

void UICharacterBase::SetOut(MissionPtr to) {
    mission = std::move(to);
    targetPosType = mission->currentMissionPosIndex;
    // A mission may give this role a spot of its own; otherwise the usual spot of the place
    // serves.
    targetPos = mission->getMissionPos(roleID).value_or(WalkingPaths::SpotOf(targetPosType));
    if (IsResident()) return Enter(State::GetMission);
    // A guest doesn't walk in but appears on the spot. GetMission then finds it already there and
    // goes straight to BeginMission.
    SetPos();
    Enter(State::None);
    characterAnimController->DoXiaoshi2([this] { Enter(State::GetMission); });
}

// ---- walking

void UICharacterBase::GetCurrentMovePath() {
    // Both must match, since one place can hold several spots: a friend at the right place may
    // still have a few steps to go.
    if (characterPosType == targetPosType && node->AnchoredPosition() == targetPos) return BeginMission();
    const std::vector<CharacterMoveInfo> legs =
        WalkingPaths::Between(characterPosType, targetPosType, transitPos);
    pathInfo.assign(legs.begin(), legs.end());
    // The last leg leads to the exact spot, which can differ from the usual one of the place.
    pathInfo.push_back({targetPos});
    Enter(State::BeginMove);
}

void UICharacterBase::BeginMove() {
    if (pathInfo.empty()) return BeginMission();
    MoveTo(pathInfo.front());
    pathInfo.pop_front();
}

bool UICharacterBase::CheckDirection(Vec2 target) const { return target.x > node->AnchoredPosition().x; }

void UICharacterBase::MoveTo(const CharacterMoveInfo& leg) {
    const Vec2 way = leg.targetPos - node->AnchoredPosition();
    Enter(State::Moving);
    Face(CheckDirection(leg.targetPos) ? 1 : -1);
    characterAnimController->DoZou();
    // The time follows from the distance, which keeps the pace even: 250 units at speed 100 take
    // 2.5 seconds.
    tween = MoveAnchored(node, leg.targetPos, way.Length() / speed);
    tween.SetEase(Ease::Linear).OnComplete([this, leg] { EndLeg(leg); });
}

void UICharacterBase::EndLeg(const CharacterMoveInfo& leg) {
    // Set exactly, because GetCurrentMovePath compares positions for equality.
    node->SetAnchoredPosition(leg.targetPos);
    if (!leg.comesOutAt) return BeginMove();
    // On such a leg the friend vanishes, is moved unseen to the exit and appears there before the
    // next leg starts.
    characterAnimController->DoXiaoShi([this, exit = *leg.comesOutAt] {
        node->SetAnchoredPosition(exit);
        characterAnimController->DoXiaoshi2([this] { BeginMove(); });
    });
}

void UICharacterBase::BeginMission() {
    characterPosType = targetPosType;
    if (!mission) return Enter(State::Rest);
    // Before ReachDest, because OnGroupArrived passes over a friend in any other state. The friend
    // stays in Moving while others are still on their way.
    Enter(State::Moving);
    characterAnimController->DoIdle();
    MissionManager::ReachDest(*mission);
}

// A friend alone is a group of one.
void UICharacterBase::OnGroupArrived() {
    // The event reaches friends of other missions too, so each one checks its own count: with a
    // group of 2 and a reachCount of 1 it goes on waiting.
    if (characterState != State::Moving || !mission || mission->reachCount < mission->groupSize) return;
    // The holder alone keeps the record, so a group's mission is stored once.
    if (HoldsMission()) MissionStore::Begin(roleID, mission->data.missionid);
    Enter(State::BeginMission);
}

void UICharacterBase::Face(int direction) {
    // The absolute value makes repeated calls harmless: -1 gives -0.42 however often it is asked
    // for.
    defaultScale.x = std::abs(defaultScale.x) * static_cast<float>(direction);
    CheckCharacterTravelState();
    // The text is flipped along with the figure, so that it still reads from left to right.
    heartProgressBubble->SetTextDir(direction < 0);
}

// ---- waiting for the player

bool UICharacterBase::IsRoleDoMission() const {
    return isInit && (characterState == State::BeginMission || characterState == State::DoMission);
}

void UICharacterBase::ShowMission() {
    Face(mission->Facing(roleID));
    PlayMissionAnim();
    Enter(State::DoMission);
    // A companion only turns and poses; the dialogue and its callbacks are the holder's.
    if (!HoldsMission()) return;

    Log::Write("dialogue parent name: " + trans->name);
    // The bubble may outlive its friend by a moment, while the scene is torn down.
    const auto updateTime = [me = Ref(this)](int seconds) {
        if (me) me->OnUpdateMissionTimeCallback(seconds);
    };
    dialogue->setCurMission(
        mission, [this] { OnClickBtnCancelCallback(); }, updateTime,
        [this](const Mission& collected) { OnMissionCompletedCallback(collected); });
    dialogue->SetMissionTime(roleID, mission->data.missionTIme);
}

void UICharacterBase::PlayMissionAnim() {
    // Callbacks of the dialogue and of animations lead here, and by then the mission may be gone.
    if (mission && characterAnimController)
        characterAnimController->DoAnimationByName(mission->getAnim(roleID));
}

void UICharacterBase::OnStateChangeCallback(int type) {
    if (type == Dialogue::Closed) return PlayMissionAnim();
    characterAnimController->DoQiDai();
}

void UICharacterBase::OnClickBtnCancelCallback() {
    characterAnimController->DoTanQi([this] { PlayMissionAnim(); });
}

// ---- the time limit

int UICharacterBase::GetLastMissionTime() const {
    return MissionStore::SecondsSinceStart(roleID).value_or(0);
}

bool UICharacterBase::CheckMissionTime(int time) {
    if (time == MissionData::noTimeLimit || !mission || mission->complete) return false;
    const bool hasPaidBet = MissionStore::BallsOf(roleID).has_value();
    // An open dialogue or a stored BallsOf value holds the timeout off, however long the friend
    // has waited.
    if (dialogue->IsOpen() || hasPaidBet) return false;
    // With a limit of 300, second 300 still counts as in time and 301 ends the mission. A missing
    // start counts as run out, so Begin must have been called before.
    if (const auto waited = MissionStore::SecondsSinceStart(roleID); waited && *waited <= time) return false;
    // Closed while mission is still set, since HoldsMission needs it to decide whether to end it.
    CloseMission();
    mission = nullptr;
    return true;
}

void UICharacterBase::UpdateMissionTime(int seconds) {
    if (mission && mission->data.missionTIme != MissionData::noTimeLimit)
        MissionStore::GiveTime(roleID, seconds);
}

void UICharacterBase::OnUpdateMissionTimeCallback(int seconds) {
    UpdateMissionTime(seconds);
    if (dialogue && mission) dialogue->SetMissionTime(roleID, mission->data.missionTIme);
}

// ---- its end

void UICharacterBase::CloseMission() {
    MissionStore::Forget(roleID);
    MissionBubble::Get().addOrDelMission(std::to_string(roleID), false);
    // A companion drops its own record and bubble entry but leaves ending the shared mission to
    // the holder.
    if (HoldsMission()) mission->End();
}

// The mission is gone in the frame of its reward, whether or not the cheering is seen to its end.
void UICharacterBase::OnMissionCompletedCallback(const Mission& collected) {
    // Compares the objects themselves, so a late report about a former mission changes nothing.
    if (&collected != mission.get()) return;
    CloseMission();
    // Stamped already here, so the pause is on record if the cheering is cut short. LeaveSpot
    // stamps again, and the pause then counts from there. The mission pointer stays until that
    // moment, as OnCompletedCallback reads its id.
    MissionStore::StampEnd(roleID);
    Enter(State::None);
    characterAnimController->DoGaoXing([this] { Enter(State::Thanking); });
}

// Only the favour that the player has seen decides whether a newcomer lives here. The first friend does.
void UICharacterBase::UpdateThanking() {
    if (IsResident() || roleID == 1 || !IsBeingThanked()) {
        Enter(State::None);  // a guest's way out takes a while
        return OnCompletedCallback();
    }
    if (!std::exchange(hasPosed, true)) characterAnimController->DoIdle();
}

bool UICharacterBase::IsBeingThanked() const {
    // Three stages in a row: favour not yet handed out, hearts waiting to rise, and the bubble on
    // screen.
    return RewardManager::Get().curRoleFavorable.contains(roleID) || hearts ||
           heartProgressBubble->node->IsActiveSelf();
}

void UICharacterBase::OnCompletedCallback() {
    // Read before LeaveSpot, which clears the mission.
    const bool wasFirstTalk =
        roleID == 1 && mission && mission->data.missionid == DialogueGuide::firstMission;
    const bool movesIn = roleID == 1 || RoleStore::GetRoleLockState(roleID) == RoleStore::Befriended;
    characterFavorabilityState = movesIn ? Resident : Non_Resident;
    LeaveSpot();
    // Asked directly, so the pause between missions doesn't apply. Role 1 is a resident by now, so
    // LeaveSpot has already finished and can't clear the new mission.
    if (wasFirstTalk) RequestMission();
}

void UICharacterBase::LeaveSpot() {
    const auto finish = [this] {
        MissionStore::StampEnd(roleID);
        mission = nullptr;
        if (!IsResident()) node->SetAnchoredPosition(hidePos);
        Enter(IsResident() ? State::Idle : State::Rest);
    };
    if (IsResident()) return finish();
    // A guest keeps its mission and place until it has vanished, and only then is moved to
    // hidePos.
    characterAnimController->DoXiaoShi(finish);
}

void UICharacterBase::GMToolsRefreshMission() {
    // Stops a walk under way, whose end would otherwise start the next leg. The thanks are
    // skipped.
    tween.Kill();
    dialogue->Hide();
    CloseMission();
    Enter(State::None);
    OnCompletedCallback();
}

void UICharacterBase::SetHeartProgressInfo(int amount, const FavourProgress& progress) {
    // Favour that comes before the last has been shown replaces it.
    hearts = {amount, progress};
    ShowHearts();
}

// Not behind the pop-up of the level that this favour has opened.
void UICharacterBase::ShowHearts() {
    constexpr int smallHearts = 4;
    if (!hearts || GameReceiveUI::Shown()) return;
    // Emptied as it is read, so the next update doesn't send the hearts again.
    const auto [amount, progress] = *std::exchange(hearts, std::nullopt);
    for (int i = 0; i < smallHearts; i++)
        miniHeartObjPrefab.Make(heartTrans)->Get<miniHeart>()->Init(heartTrans, heartProgressBubble);
    heartProgressBubble->node->SetActive(true);
    // The bubble is ready well before the first small heart lands and calls ShowUpAnim.
    heartProgressBubble->Upgrade(amount, progress.into, progress.span, progress.level);
}

// ---- trips

void UICharacterBase::SetCharacterTravelState(bool isTravel) {
    CharacterMgr::StaticSetCharacterTravelState({roleID}, isTravel ? 1 : 0);
    CheckCharacterTravelState();
}

void UICharacterBase::CheckCharacterTravelState() {
    // Zero scale hides the friend without touching place or state, and defaultScale brings back
    // size and facing. Face comes through here too, so turning can't reveal a friend who is away.
    node->SetScale(CharacterMgr::IsAway(roleID) ? Vec2{} : defaultScale);
}

// ---- outfits

void UICharacterBase::InitSkin() { characterAnimController->WearOutfits(roleID); }

void UICharacterBase::ChangeRoleSkinByName(const std::string& name) {
    characterAnimController->ChangeSkin(std::to_string(roleID), name);
}

void UICharacterBase::ResetSkin() { characterAnimController->ResetSkin(); }
