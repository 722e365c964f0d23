#pragma once
#include <deque>
#include <optional>
#include <string>
#include <utility>

#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "game/characters/figures/walking_paths.h"
#include "game/characters/missions/mission.h"
#include "game/characters/roles/role_item_data.h"

class CharacterAnimController;
class Dialogue;
class HeartProgressBubble;

// None: an animation's end leads on. Thanking: the player reads the thanks, then the hearts rise.
enum class CharacterState {
    None,
    GetMission,
    BeginMission,
    DoMission,
    Idle,
    BeginMove,
    Moving,
    Rest,
    Travel,
    Thanking
};
// A friend who doesn't live in the house yet shows up for missions only.
enum class CharacterFavorabilityState { None, Resident, Non_Resident };

// One friend on the home map, who rests, thinks of a mission, walks to its spot and waits for the player
// there.
class UICharacterBase : public Component {
public:
    CharacterState characterState = CharacterState::Idle;
    CharacterPosType characterPosType = CharacterPosType::GardenMiddle;
    CharacterFavorabilityState characterFavorabilityState = CharacterFavorabilityState::None;
    MissionPtr mission;

    void InitCharacter(int role);  // once: takes up what the device remembers
    void CharacterUpdate();
    void TweenPlay() { tween.Resume(); }
    void TweenPause() { tween.Pause(); }

    // ---- missions
    bool RequestMission();
    void SetMission(MissionPtr groupMission);  // another friend's, to come along to
    bool CheckCharacterState() const { return !mission && !nextMission; }
    bool IsRoleDoMission() const;
    bool CheckMissionTimeInterval() const;  // the pause after the last one is over
    bool CheckMissionTime(int time);        // true when it has run out, which ends it
    void UpdateMissionTime(int seconds);    // these don't count against the limit
    int GetLastMissionTime() const;
    void GMToolsRefreshMission();
    void SetHeartProgressInfo(int amount, const FavourProgress& progress);

    // ---- on a trip the friend is invisible, and asks for nothing
    void SetCharacterTravelState(bool isTravel);
    void CheckCharacterTravelState();

    // ---- outfits
    void InitSkin();
    void ChangeRoleSkinByName(const std::string& name);
    void RandomChangeSkin() { ChangeRoleSkinByName("Hair_0"); }  // for trying an outfit table out
    void ResetSkin();

private:
    void OnPause(bool paused) override { paused ? TweenPause() : TweenPlay(); }
    void OnDestroy() override;

    bool IsResident() const { return characterFavorabilityState == CharacterFavorabilityState::Resident; }
    // A friend who only comes along to another's mission doesn't hold it.
    bool HoldsMission() const { return mission && mission->Holder() == roleID; }
    void Enter(CharacterState state);
    void Face(int direction);

    void RestoreMission();
    void CreateInRoom();
    void SetPos();
    void UpdateIdle();
    void UpdateRest();
    void UpdateMission();
    bool LookForMission();
    void SetOut(MissionPtr to);

    void GetCurrentMovePath();
    void BeginMove();
    bool CheckDirection(Vec2 target) const;  // it lies to the right
    void MoveTo(const CharacterMoveInfo& leg);
    void EndLeg(const CharacterMoveInfo& leg);
    void BeginMission();  // has arrived
    void OnGroupArrived();

    void ShowMission();
    void PlayMissionAnim();
    void OnStateChangeCallback(int type);
    void OnClickBtnCancelCallback();
    void OnUpdateMissionTimeCallback(int seconds);
    void OnMissionCompletedCallback(const Mission& collected);
    void UpdateThanking();
    bool IsBeingThanked() const;
    void ShowHearts();
    void OnCompletedCallback();
    void OnOverTimeCallback() { LeaveSpot(); }
    void CloseMission();
    void LeaveSpot();

    Ref<CharacterAnimController> characterAnimController;
    Ref<Node> transParent;        // shown while the friend has a mission alone
    Ref<Node> trans, heartTrans;  // the parents of the speech bubble and of the hearts
    Template dialogueObjPrefab, heartObjPrefab, miniHeartObjPrefab;
    Vec2 defaultScale{0.42f, 0.42f};  // when not on a trip; x tells the facing
    float speed = 100;                // map units a second
    float goToRoomTime = 3;           // seconds of idling before the first walk home
    Vec2 hidePos{-10000, 0}, transitPos{-13, 452};

    Ref<Dialogue> dialogue;
    Ref<HeartProgressBubble> heartProgressBubble;
    std::optional<std::pair<int, FavourProgress>> hearts;  // still to rise: the favour given, and its level
    int roleID = 0;
    bool isInit = false;
    bool hasPosed = false;  // the state's own animation has begun
    float nextMissionTimeInterval = 600;
    float currentTime = 0;  // spent idling
    MissionPtr nextMission;
    CharacterPosType targetPosType = CharacterPosType::GardenMiddle;
    Vec2 targetPos;
    std::deque<CharacterMoveInfo> pathInfo;
    Tween tween;

    FIELDS(characterAnimController, transParent, trans, heartTrans, dialogueObjPrefab, heartObjPrefab,
           miniHeartObjPrefab, defaultScale, speed, goToRoomTime, hidePos, transitPos)
};
