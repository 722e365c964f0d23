#pragma once
#include "engine/scene/component.h"

class Button;
class DoorOpen;
class PresentBox;

// The house's red dress for the New Year: the present that brings it, and the switch that takes it off again.
class NewYearUIControl : public Component {
public:
    static inline Ref<NewYearUIControl> Instance;

    void OpenNewYear();
    void CloseNewYear();

    // ---- the present
    void SetGiftState(float progress);  // it shows at 1
    void OnOpenGiftClick();
    void SwitchOn_OffAndGiftUI();

    // ---- the invitation to the festival's levels
    void OnTapGiftClick() { OpenPopPlayChunjieTip(); }
    void OpenPopPlayChunjieTip();
    void CloseMySelf();

private:
    enum class Style { NewYear = 1, Normal = 2 };

    void OnCreate() override { Instance = this; }
    void OnEnable() override;
    void OnStart() override;
    void IsShowGiftOrOn_off();
    void Wear(Style style);
    void CoolingBtn(Ref<Button> button);
    Routine OpenDoor();
    void RealHide();

    Ref<Node> cloudObj, floorObj, outerFrameObj;  // none where the red piece lies over the usual one
    Ref<Node> yearCloudObj, yearFloorObj, yearOuterFrameObj;
    Ref<Node> giftBtnObj, on_offBtnObj, goPlayNewYearGameTipObj;
    Ref<Button> on_Off1, on_Off2;  // the switch's face in the usual style, and in the red one
    Ref<PresentBox> presntBox;
    Ref<DoorOpen> doorObj;
    float scaleParm = 1;

    FIELDS(cloudObj, floorObj, outerFrameObj, yearCloudObj, yearFloorObj, yearOuterFrameObj, giftBtnObj,
           on_offBtnObj, goPlayNewYearGameTipObj, on_Off1, on_Off2, presntBox, doorObj)
    CALLS(OpenNewYear, CloseNewYear, OnOpenGiftClick, OnTapGiftClick, CloseMySelf)
};
