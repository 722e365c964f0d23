#include "game/modes/find_items/find_tools.h"

#include <algorithm>

#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/audio_manager.h"
#include "game/core/game_data_manager.h"
#include "game/core/scene_path.h"
#include "game/core/teach_circle.h"
#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/find_items/game1_tutorial.h"
#include "game/modes/find_items/scan_item.h"
#include "game/platform/tga_event.h"

static Game1Controller& Level() { return *Game1Controller::instance; }

// ---- the magnifier

void FindTools::OnClickFindTool() {
    if (Level().isAnimating || Game1Tutorial::IsRunning()) return;
    Level().isAnimating = true;
    StartRoutine(FindRoutine());
}

static void Spend() {
    ScenePath& board = *ScenePath::Instance;
    GameDataManager::ConsumeSeekProperty(1);
    TGAEvent::TrackUsePropEvent("g1", board.curItemData->isLocalTemp, board.templateName,
                                Level().CheckStars(), board.curItemData->sequence, "");
}

Routine FindTools::FindRoutine() {
    Ref<Node> target = Level().FindUnfinishedChipInView();
    if (!target) target = Level().FindFirstUnfinishedChip();
    if (target) {
        Spend();
        Level().SetUIEnabled(false);
        ScenePath::isPanelShowing = true;
        if (MoveChipToViewport(target, 0.6f))
            co_await Seconds(0.6f);
        else
            co_await NextFrame();
        Level().finger->isMoveEnabled = Level().finger->isZoomEnabled = false;
        MaskHilightRectTransform(target);
        co_await Seconds(0.3f);
        Level().SetUIEnabled(true);
    }
    Level().isAnimating = false;
}

bool FindTools::MoveChipToViewport(Ref<Node> element, float seconds) {
    const auto finger = Level().finger;
    finger->Stop();
    if (finger->IsRtInsideScreen(*element)) return false;
    const Vec2 middle = finger->Window().Centre() - element->AnchoredPosition() * finger->curZoomFactor;
    MoveAnchored(finger->targetPivot, finger->ClampPosition(middle), seconds).SetEase(Ease::InOutCubic);
    return true;
}

// On the picture, every place in the light is a hit.
void FindTools::MaskHilightRectTransform(Ref<Node> element) {
    constexpr float leastRadius = 140;
    const Ref<Node> reach = element->Find("ChildRect");
    teachCircle->node->SetActive(true);
    teachCircle->SetTarget(element, 0.3f, reach ? reach->WorldRect().width * 50 : leastRadius);
}

void FindTools::HideSpotlight() {
    if (!teachCircle->node->IsActiveSelf()) return;
    teachCircle->node->SetActive(false);
    ScenePath::isPanelShowing = false;
}

void FindTools::OnFound(const std::string& name) {
    HideSpotlight();
    scanBar->FoudItem(name);
}

// ---- the scan

// Meanwhile the picture becomes small enough to be scanned from top to bottom.
void FindTools::ScanItemClick() {
    constexpr float delay = 0.3f;
    const auto finger = Level().finger;
    finger->Stop();
    const float from = finger->curZoomFactor;
    TweenNumber(
        from, finger->minScale, delay,
        [finger](float zoom) {
            finger->SetZoom(zoom);
            finger->targetPivot->SetAnchoredPosition(
                finger->ClampPosition(finger->targetPivot->AnchoredPosition()));
        },
        this);
    After(delay, [this] { DealyScan(); });
}

void FindTools::DealyScan() {
    AudioManager::PlayScanSoundSound();
    scanBar->StartMove(Level().activeChips, Level().pivot->node);
}
