/*
 * Runs the two helps of a find-items level, both of which refuse to start while IsAtWork holds.
 * The magnifier picks an unfound thing, pays for the hint, moves the picture there if need be and
 * puts the light on it; finding a thing takes the light away through OnFound. The scan waits a
 * moment, then sends the beam over the things asked for now. State of the level itself, such as
 * isAnimating, is written straight into Game1Controller.
 */
#include "game/modes/find_items/find_tools.h"

#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/guide/teach_circle.h"
#include "game/core/progress/game_data_manager.h"
#include "game/level/play/level_report.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/find_items/game1_tutorial.h"
#include "game/modes/find_items/scan_item.h"
#include "game/modes/find_items/variants/find_variant.h"
#include "game/platform/reports/vlr_data_mgr.h"

static Game1Controller& Level() { return *Game1Controller::instance; }

// ---- the magnifier

void FindTools::OnClickFindTool() {
    if (Level().IsBusy() || Game1Tutorial::IsRunning()) return;
    if (IsAtWork()) return AudioManager::PlayWrongSound();
    Level().isAnimating = true;
    StartRoutine(FindRoutine());
}

Routine FindTools::FindRoutine() {
    while (!Level().variant->IsAtRest()) co_await NextFrame();
    // A thing already on the screen comes first, which can spare the picture a move.
    Ref<Node> target = Level().FindUnfinishedChipInView();
    if (!target) target = Level().FindFirstUnfinishedChip();
    // With nothing left to find no hint is spent, but isAnimating is still lowered at the end.
    if (target) {
        GameDataManager::ConsumeSeekProperty(1);
        LevelReport::MagnifierUsed("g1", Board().curItemData->isLocalTemp, Level().CheckStars());
        Level().SetUIEnabled(false);
        ScenePath::isPanelShowing = true;
        Level().finger->isMoveEnabled = Level().finger->isZoomEnabled = false;
        if (MoveChipToViewport(target, 1))
            co_await Seconds(1);
        else
            co_await NextFrame();
        FindPicture::BringIntoLight(target);
        MaskHilightRectTransform(target);
        co_await Seconds(0.3f);
        Level().SetUIEnabled(true);
    }
    Level().isAnimating = false;
}

bool FindTools::MoveChipToViewport(Ref<Node> element, float seconds) {
    const auto finger = Level().finger;
    finger->Stop();
    // Both must hold for the picture to stay put; FindRoutine then waits one frame instead of the
    // second the ride takes.
    if (finger->IsAtRest() && finger->IsRtInsideScreen(*element)) return false;
    finger->RideTo(element->AnchoredPosition(), finger->curZoomFactor, seconds);
    return true;
}

// On the picture, every place in the light is a hit.
void FindTools::MaskHilightRectTransform(Ref<Node> element) {
    constexpr float leastRadius = 140;
    const Ref<Node> reach = element->Find("ChildRect");
    teachCircle->node->SetActive(true);
    // A reach 3 wide in the world gives a radius of 150; an element without one gets 140.
    teachCircle->SetTarget(element, 0.3f, reach ? reach->WorldRect().width * 50 : leastRadius);
}

void FindTools::HideSpotlight() {
    // Without this, a call while the light is off would lower isPanelShowing for some other panel
    // that had raised it.
    if (!teachCircle->node->IsActiveSelf()) return;
    teachCircle->node->SetActive(false);
    ScenePath::isPanelShowing = false;
}

void FindTools::OnFound(const std::string& name) {
    HideSpotlight();
    scanBar->FoudItem(name);
}

bool FindTools::IsAtWork() const {
    return isScanDue || scanBar->IsSweeping() || teachCircle->node->IsActiveSelf();
}

// ---- the scan

bool FindTools::ScanItemClick() {
    if (IsAtWork() || scanBar->NewAmong(Level().AskedNow()).empty()) return false;
    // Covers the 0.3 seconds before the beam leaves; a second tap is turned away meanwhile.
    isScanDue = true;
    After(0.3f, [this] { DealyScan(); });
    return true;
}

// Before the beam arrives the picture becomes small, so that all it finds can be seen.
void FindTools::DealyScan() {
    isScanDue = false;
    VlrDataMgr::UserPropEvent(Board().curItemData->name, "1", "scanning");
    AudioManager::PlayScanSoundSound();
    scanBar->StartMove(Level().AskedNow(), Level().pivot->node);
    const auto finger = Level().finger;
    if (finger->isZoomEnabled && !scanBar->NotShownYet().empty()) finger->RideTo({}, finger->minScale, 0.45f);
}
