/*
 * Opens and closes a pop-up and keeps ScenePath::isPanelShowing in step with its node. Open
 * switches the node on, which leads to OnEnable; PlayHide slides and fades it out, then
 * SetHideState switches it off and OnDisable clears the flag.
 */
#include "game/homescene/unlock/slide_in_tip.h"

#include "engine/draw/canvas_group.h"
#include "engine/draw/graphic.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/phone/tracking.h"
#include "game/level/catalogue/level_navigation.h"

Ref<Graphic> SlideInTip::Background() const { return node->Find("Dim")->Get<Graphic>(); }

void SlideInTip::Open() {
    // Switched off first, so that OnEnable runs again even if the tip was still on its way out.
    node->SetActive(false);
    Background()->SetEnabled(true);
    node->SetAsLastSibling();  // in front of the panel that asks for it
    node->SetActive(true);
}

void SlideInTip::OnEnable() {
    SlidingPanel::OnEnable();
    canvasGroup->interactable = true;
    ScenePath::isPanelShowing = true;
    if (!fadesInLate) return;
    // A fade-out left from the last closing would work against this one.
    Tweens::Kill(canvasGroup.Get());
    FadeTo(canvasGroup, 1, startFadeTime).SetDelay(delayTime).SetEase(Ease::Linear);
}

void SlideInTip::OnDisable() {
    ScenePath::isPanelShowing = false;
    Tweens::Kill(node);
    Tweens::Kill(moveAbleDialogue.Get());
}

void SlideInTip::Freeze() { canvasGroup->interactable = false; }
void SlideInTip::HideBackground() { Background()->SetEnabled(false); }

// It has gone when it has faded, which takes longer than its fall. Until then it keeps taps from the map.
void SlideInTip::PlayHide() {
    // A second call must not start the fade over.
    if (IsLeaving()) return;
    Hide();
    Freeze();
    canvasGroup->touchable = true;
    Tweens::Kill(canvasGroup.Get());
    FadeTo(canvasGroup, 0, fadeTime).SetDelay(delayTime).SetEase(Ease::Linear).OnComplete([this] {
        SetHideState();
    });
}

void SlideInTip::RealHide() { node->SetActive(false); }

void SlideInTip::GoPlayGame1Click() {
    Freeze();
    Analytics::Track("go_play_game1");
    // The buttons are frozen by now, so if no level starts the tip has to close.
    if (!LevelNavigation::PlayNextFindLevel()) PlayHide();
}
