// Taps on a story's picture, and the way of a find into the item bar.
#include <algorithm>

#include "engine/core/clock.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/input/gestures.h"
#include "engine/scene/screen.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/tools/joined.h"
#include "game/level/play/bottom_chip.h"
#include "game/level/play/error_marker.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/puzzle_element.h"
#include "game/story/player/bottom_scroll_view.h"
#include "game/story/player/game4_finger_controller.h"
#include "game/story/player/puzzle_level_controller.h"
#include "game/story/player/story_picture.h"

// The bar's scrolling takes no longer than the ring, so the chip has come to rest when the flight
// starts. A find is counted about 1.2 seconds after it is collected: 0.5 for the ring and 0.7 for
// the flight.
static constexpr float ringLasts = 0.5f, flightLasts = 0.7f, breathLasts = 0.8f,
                       scrollLasts = 0.5f;  // seconds

// Letting go doesn't always uncover the screen, as a last find in flight may still need the cover.
void PuzzleLevelController::SetUIEnabled(bool on) {
    isHeld = !on;
    CoverWhileNeeded();
}

// Only the last find closes the level, or the clock: the player goes on while the others fly.
void PuzzleLevelController::CoverWhileNeeded() {
    // Finds in flight count as taken. With four of five landed and the fifth in the air,
    // TakenCount is 5, flying isn't empty, and the cover is up. Time running out does the same for
    // whatever still flies, until timeOutShown is set.
    const bool isOver = TakenCount() == allNeedPickCount || (IsTimeUp() && !timeOutShown);
    totalMaskImage->node->SetActive(isHeld || (isOver && !flying.empty()));
}

bool PuzzleLevelController::IsCollected(const std::string& name) const {
    return std::ranges::count(collectedObjs, name) > 0;
}

bool PuzzleLevelController::IsTaken(const std::string& name) const {
    return BottomTempcollectedObjs.contains(name) || std::ranges::count(flying, name) > 0;
}

int PuzzleLevelController::TakenCount() const {
    const auto isTaken = [this](const Ref<InteractItem>& find) { return IsTaken(find->Name()); };
    return static_cast<int>(std::ranges::count_if(allFinalElementList, isTaken));
}

// In a puzzle, trying things out is the game: only the other kinds know a miss.
void PuzzleLevelController::OnTap(const Gesture& tap) {
    HideBubbleRoutine();
    if (!isOpen || gameType == puzzle) return;
    fingerController->isMoveEnabled = fingerController->isZoomEnabled = true;
    // A finger that only stops the flying picture misses nothing.
    if (ErrorMarker::isShowing || fingerController->IsCatching()) return;
    const Ref<InteractItem> element = picture->FirstUnder(Screen::ToCanvas(tap.focus), goneBefore);
    // A hit makes no sound here; the find's own sound comes from Collect. Bare picture, a find
    // already collected and an element that takes no hits all go on to the miss below.
    if (element && !IsCollected(element->Name()) && element->TakesHits()) return;
    AudioManager::PlayWrongSound();
    errorMarkerPrefab.Make(uiCanvasRT)->Get<ErrorMarker>()->StartCountingGame4(tap.focus);
    topBar->RecordUserTouch(false);
}

// ---- collecting

void PuzzleLevelController::PuzzleElementSucceed(Ref<PuzzleElement> element) {
    element->completedState = true;
    if (std::ranges::count(flying, element->node->name)) return;  // tapped twice
    StartRoutine(Collect(element->node->Get<InteractItem>()));
}

// Runs over many frames, and several may run at once for different finds. The name is in flying
// from the start until the landing, which keeps PuzzleElementSucceed from starting a second flight
// and lets IsTaken, the cover and the saving know of it. The find counts towards stars and
// progress only after the landing.
Routine PuzzleLevelController::Collect(Ref<InteractItem> element) {
    const std::string name = element->Name();
    const Ref<Node> slot = bottomScrollView->GetItemByName(name);
    const Ref<BottomChip> chip = slot->Get<BottomChip>();
    InterstitialPacing::RefreshFinishedLevelCount();
    flying.push_back(name);
    // Flags are kept by the chip's place in the bar, so findedItem must have an entry for each
    // chip.
    findedItem[static_cast<size_t>(slot->SiblingIndex())] = 1;
    ShowFinds();  // the result may come before it has landed
    CoverWhileNeeded();
    const Ref<Node> copy = element->node->Copy();
    copy->SetActive(true);  // a hint may take what is still hidden
    // The copy lies on top of the picture and must not catch taps meant for what is under it.
    copy->Add<CanvasGroup>()->touchable = false;
    const Ref<Node> ring = HilightUIElement(*copy, ringLasts);
    bottomScrollView->ScrollToTarget(name, scrollLasts);
    AudioManager::PlayRightSound();
    AudioManager::Vibrate();
    // Saved before the first wait, with the name already in flying. A timed level keeps nothing.
    if (gameType != timed) SaveProgress();
    co_await Seconds(ringLasts);

    if (gameType == puzzle) {
        element->HidePickFunc();
        element->record(true);
    }
    co_await PlayFlyToDestAnim(copy, chip->chip->node, flightLasts);

    copy->Destroy();
    flying.erase(std::ranges::find(flying, name));
    CoverWhileNeeded();
    chip->SetChipHilight(true);
    chip->StartRoutine(chip->DoBreath(breathLasts));
    PlayDestroyHilightAnim(ring, ringLasts);
    // A find collected earlier may fly again, but it must not be counted or paid twice.
    if (IsCollected(name)) co_return;
    // Count comes first: ShowFinds reads the new number, the bar's search skips names that have
    // been counted, and CheckWin needs both up to date.
    Count(name);
    ShowFinds();
    FindBottomBarCorrectPos(slot->SiblingIndex());
    CheckWin();
}

