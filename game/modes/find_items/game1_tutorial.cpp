/*
 * Leads the player through the first level as one chain of routines: zoom, drag, then tap.
 * StartTutorial decides whether that chain runs; Finish ends it and destroys the node. The tap
 * step waits on isTapped, which Game1Controller::Find sets while IsRunning holds, so
 * tutorialEnabled must be true before the routines start. Controls stay locked until the tap step
 * lets taps through, and all come back at the end.
 */
#include "game/modes/find_items/game1_tutorial.h"

#include "engine/core/log.h"
#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/first_instance.h"
#include "game/level/play/find_guide.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/find_tools.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/find_items/item_bar.h"
#include "game/modes/find_items/prop_area.h"
#include "game/platform/reports/tga_event.h"

static Game1Controller& Level() { return *Game1Controller::instance; }

bool Game1Tutorial::IsTutorialEnabled() { return FindGuide::IsDue(); }

void Game1Tutorial::OnCreate() { FirstWins(instance, this); }

// The thing that every first level has for the guide, else whatever comes first.
Ref<Node> Game1Tutorial::Target() const {
    for (const Ref<Node>& element : Level().activeChips)
        if (element->name == "2") return element;
    return Level().FindFirstUnfinishedChip();
}

void Game1Tutorial::StartTutorial() {
    // Not due: the node goes without Finish, so the interstitial state stays as it was.
    if (!IsTutorialEnabled()) return node->Destroy();
    FindGuide::MarkAsShown();  // also for who leaves half-way
    if (!Target()) return Finish();
    tutorialEnabled = true;
    StartRoutine(PlayTutorialAnimation());
}

void Game1Tutorial::Finish() {
    InterstitialPacing::UpdateFirstIntoLevelInsertScreenState(ScenePath::Instance->curItemData);
    tutorialEnabled = false;
    node->Destroy();
}

// No other hint meanwhile.
void Game1Tutorial::OnFrame() {
    if (tutorialEnabled) CommonTopBar::Instance->RecordUserTouch(true);
}

void Game1Tutorial::SetControls(bool on) {
    const auto finger = Level().finger;
    finger->isTapEnabled = finger->isMoveEnabled = finger->isZoomEnabled = on;
    bottomScrollView->SetScrollable(on);
    Level().propArea->SetPopAreaInteractableState(on);
}

Routine Game1Tutorial::PlayTutorialAnimation() {
    SetControls(false);
    co_await PlayZoomAnimation();
    TGAEvent::TrackTutorialEvent("2_1");
    co_await PlayMoveAnimation();
    TGAEvent::TrackTutorialEvent("2_2");
    co_await PlayTapAnimation();
    // Must come before Finish, which destroys the node this routine belongs to.
    SetControls(true);
    Log::Write("finished");
    Finish();
}

Routine Game1Tutorial::PlayZoomAnimation() {
    const auto finger = Level().finger;
    zoom->SetActive(true);
    co_await Seconds(0.3f);
    zoom->Get<ClipPlayer>()->Play("Pinch");
    // SetUp makes maxScale twice coverScale, so a cover of 0.5 rides to 1.0, then back to 0.65.
    // Ending above the cover scale leaves the next step room to drag. RideTo isn't awaited; the
    // pause spaces the two rides.
    for (const float scale : {finger->maxScale, finger->coverScale * 1.3f}) {
        finger->RideTo(finger->InTheMiddle(), scale, 1);
        co_await Seconds(1);
    }
    co_await Seconds(0.5f);
    zoom->SetActive(false);
}

// The picture follows the hand that shows how to drag it.
Routine Game1Tutorial::PlayMoveAnimation() {
    const Ref<Node> map = Level().finger->targetPivot;
    move->SetActive(true);
    co_await Seconds(0.3f);
    const auto clip = move->Get<ClipPlayer>();
    clip->Play("Drag");
    // Taken once, so the picture keeps its distance from the hand. Each frame starts again from
    // the hand's place, so what ClampPosition cuts off doesn't add up.
    const Vec2 offset = map->AnchoredPosition() - moveHand->AnchoredPosition();
    // The step lasts as long as the clip; one that loops would hold the guide here.
    while (clip->IsPlaying("Drag")) {
        co_await NextFrame();
        map->SetAnchoredPosition(Level().finger->ClampPosition(moveHand->AnchoredPosition() + offset));
    }
    move->SetActive(false);
}

Routine Game1Tutorial::PlayTapAnimation() {
    isTapped = false;
    tap->SetActive(true);
    tapHand->SetActive(false);
    tapTip->SetActive(false);
    co_await Seconds(0.3f);
    // Kept for both halves, as a find removes the element from activeChips and Target would then
    // pick another.
    const Ref<Node> target = Target();
    co_await ShowChip(target);
    co_await ShowTarget(target);
    tap->SetActive(false);
}

// The bar tells what to look for.
Routine Game1Tutorial::ShowChip(Ref<Node> target) {
    const Ref<Node> chip = bottomScrollView->FindBottomChip(target->name);
    // SetControls turned scrolling off; it is on just for this ride.
    bottomScrollView->SetScrollable(true);
    co_await bottomScrollView->ScrollToTarget(target->name, 0.3f, false);
    bottomScrollView->SetScrollable(false);
    if (Level().tools->MoveChipToViewport(target, 1)) co_await Seconds(1);
    Level().tools->MaskHilightRectTransform(chip->Find("HighlightArea"));
    co_await Seconds(0.3f);
    tapTip->SetWorldPosition(chip->WorldPosition() + Vec2{-0.68f, 1.3f});
    tapTip->SetActive(true);
    // Moving and zooming stay off until a tap reaches Game1Controller::OnTap, which turns both on.
    Level().finger->isTapEnabled = true;
    co_await Until([this] { return isTapped; });
    // Left true, it would let the wait in ShowTarget pass at once.
    isTapped = false;
    tapTip->SetActive(false);
}

Routine Game1Tutorial::ShowTarget(Ref<Node> target) {
    Level().tools->MaskHilightRectTransform(target);
    TGAEvent::TrackTutorialEvent("2_3");
    co_await Seconds(0.3f);
    // World units, 100 canvas units each: the hand sits 120 to the right.
    tapHand->SetWorldPosition(target->WorldPosition() + Vec2{1.2f, 0});
    tapHand->SetActive(true);
    tapWords->SetActive(true);
    co_await Until([this] { return isTapped; });
    TGAEvent::TrackTutorialEvent("2_4");
    tapHand->SetActive(false);
    tapWords->SetActive(false);
    Level().tools->HideSpotlight();
}
