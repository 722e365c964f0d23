#pragma once
#include "engine/scene/component.h"

class CanvasGroup;

// A pop-up that drops in from above when it shows, and falls out of the screen when it is closed. On a copy
// of the template Kit/SlidingPopup it finds its parts by itself.
class SlidingPanel : public Component {
public:
    void StartPlay();
    void Hide();               // once, however often it is asked
    virtual void FadeClose();  // gone at once
    bool IsLeaving() const { return leaving; }

    virtual void OnClickCloseBtn();  // with the button's sound
    void HideAnimLock() { animlock = true; }
    void InvokeDestory();  // from now on it takes taps

protected:
    void OnCreate() override;
    void OnEnable() override;
    virtual void OnSlidOut() { FadeClose(); }

    Ref<Node> moveAbleDialogue;
    Ref<CanvasGroup> canvasGroup;
    Ref<CanvasGroup> dim;  // clears while the panel falls
    Ref<Node> invokeMask;  // takes the taps while it drops in
    float startFadeTime = 0.1f, startMoveTime = 0.5f;
    float delayTime = 0.5f, fadeTime = 0.5f, endMoveTime = 0.5f;
    bool animlock = true;  // it may drop in

    FIELDS(moveAbleDialogue, canvasGroup, invokeMask, startFadeTime, startMoveTime, delayTime, fadeTime,
           endMoveTime)
    CALLS(OnClickCloseBtn, Hide, FadeClose, HideAnimLock)

private:
    void StopMoving();

    bool leaving = false;
};
