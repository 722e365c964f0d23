#pragma once
#include <functional>

#include "game/core/effects/skeleton_anim_controller.h"

// The backpack's figure: it shows what a tap on it would bring.
class TravelingbackpackAnimController : public SkeletonAnimController {
public:
    void Init();  // once; also by itself when the figure first shows

    void DoIdle() { DoAnimation("animation1", true); }
    void DoMission(std::function<void()> callback);  // calls for attention, once
    void DoReward() { DoAnimation("animation3", true); }
    void DoMissionIdle() { DoAnimation("animation4", true); }
    void DoIdleNew() { DoAnimation("animation5", true); }  // with a sign that there is a wait
    void DoWaitMission() { DoIdleNew(); }
    void DoTraveling() { DoAnimation("animation6", true); }

private:
    void OnEnable() override { Init(); }
    void AnimComplete(int track, const std::string& animation) override;

    bool isInit = false;
    std::function<void()> missionAction;
};
