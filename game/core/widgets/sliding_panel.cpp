/*
 * Runs a pop-up's life from dropping in to being destroyed. Enabling it hides it, then StartPlay
 * fades and moves it in if animlock allows; Hide plays the way out, and its end calls OnSlidOut,
 * which closes the panel unless overridden. The leaving flag keeps the way out from starting
 * twice, and StopMoving clears old tweens before either way begins.
 */
#include "game/core/widgets/sliding_panel.h"

#include <utility>

#include "engine/draw/canvas_group.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/tools/screen_tools.h"

static constexpr float maskSeconds = 0.5f;

void SlidingPanel::OnCreate() {
    if (!canvasGroup) canvasGroup = node->Get<CanvasGroup>();
    if (!moveAbleDialogue) moveAbleDialogue = node->Find("Place/Panel");
    if (!invokeMask) invokeMask = node->Find("InvokeMask");
    // Optional: without a child "Dim" the later steps leave the backdrop out.
    if (const Ref<Node> behind = node->Find("Dim")) dim = behind->Get<CanvasGroup>();
}

void SlidingPanel::OnEnable() {
    // Comes before StartPlay, so a panel that may not drop in stays unseen and takes no taps.
    canvasGroup->alpha = 0;
    canvasGroup->touchable = false;
    StartPlay();
    if (invokeMask) invokeMask->SetActive(true);
    // StartPlay makes the group touchable at once, so it is this mask that holds taps back for
    // half a second. The time is fixed and doesn't follow startMoveTime.
    After(maskSeconds, [this] { InvokeDestory(); });
}

void SlidingPanel::InvokeDestory() {
    if (invokeMask) invokeMask->SetActive(false);
}

void SlidingPanel::StopMoving() {
    Tweens::Kill(canvasGroup.Get());
    Tweens::Kill(moveAbleDialogue.Get());
    if (!dim) return;
    Tweens::Kill(dim.Get());
    // A broken-off Hide may have left it half clear.
    dim->alpha = 1;
}

void SlidingPanel::StartPlay() {
    if (!animlock) return;
    leaving = false;
    StopMoving();
    FadeTo(canvasGroup, 1, startFadeTime);
    canvasGroup->touchable = true;
    moveAbleDialogue->SetScale(1);
    SAUtil::WindowMove(moveAbleDialogue, Screen::Reference().y, startMoveTime);
}

void SlidingPanel::OnClickCloseBtn() {
    // After this, StartPlay does nothing until HideAnimLock sets the flag again.
    animlock = false;
    AudioManager::PlayBtnSound();
    Hide();
}

void SlidingPanel::Hide() {
    // The second and later calls end here, so the closing callback is set up once.
    if (std::exchange(leaving, true)) return;
    StopMoving();
    canvasGroup->touchable = false;
    FadeTo(canvasGroup, 0, fadeTime).SetDelay(delayTime);
    if (dim) FadeTo(dim, 0, endMoveTime).SetEase(Ease::InCubic);
    SAUtil::HideWindowMove(moveAbleDialogue, Screen::Reference().y, endMoveTime, [this] { OnSlidOut(); });
}

void SlidingPanel::FadeClose() {
    // Also set here, because a panel may be closed without Hide; a Hide after this then does
    // nothing.
    leaving = true;
    node->SetActive(false);
    node->Destroy();
}
