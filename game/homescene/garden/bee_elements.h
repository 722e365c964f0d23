#pragma once
#include "game/core/tools/json.h"
#include "game/homescene/garden/base_elements.h"

class FlyPathController;

// The bee: it comes by while plain coins lie in the garden, and makes them all worth more. The first time is
// free, then it wants a video.
class BeeElements : public BaseElements {
public:
    void InitBee();
    void PutAway();
    void OnClickBeeBtnCallback() { OpenUIDialog(); }
    void OpenUIDialog() override;
    void OnCompletedADRewardCallback() override;

    static constexpr const char* debt = "bee";
    static void MakeUpForIt(const Json&);  // home was left before the coins had changed

    void PlayAnim();  // flies on
    void PauseAnim();
    void PlayCurrentTweenWhenObjActive();  // the same two, as its page comes and goes
    void PauseCurrentTweenWhenObjHide() { PauseAnim(); }

private:
    void OnCreate() override;
    void OnFrame() override;
    void OnDestroy() override;
    void SetCurrentBeeState(int) { currentState = true; }
    void SetCurrentBeeStateByCoinAdd(int);
    void ResetScaleAndPos();

    Ref<FlyPathController> flyPathController;
    Vec2 startPos, endPos;
    int flyCount = 6;  // flowers a flight
    float endFlyTime = 1, flySpeed = 500;
    FIELDS_WITH(BaseElements, flyPathController, startPos, endPos, flyCount, endFlyTime, flySpeed)
    CALLS(OnClickBeeBtnCallback)

    bool currentState = false;  // it has seen plain coins
    int owed = 0;
};
