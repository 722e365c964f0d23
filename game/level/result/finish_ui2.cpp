/*
 * Runs the second result screen in stages, with show2Lock as the gate between them. Show accepts a
 * result only while the gate is up and starts ShowGiftUI, which either opens the present or goes
 * straight to Test, where the present's end leads too. Show2 lowers the gate, reveals the stars
 * and then the card, whose buttons come alive last. Hide clears the screen away, after which
 * TestFunc raises the gate and plays a result that had to wait.
 */
#include "game/level/result/finish_ui2.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/backdrop_blur.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/core/board/finish_unlock_manager.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/seams/new_item_window.h"
#include "game/level/props/panels.h"
#include "game/level/result/gift_ui.h"
#include "game/level/result/star_total.h"
#include "game/level/result/template_complete_particle.h"
#include "game/level/result/unlock_card.h"
#include "game/platform/reports/tga_event.h"

static constexpr const char* revealStep = "reveal";  // of all that is due later
static constexpr float dimming = 0.7f;

void FinishUI2::OnCreate() {
    Log::Write("clone");
    ResultScreen::OnCreate();
    Instance = this;
    giftUI->onGone.Add(this, &FinishUI2::Test);
    for (Node* part : {moveAbleDialogue.Get(), moveAbleDialogue_2.Get(), giftUI->node})
        part->SetScale(DialogueScale());
    Reset();
}

void FinishUI2::Show(int starCount, FinisDelegate FDelegate, bool firstPerfectState) {
    if (!show2Lock) {
        // Only the first result to come after the screen was given up is kept. One that comes
        // while it is still shown, or while another waits, is dropped.
        if (!IsShown() && !waiting)
            waiting = [=, this, answer = std::move(FDelegate)] {
                Show(starCount, answer, firstPerfectState);
            };
        return;
    }
    // A result that waited is counted once, since its first call returned above. The dialog comes
    // at exactly 3, not at later counts.
    if (Board().commentDialogEnable && ++Board().comboTemplateNum == 3) Panels::ShowCommentDialog();
    curStarCount = std::clamp(starCount, 0, 3);
    Accept(std::move(FDelegate));
    StopReveal();
    blur->Refresh();
    ScenePath::isPanelShowing = true;
    StartRoutine(ShowGiftUI(curStarCount, firstPerfectState));
}

Routine FinishUI2::ShowGiftUI(int starCount, bool firstPerfectState) {
    const bool firstPerfect = starCount == 3 && firstPerfectState;
    if (firstPerfect) co_await Seconds(0.5f);
    // Without a present the reveal goes on at once. With one, this routine ends after OfferGift,
    // and onGone calls Test later.
    if (!firstPerfect || !Board().allAdsEnableState) co_return Test();
    canvasGroup->alpha = 1;
    canvasGroup->interactable = true;
    rawImage->SetAlpha(dimming);
    moveAbleDialogue->SetActive(false);
    OfferGift();
}

void FinishUI2::Test() {
    // The gate is down from the start of Show2 until TestFunc, so a second call for the same
    // result does nothing.
    if (show2Lock) StartRoutine(Show2());
}

// ---- the reveal

Routine FinishUI2::Show2() {
    static constexpr float starsTake[] = {0.773f, 0.907f, 1.044f};
    show2Lock = false;
    canvasGroup->touchable = true;
    co_await Seconds(0.3f);
    // Two stars take starsTake[1], 0.907 s. With none the index would be -1, so unlockTime keeps
    // the value it has.
    if (curStarCount > 0) unlockTime = starsTake[curStarCount - 1];
    const NeedUnlockItemInfo* goal = FinishUnlockManager::NextGoal();
    const bool hasGoal = goal != nullptr;
    // Reaching the goal exactly is enough: 40 stars open a goal of 40. Without a goal this is
    // false, which gives RevealNothingMore the locked pair of buttons.
    isUnLock = hasGoal && Board().allStarCount >= goal->star;
    if (hasGoal) card->Prepare(*goal, unlockTime);
    if (isUnLock && NewItemWindow::Instance) NewItemWindow::Instance->WasShown(*goal);
    RevealStars();
    co_await Seconds(unlockTime);
    hasGoal ? RevealCard() : RevealNothingMore();
    co_await Seconds(0.5f);
    FinishUnlockManager::SequenceUnlockList();
}

