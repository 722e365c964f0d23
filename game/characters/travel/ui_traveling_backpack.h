#pragma once
#include <memory>

#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class Mission;
class TravelingbackpackAnimController;

enum class TravelingbackpackState { None, Idle, Mission, Reward, Traveling };

// The backpack on the porch, where trips begin and end: it makes the offers and holds the rewards.
class UITravelingBackpack : public Component {
public:
    static inline Ref<UITravelingBackpack> Instance;  // none until the garden has shown it

    std::shared_ptr<Mission> currentMission;  // of the offer or trip
    TravelingbackpackState travelingbackpackState = TravelingbackpackState::None;

    static bool CheckTravelingbackpackState();  // travel is open to this player
    void Init();                                // whenever the garden shows it
    void OnClickBtnBackpackCallback();
    void showPackTutor();

    void SetTravelingMissionState();  // they leave
    void SetTravelingRewardState();   // they are back
    static void StaticSetTravelingRewardState();

    static void SetCurrentTravelMissionID(int id);
    static int GetCurrentTravelMissionID();

private:
    enum class Pose { None, Idle, Mission, MissionIdle, Reward, Traveling };

    void OnCreate() override { Instance = this; }
    void OnFrame() override;
    void OnDisable() override;

    Routine delayInit();
    Routine WaitForGuide();
    Routine PointAtReward();
    void BeginGuide();
    void CheckTime();
    void RequestMission();
    void GetMission();
    void CheckCurrentState();
    void CallForAttention();
    bool TakePose(Pose wanted);  // false when it has it already
    void OnClickBtnIdleCallback();
    void OnClickBtnMissionCallback();
    void OnClickBtnRewardCallback();

    Ref<Node> travelingbackpackObj;  // without the inspire switch it leaves with the travellers
    Ref<TravelingbackpackAnimController> travelingbackpackAnimController;
    Ref<Node> travelUI;  // takes the taps
    float missionIntervalTime = 2;
    FIELDS(travelingbackpackObj, travelingbackpackAnimController, travelUI, missionIntervalTime)
    CALLS(OnClickBtnBackpackCallback)

    int intervalTime = 10800;  // seconds between offers
    int travel_inspire_switch = 0;
    bool isInit = false;
    bool holdsMap = false;  // for the guide that is about to begin
    Pose pose = Pose::None;
    float currentTime = 0;  // since it last called for attention
    RoutineHandle setUp;
};
