// What happens when the player taps the picture.
#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/draw/image.h"
#include "engine/input/gestures.h"
#include "engine/motion/particles.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/audio_manager.h"
#include "game/core/level_progress.h"
#include "game/core/scene_path.h"
#include "game/level/bottom_chip.h"
#include "game/level/common_top_bar.h"
#include "game/level/error_marker.h"
#include "game/level/interstitial_pacing.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/find_tools.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/find_items/game1_tutorial.h"
#include "game/modes/find_items/item_bar.h"

namespace {

constexpr float ringGrows = 0.22f, popLasts = 0.4f, flightLasts = 0.55f;  // seconds
constexpr float popScale = 1.3f;
constexpr float flightBow = 0.16f;      // of the way, sideways
constexpr float flightNearness = 0.3f;  // how much larger it looks half-way

}  // namespace

Ref<Node> Game1Controller::HitAmong(const std::vector<Ref<Node>>& elements, Vec2 canvasPoint) {
    for (const Ref<Node>& element : elements)
        if (FindPicture::IsHit(*element, canvasPoint)) return element;
    return nullptr;
}

std::vector<Ref<Node>> Game1Controller::FoundElements() const {
    std::vector<Ref<Node>> found;
    for (const std::string& name : finishedChips)
        if (const Ref<Node> element = pivot->FindChip(name)) found.push_back(element);
    return found;
}

void Game1Controller::OnTap(const Gesture& gesture) {
    if (!tutorFinished) ShowBanner();
    finger->isMoveEnabled = finger->isZoomEnabled = true;
    if (ErrorMarker::isShowing || isAnimating || currentGameState != Game1GameState::Play) return;
    const Vec2 point = Screen::ToCanvas(gesture.focus);
    if (const Ref<Node> element = HitAmong(activeChips, point)) {
        Find(element);
        topBar->RecordUserTouch(true);
    } else if (const Ref<Node> before = HitAmong(FoundElements(), point)) {
        HilightAgain(before);
    } else {
        AudioManager::PlayWrongSound();
        ShowErrorMarker(gesture.focus);
        topBar->RecordUserTouch(false);
    }
}

void Game1Controller::HilightAgain(Ref<Node> element) {
    FindPicture::PlayDestroyHilightAnim2(pivot->HilightSource(element, 0.3f), 0.5f);
}

// Each find has its own copy, ring and chip, so the next tap counts while this one still flies.
void Game1Controller::Find(Ref<Node> element) {
    tools->OnFound(element->name);
    InterstitialPacing::RefreshFinishedLevelCount();
    if (Game1Tutorial::IsRunning()) Game1Tutorial::instance->isTapped = true;
    dynamicPropWaitTimer = 0;
    ScenePath::Instance->dynamicPropWorth = 1;
    finishedChips.push_back(element->name);
    std::erase(activeChips, element);
    if (ScenePath::Instance->gameType == GameType::Normal)
        Game1DataManager::SaveProgress(levelName, finishedChips);
    if (activeChips.empty()) SetUIEnabled(false);  // until the result comes
    StartRoutine(PlayCompleteAnim(element));
}

Routine Game1Controller::PlayCompleteAnim(Ref<Node> element) {
    flying++;
    const Ref<Node> copy = pivot->Lift(*element), chip = scrollView->FindBottomChip(element->name);
    const Ref<Node> ring = pivot->HilightSource(copy, ringGrows);
    AudioManager::PlayRightSound();
    AudioManager::Vibrate();
    ScaleTo(copy, popScale, ringGrows).SetEase(Ease::OutBack);
    co_await scrollView->ScrollToTarget(element->name, 0.1f, true);
    pivot->Burst(element);
    co_await Seconds(popLasts - 0.1f);
    co_await PlayFlyToDestAnim(copy, chip->Get<BottomChip>()->chip->node);
    flying--;
    ArriveAtChip(element, chip, ring);
    co_await ShowNextChip();
}

// The bar always shows something that is still to be found.
Routine Game1Controller::ShowNextChip() {
    if (activeChips.empty() || FindUnfinishedChipInView()) co_return;
    co_await scrollView->ScrollToTarget(FindFirstUnfinishedChip()->name, 0.3f, false);
}

// The chip may move on meanwhile: the bar scrolls to the next find.
Routine Game1Controller::PlayFlyToDestAnim(Ref<Node> src, Ref<Node> dest) {
    src->SetParent(canvas);
    const Ref<Node> trail = tailParticle.Make(canvas);
    trail->SetSiblingIndex(src->SiblingIndex());
    const Vec2 from = src->CanvasPosition(), way = dest->CanvasPosition() - from;
    const Vec2 bow = Vec2{-way.y, way.x} * (way.x > 0 ? flightBow : -flightBow);
    const float size = src->Scale().x;
    const Vec2 goal = dest->WorldRect().Size(), full = src->WorldRect().Size();
    const float last = size * std::min(goal.x / full.x, goal.y / full.y);
    for (float passed = 0; passed < flightLasts;) {
        co_await NextFrame();
        passed += Clock::FrameTime();
        const float share = Eased(Ease::InOutCubic, std::min(passed / flightLasts, 1.f));
        const Vec2 at = Lerp(from, dest->CanvasPosition(), share) + bow * std::sin(share * 3.14159f);
        src->SetWorldPosition(at / 100);
        trail->SetWorldPosition(at / 100);
        src->SetScale(Lerp(size, last, share) * (1 + flightNearness * std::sin(share * 3.14159f)));
    }
    src->Destroy();
    trail->Get<Particles>()->StopEmitting();
    trail->DestroyAfter(1);
}

void Game1Controller::ArriveAtChip(Ref<Node> element, Ref<Node> chip, Ref<Node> ring) {
    const auto found = chip->Get<BottomChip>();
    found->SetChipHilight(true);
    found->StartRoutine(found->DoBreath(0.8f));
    FindPicture::PlayDestroyHilightAnim(ring, 0.3f);
    pivot->MarkFound(element, false);
    ShowProgress(true);
    CheckWin();
}

Ref<Node> Game1Controller::FindUnfinishedChipInView() const {
    for (const Ref<Node>& element : activeChips)
        if (const Ref<Node> chip = scrollView->FindBottomChip(element->name);
            chip && scrollView->IsRtInsideBottomUI(*chip))
            return element;
    return nullptr;
}

Ref<Node> Game1Controller::FindFirstUnfinishedChip() const {
    return activeChips.empty() ? nullptr : activeChips.front();
}

// Every second miss points out the scan, every third brings a bubble with hints.
void Game1Controller::ShowErrorMarker(Vec2 pixel) {
    if (++errorCount == 2) {
        errorCount = 0;
        PunchScale(scanBtn, {0.25f, 0.25f}, 0.6f, 3, 0.5f);
    }
    if (++findBtnErrorCount == 3) {
        findBtnErrorCount = 0;
        OfferDynamicProp();
    }
    errorMarker.Make(canvas)->Get<ErrorMarker>()->StartCounting(pixel);
}
