/*
 * Runs three guides over the map, each as a routine that waits before it points at something. The
 * bed is shown through TutorMgr, the garden's sign and the watering can through PointAt, which
 * lights the target, places a tip and adds the tapping hand. HideGardenTutor leads from the sign
 * to the can, and watercanTutorIng marks the can's guide as open until HideWaterCanTip closes it.
 */
#include "game/home/guides/garden_guides.h"

#include <utility>

#include "engine/core/log.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/input/touches.h"
#include "engine/scene/node.h"
#include "game/core/guide/guide.h"
#include "game/core/guide/teach_circle.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/saves/home_keys.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/home/guides/home_guides.h"
#include "game/homescene/garden/garden_mr.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/rooms/decorate_level_up.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/platform/reports/tga_event.h"

static HomeController& Home() { return *HomeController::Instance; }

// ---- furniture

void GardenGuides::ShowDecorateTutor() {
    Log::Write("show Decoratate tutor");
    StartRoutine(PointAtBed());
}

Routine GardenGuides::PointAtBed() {
    co_await Seconds(0.3f);
    const Ref<Node> bed = Home().room->Find("room1/pieces/bed");
    co_await Until([] { return !GetDecorateWindow::IsTelling(); });
    // Over a pop-up, the spotlight would leave the player nothing to tap.
    if (Touches::Hit({})) co_await Until([] { return !Touches::Hit({}); });
    TGAEvent::TrackDecorateTutorEvent("firsthome_guide", 1);
    Preferences::SetInt(HomeKeys::furnitureGuide, 1);
    Guide::Begin(bed, Guide::map | Guide::bed);
    Home().BackToOriginPos();
    // The size goes over at 100 to a world unit: a bed 2.5 units wide gives 250.
    TutorMgr::Get().showFocus({.pos = bed->WorldPosition(),
                               .size = bed->WorldRect().Size() * 100,
                               .targetSp = Home().circleSp,
                               .thing = bed},
                              {0, 370}, {0, -143}, "有新的家具可以使用啦~");
}

// ---- the garden

// The first friend waits until the garden has been shown.
void GardenGuides::setTutorRect() {
    const bool isGardenDue = GardenMr::Instance->gardenLevel == 0 && CurrencyMgr::canUprageGardaen(1);
    // While the garden is due and FirstRoleShow is unset, only the sign's guide runs; with the key
    // set, both the check and the guide do. If the garden isn't due, there is only the check.
    if (!isGardenDue || Preferences::Has(PrefsKey::FirstRoleShow)) Home().CheckRoleUnlock();
    if (isGardenDue) StartRoutine(PointAtSign());
}

Routine GardenGuides::PointAtSign() {
    const Ref<GardenMr> garden = GardenMr::Instance;
    DecorateLevelUp::OnScreen().Hide();
    HomeGuides::ForgoStoryGuide();
    Guide::Begin(nullptr, Guide::finger | Guide::map);
    Game5FingerController::instance->YmoveMaxLimit = Game5FingerController::wholeMap;
    garden->huapaiObj->SetActive(true);
    garden->huapaiSign->SetActive(true);
    garden->SetLevelTextAnimState(true);
    co_await NextFrame();
    garden->ResetScaleAndPos();
    // PointAt reads the target's position once, so the map must have stopped zooming, or the hand
    // and the tip could end up beside the sign.
    co_await Until([garden] { return !garden->IsZoomingBack(); });
    PointAt(Home().gardenTutorRect, gardenClickTip, "ID_Garden_guid_1", {0.52f, 1.105f});
    TGAEvent::TrackGardenTutor(1);
}

void GardenGuides::HideGardenTutor() { StartRoutine(PointAtCan()); }

Routine GardenGuides::PointAtCan() {
    Guide::Begin(nullptr, Guide::finger | Guide::map);
    // Set before the wait, so that using the can within the 1.2 seconds already ends the guide.
    watercanTutorIng = true;
    co_await Seconds(1.2f);
    if (!HomeController::isInTutorial) co_return;  // the player has found it already
    PointAt(waterCanTutorRect, waterCanClickTip, "ID_Garden_guid_2", {0.45f, 0.9f});
    TGAEvent::TrackGardenTutor(2);
}

void GardenGuides::HideWaterCanTip() {
    // The flag is cleared as it is read, so further uses of the can leave other guides alone.
    if (std::exchange(watercanTutorIng, false)) Guide::End();
}

// The garden stays bright; only the taps beside the target are held back.
void GardenGuides::PointAt(const Ref<Node>& target, const Ref<Node>& tip, const char* words,
                           Vec2 tipFromTarget) {
    Guide::PointAt(target);
    Guide::ShowWith(teachRect->node);
    teachRect->SetTarget(target, 0.1f, true);
    Guide::ShowWith(tip);
    tip->GetInChildren<Text>()->SetText(GPLocalizeMgr::GetLocalizedValue(words));
    // For a target at (1, 2) the sign's tip goes to (1.52, 3.105) and the hand to (1, 1.8).
    tip->SetWorldPosition(target->WorldPosition() + tipFromTarget);
    HomeGuides::ShowTappingHand(target->WorldPosition() - Vec2{0, 0.2f});
}
