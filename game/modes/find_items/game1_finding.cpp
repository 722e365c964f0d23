// What happens when the player taps the picture.
#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "engine/draw/image.h"
#include "engine/input/gestures.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/level/play/bottom_chip.h"
#include "game/level/play/error_marker.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/find_tools.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/find_items/game1_tutorial.h"
#include "game/modes/find_items/item_bar.h"
#include "game/modes/find_items/variants/find_variant.h"

namespace {

constexpr float ringLasts = 0.5f, popGrows = 0.22f, flightLasts = 0.7f;  // seconds
constexpr float popScale = 1.3f;
constexpr float flightBow = 0.16f;      // of the way, sideways
constexpr float flightNearness = 0.3f;  // how much larger it looks half-way

}  // namespace

Ref<Node> Game1Controller::HitAmong(const std::vector<Ref<Node>>& elements, Vec2 canvasPoint) {
    for (const Ref<Node>& element : elements)
        if (FindPicture::IsHit(*element, canvasPoint)) return element;
    return nullptr;
}

std::vector<Ref<Node>> Game1Controller::AskedNow() const {
    std::vector<Ref<Node>> asked = activeChips;
    std::erase_if(asked, [&](const Ref<Node>& element) { return !variant->IsAskedNow(element->name); });
    return asked;
}

// A hit counts whenever it comes. A finger that follows a find at once, or stops the flying picture, didn't
// mean what else it touched.
void Game1Controller::OnTap(const Gesture& gesture) {
    if (!tutorFinished) ShowBanner();
    finger->isMoveEnabled = finger->isZoomEnabled = true;
    if (ErrorMarker::isShowing || isAnimating) return;
    const Vec2 point = Screen::ToCanvas(gesture.focus);
    if (const Ref<Node> element = HitAmong(AskedNow(), point)) return Find(element);
    if (popping > 0 || finger->IsCatching()) return;
    if (!HilightAgain(point)) Miss(gesture.focus);
}

// False when nothing that was found before lies there.
bool Game1Controller::HilightAgain(Vec2 canvasPoint) {
    if (!variant->ForgivesSecondTap()) return false;
    std::vector<Ref<Node>> found;
    for (const std::string& name : finishedChips)
        if (const Ref<Node> element = pivot->FindChip(name)) found.push_back(element);
    const Ref<Node> element = HitAmong(found, canvasPoint);
    if (!element) return false;
    AudioManager::PlayRepeatFindSound();
    FindPicture::PlayDestroyHilightAnim2(pivot->HilightSource(element, ringLasts), ringLasts);
    return true;
}

void Game1Controller::Miss(Vec2 pixel) {
    AudioManager::PlayWrongSound();
    ShowErrorMarker(pixel);
    topBar->RecordUserTouch(false);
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
    NoteFinds();  // the result may come before it has landed
    SaveProgress();
    topBar->RecordUserTouch(true);
    if (activeChips.empty()) SetUIEnabled(false);  // until the result comes
    StartRoutine(PlayFind(element));
}

Routine Game1Controller::PlayFind(Ref<Node> element) {
    flying++;
    co_await variant->PlayFind(element);
    flying--;
    variant->ShowFound(element, false);
    variant->OnArrived();
    ShowProgress(true);
    CheckWin();
    co_await ShowNextChip();
}

Routine Game1Controller::PlayCompleteAnim(Ref<Node> element) {
    popping++;
    const Ref<Node> copy = pivot->Lift(*element), chip = scrollView->FindBottomChip(element->name);
    const Ref<Node> ring = pivot->HilightSource(copy, ringLasts);
    AudioManager::PlayRightSound();
    AudioManager::Vibrate();
    ScaleTo(copy, popScale, popGrows).SetEase(Ease::OutBack);
    co_await scrollView->ScrollToTarget(element->name, 0.1f, true);
    co_await Seconds(0.1f);
    pivot->Burst(element);
    co_await Seconds(0.2f);
    popping--;
    const auto found = chip->Get<BottomChip>();
    co_await PlayFlyToDestAnim(copy, found->chip->node, tailParticle);
    found->SetChipHilight(true);
    found->StartRoutine(found->DoBreath(0.8f));
    FindPicture::PlayDestroyHilightAnim(ring, ringLasts);
}

// The bar always shows something that is still to be found.
Routine Game1Controller::ShowNextChip() {
    if (!FindFirstUnfinishedChip() || FindUnfinishedChipInView()) co_return;
    co_await scrollView->ScrollToTarget(FindFirstUnfinishedChip()->name, 0.3f, false);
}

// Behind what flies rather than in it: the sparks outlive the flight.
Ref<Node> Game1Controller::AddParticlesToTarget(const Node& src, const Template& tail) const {
    const Ref<Node> trail = tail.Make(canvas);
    trail->SetSiblingIndex(src.SiblingIndex());
    return trail;
}

// The chip may move on meanwhile: the bar scrolls to the next find.
Routine Game1Controller::PlayFlyToDestAnim(Ref<Node> src, Ref<Node> dest, Template tail) {
    src->SetParent(canvas);
    const Ref<Node> trail = AddParticlesToTarget(*src, tail);
    const Vec2 from = src->CanvasPosition(), way = dest->CanvasPosition() - from;
    const Vec2 bow = Vec2{-way.y, way.x} * (way.x > 0 ? flightBow : -flightBow);
    const float size = src->Scale().x;
    RotateTo(src, 0, flightLasts);  // from a turned picture
    const Vec2 goal = dest->WorldRect().Size(), full = src->WorldRect().Size();
    const float last = size * std::min(goal.x / full.x, goal.y / full.y);
    for (float passed = 0; passed < flightLasts;) {
        co_await NextFrame();
        passed += Clock::FrameTime();
        const float share = Eased(Ease::InOutCubic, std::min(passed / flightLasts, 1.f));
        const float arc = std::sin(share * std::numbers::pi_v<float>);
        const Vec2 at = Lerp(from, dest->CanvasPosition(), share) + bow * arc;
        src->SetWorldPosition(at / 100);
        trail->SetWorldPosition(at / 100);
        src->SetScale(Lerp(size, last, share) * (1 + flightNearness * arc));
    }
    src->Destroy();
    trail->Get<Particles>()->StopEmitting();
    trail->DestroyAfter(1);
}

Ref<Node> Game1Controller::FindUnfinishedChipInView() const {
    for (const Ref<Node>& element : AskedNow())
        if (const Ref<Node> chip = scrollView->FindBottomChip(element->name);
            chip && scrollView->IsRtInsideBottomUI(*chip))
            return element;
    return nullptr;
}

Ref<Node> Game1Controller::FindFirstUnfinishedChip() const {
    const std::vector<Ref<Node>> asked = AskedNow();
    return asked.empty() ? nullptr : asked.front();
}

Ref<Node> Game1Controller::FindRandomChip() const {
    if (activeChips.empty()) return nullptr;
    return activeChips[static_cast<size_t>(Random::Range(0, static_cast<int>(activeChips.size())))];
}

// Every second miss points out the scan, every third brings a bubble with hints.
void Game1Controller::ShowErrorMarker(Vec2 pixel) {
    if (++errorCount == 2) {
        errorCount = 0;
        scanBtn->Play("saomiao_play");
    }
    if (++findBtnErrorCount == 3) {
        findBtnErrorCount = 0;
        OfferDynamicProp();
    }
    errorMarker.Make(canvas)->Get<ErrorMarker>()->StartCounting(pixel);
}
