#pragma once
#include "engine/scene/component.h"

class CanvasGroup;

// National Day's levels on the home screen: their announcement, which slides down once a day, and the page of
// their list.
class GuoQingControl : public Component {
public:
    static inline Ref<GuoQingControl> _instance;

    BoundEvent<> onListShown;

    void CloseOrOpenHomeListClick(bool flag);  // true: the home screen takes taps
    void ChangeCanvas();                       // to the list
    void OnOpenHomeClick();                    // and back

    static bool IsFirstLogin();  // it was announced before, or the app has slept once
    static bool IsNewToday();
    static bool GuoQingTaskAllFinshState();

private:
    void OnCreate() override { _instance = this; }
    void OnStart() override;
    void OnPause(bool paused) override;
    Routine OpenDynamicGuoQing();
    bool IsDue(bool guideIsDone) const;

    std::vector<Ref<Node>> UICanvas;  // what the list's page replaces
    Ref<Node> GuoQingCanvas;
    Ref<CanvasGroup> TitleAreaGroup, MiddleArea, BottomArea, TutorialArea;
    Ref<Node> GuoQingDiy, GuoQingMyRect;
    float standardCanvasHeight = 2560;
    bool isShowGuoQing = false;

    FIELDS(onListShown, UICanvas, GuoQingCanvas, TitleAreaGroup, MiddleArea, BottomArea, TutorialArea,
           GuoQingDiy, GuoQingMyRect, standardCanvasHeight, isShowGuoQing)
    CALLS(ChangeCanvas, OnOpenHomeClick)
};