void FinishUI2::RevealStars() {
    giftUI->HideNow();
    if (allCountStar) allCountStar->Show(corners, Board().allStarCount);
    canvasGroup->alpha = 1;
    canvasGroup->interactable = true;
    rawImage->SetAlpha(dimming);
    if (curStarCount == 3) templateCompleteParticle->AllParticlePlay();
    AudioManager::PlayWinSound();
    title->SetText(Praise(curStarCount));
    moveAbleDialogue_2->SetActive(true);
    closeButton->node->SetActive(true);
    backgroundAnim->ToSetupPose();
    // The clips count from 1, so no stars play animation1 and three play animation4.
    backgroundAnim->Play(Format("animation{}", curStarCount + 1), false);
    // These timers aren't part of the Show2 routine, so StopReveal cancels them by their shared
    // name.
    After(1, [this] { OpenSpecialTab(); }, revealStep);
    After(2.3f, [this] { OpenCloseBtn(); }, revealStep);
}

FinishUI2::Buttons FinishUI2::AllButtons() const {
    return {nextButton, goButton, backButton, nextButton_lock, backButton_lock};
}

FinishUI2::Buttons FinishUI2::ButtonsOfCard() const {
    return isUnLock ? Buttons{goButton, nextButton, backButton} : Buttons{nextButton_lock, backButton_lock};
}

void FinishUI2::RevealCard() {
    card->Show();
    for (const Ref<Button>& button : ButtonsOfCard()) UnlockCard::FadeIn(button->node);
    // The buttons are visible before they can be tapped; Reset left them disabled.
    After(0.5f, [this] { OpenBtnEvent(); }, revealStep);
}

void FinishUI2::RevealNothingMore() {
    card->ShowNothingMore();
    for (const Ref<Button>& button : ButtonsOfCard()) UnlockCard::FadeIn(button->node);
    After(UnlockCard::fadeSeconds, [this] { OpenBtnEvent(); }, revealStep);
}

void FinishUI2::OpenBtnEvent() {
    for (const Ref<Button>& button : ButtonsOfCard()) button->SetInteractable(true);
    if (isUnLock) TGAEvent::CommonTrackEvent("finish_go_see_show");
}

void FinishUI2::OpenCloseBtn() { closeButton->SetInteractable(true); }

void FinishUI2::OpenSpecialTab() {
    constexpr float way = 460;
    if (IsSpecialTabDue()) SlideSpecialTab(way);
}

// ---- going away

void FinishUI2::StopReveal() {
    StopRoutines();
    CancelAfter(revealStep);
    Tweens::Kill(canvasGroup.Get());
}

void FinishUI2::Hide() {
    constexpr float below = -2600;
    StopReveal();
    Release();
    // Hide can come while the present is open and the gate still up. Lowering it makes a new
    // result wait until the screen has been put back.
    show2Lock = false;
    FadeTo(canvasGroup, 0, 0.5f).SetDelay(0.5f);
    MoveLocalY(moveAbleDialogue, below, 0.5f).SetEase(Ease::InBack);
    MoveLocalY(moveAbleDialogue_2, below, 0.5f).SetEase(Ease::InBack).OnComplete([this] {
        Reset();
        TellHidden();
        // This timer has no name, so StopReveal can't cancel it and the gate is sure to rise. It
        // fires about 1 s after Hide, when the fade is due to end as well.
        After(0.5f, [this] { TestFunc(); });
    });
}

void FinishUI2::TestFunc() {
    moveAbleDialogue->SetActive(true);
    show2Lock = true;
    // The gate must be up before this call, or Show would only store the result again. Emptying
    // waiting first leaves room for the next one.
    if (const auto show = std::exchange(waiting, nullptr)) show();
}

void FinishUI2::Reset() {
    if (allCountStar) allCountStar->Hide();
    // On creation the gate is up and the light stays on. After Hide it is down, so the light goes
    // off until TestFunc.
    if (!show2Lock) moveAbleDialogue->SetActive(false);
    moveAbleDialogue_2->SetActive(false);
    for (const Ref<Node>& part : {moveAbleDialogue, moveAbleDialogue_2}) part->SetLocalPosition({});
    for (const Ref<Button>& button : AllButtons()) {
        button->node->SetActive(false);
        button->SetInteractable(false);
    }
    closeButton->node->SetActive(false);
    closeButton->SetInteractable(false);
    card->Reset();
}

void FinishUI2::GoGallary() {
    TGAEvent::TrackDecorationShow("decoration_show", "page");
    TGAEvent::CommonTrackEvent("finish_go_see");
    // The scene is left without Hide, so the flag that Show raised is lowered here.
    ScenePath::isPanelShowing = false;
    Board().intoDecorateFlag = 0;
    Board().SetCurGameIndex(HomePage::rooms);
    Scenes::Load(SceneName::home);
}
