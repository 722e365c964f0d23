#pragma once
#include "engine/input/pointer.h"
#include "engine/scene/component.h"
#include "engine/scene/routine.h"

class Image;

// The knot that hangs into the home screen. Pulled down, it stretches its rope and then brings the New Year
// panel along; let go, both finish the way by themselves.
class NewYearKnot : public Component, public TouchListener, public DragListener {
public:
    static inline bool playerShowPanel = false;  // it was pulled in this run

    void OnDragBegin(Vec2 pixel);
    void OnDragStop() { drag = false; }
    void MoveNewYearPanel(bool autoBot, bool autoTop);  // one step: a fixed one, or the finger's
    void ChooseTarget();
    void SendHome();
    void ShowPanelTutor();  // the panel peeps out now and then, until the player has pulled it

    void OnTouchDown(const Pointer& pointer) override;
    void OnTouchUp(const Pointer&) override { OnDragStop(); }
    void OnDrag(const Pointer& pointer) override;
    void OnDragEnd(const Pointer&) override { OnDragStop(); }

private:
    void OnStart() override;
    void OnFrame() override;
    void PullDown(float distance);
    void Glide();
    void FollowPanel();
    void UIChange(bool isShow);
    void SetTopBGColor(float alpha);
    void SetNiuPos(float ratio);
    Routine Tutor();
    Routine Nudge();
    float PanelY() const;

    Ref<Node> icon, newYearPanel, RopeRect, cowRect;
    std::vector<Ref<Image>> tops;

    Vec2 knotOriginPos, RopeOriginSize, cowOriginPos;
    float currentRopeStreachHeight = 0;

    // ---- the finger, in pixels
    bool drag = false;
    Vec2 fingerPos, startPos;  // now, and at the last step
    bool moveToBottom = false;
    bool canAutoMove = false;  // something has moved: it goes on by itself once the finger is off

    bool OnTop = true;  // the next automatic move opens the panel
    bool autoMove = false;
    Vec2 autoTargetPos, KnotAutoTargetPos;

    RoutineHandle tutor;

    FIELDS(icon, newYearPanel, RopeRect, cowRect, tops)
    CALLS(SendHome, ShowPanelTutor)
};