void PuzzleLevelController::Count(const std::string& name) {
    // insert tells whether the name is new, so a repeated one adds 0.
    currentPickCount += BottomTempcollectedObjs.insert(name).second;
    if (gameType == timed) return;
    // Added before CheckStars and SaveProgress, as the name has left flying by now and would
    // otherwise be missing from what is saved.
    collectedObjs.push_back(name);
    CheckStars();
    topBar->SetStars(StarsNow(), true);
    SaveProgress();
}

// What still flies is saved too, or closing the app during the flight would lose it for good.
void PuzzleLevelController::SaveProgress() const {
    std::vector<std::string> names = collectedObjs;
    for (const std::string& name : flying)
        if (std::ranges::count(names, name) == 0) names.push_back(name);
    Game4DataManager::setGame4Progress(Game4DataManager::currentTemplateName, Joined::Join(names, ','));
}

void PuzzleLevelController::ShowFinds() {
    std::vector<std::string> flags;
    for (const int found : findedItem) flags.push_back(std::to_string(found));
    findedItems = Joined::Join(flags, ',');
    // The 1 keeps a level without finds from dividing by zero.
    topBar->SetProgress(static_cast<float>(currentPickCount) /
                        static_cast<float>(std::max(1, allNeedPickCount)));
}

// The bar always shows something that is still to be found.
void PuzzleLevelController::FindBottomBarCorrectPos(int index) {
    // One open find in view is enough, and the bar stays put. Otherwise the open slot closest to
    // the index wins: from 4, with 1 and 6 open, the distances are 3 and 2, so it scrolls to 6. On
    // a tie the earlier slot stays. With nothing left to find, nearest remains -1 and nothing
    // scrolls.
    int nearest = -1;
    for (int i = 0; i < allNeedPickCount; i++) {
        const Ref<Node> slot = bottomScrollView->GetItemByIndex(i);
        if (BottomTempcollectedObjs.contains(slot->name)) continue;
        if (bottomScrollView->Contains(*slot)) return;
        if (nearest < 0 || std::abs(i - index) < std::abs(nearest - index)) nearest = i;
    }
    if (nearest >= 0)
        bottomScrollView->ScrollToTarget(bottomScrollView->GetItemByIndex(nearest)->name, scrollLasts);
}

// ---- ring and flight

Ref<Node> PuzzleLevelController::HilightUIElement(const Node& target, float duration) const {
    constexpr float smallest = 200, margin = 1.5f;
    const Ref<Node> ring = hilightPrefab.Make(target.Parent());
    // Taking the copy's index puts the ring directly before it among the siblings.
    ring->SetSiblingIndex(target.SiblingIndex());
    ring->SetWorldPosition(target.WorldPosition());
    ring->SetSize({});
    // An element of 100 by 160 gets a ring of 240; one of 80 by 60 would get 120 and is raised to
    // 200.
    const float side = std::max({smallest, margin * target.Size().x, margin * target.Size().y});
    SizeTo(ring, {side, side}, duration);
    return ring;
}

// The chip may move on meanwhile: the bar scrolls to the next find.
Routine PuzzleLevelController::PlayFlyToDestAnim(Ref<Node> src, Ref<Node> dest, float duration) const {
    // The new parent comes first, because the sizes and the starting point are measured from
    // there.
    src->SetParent(uiCanvasRT);
    src->SetAsLastSibling();
    tailParticle.Make(src);
    const Vec2 goal = dest->WorldRect().Size(), now = src->WorldRect().Size();
    // The smaller ratio makes the whole element fit its chip: 300 by 180 into 90 by 90 gives 0.3
    // and 0.5, so 0.3. An element without width or height keeps its scale, which avoids a division
    // by zero.
    const float fit = now.x > 0 && now.y > 0 ? std::min(goal.x / now.x, goal.y / now.y) : 1;
    ScaleTo(src, src->Scale() * fit, duration).SetEase(Ease::Linear);
    const Vec2 from = src->WorldPosition();
    for (float passed = 0; passed < duration;) {
        co_await NextFrame();
        passed += Clock::FrameTime();
        // Capped at 1, so the last step ends exactly on the chip even when a long frame overshoots
        // the duration.
        src->SetWorldPosition(Lerp(from, dest->WorldPosition(), std::min(passed / duration, 1.f)));
    }
}

void PuzzleLevelController::PlayDestroyHilightAnim(Ref<Node> target, float duration) {
    ScaleTo(target, target->Scale() * 1.5f, duration);
    FadeTo(target->Get<Graphic>(), 0, duration);
    // The ring goes when the growing and the fading end, as all three share one duration.
    target->DestroyAfter(duration);
}
