/*
 * Switches the house between its usual look and the red one, and runs the present that leads to
 * the red one. Each enabling puts the usual look back. A tap on the present starts OpenDoor, which
 * plays the box and the door and ends in OpenNewYear; CloseNewYear leads back. Both go through
 * Wear, which saves the style and swaps the pieces, so the saved style and the visible pieces
 * change together.
 */
#include "game/events/new_year/new_year_ui_control.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/files/preferences.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/button.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/game_data_manager.h"
#include "game/events/festival/festival_keys.h"
#include "game/events/new_year/door_open.h"
#include "game/events/new_year/present_box.h"
#include "game/homescene/map/game5_finger_controller.h"

using GameDataManager::SetIntToPrefs;

// So much of the map can be reached in the red dress.
static constexpr float festiveLimit = 3700;

void NewYearUIControl::OnEnable() {
    RealHide();
    CloseNewYear();
}

void NewYearUIControl::OnStart() {
    // Screens narrower than 9:16 keep 1, wider ones enlarge the tip: 1080 by 1920 gives 1, 1536 by
    // 2048 gives about 1.33.
    scaleParm = std::max(1.f, 16 / 9.f * Screen::Pixels().x / Screen::Pixels().y);
    IsShowGiftOrOn_off();
}

void NewYearUIControl::IsShowGiftOrOn_off() {
    doorObj->node->SetActive(false);
    presntBox->setBoxSate(true);
    SwitchOn_OffAndGiftUI();
    // Once this key is 1, setBoxSate keeps the present hidden, even when it is unlocked.
    if (Board().intoDecorateFlag == 1 && !Preferences::Has(PrefsKey::first_openDecorateFromDoor))
        SetIntToPrefs(PrefsKey::first_openDecorateFromDoor, 1);
}

// ---- the two styles

void NewYearUIControl::CloseNewYear() {
    if (const auto map = Game5FingerController::instance)
        map->YmoveMaxLimit = Game5FingerController::wholeMap;
    giftBtnObj->SetActive(false);
    CoolingBtn(on_Off1);
    Wear(Style::Normal);
}

void NewYearUIControl::OpenNewYear() {
    if (const auto map = Game5FingerController::instance) {
        map->YmoveMaxLimit = festiveLimit;
        map->BackToOriginPos();
    }
    CoolingBtn(on_Off2);
    Wear(Style::NewYear);
    on_offBtnObj->SetActive(true);  // the way back
    AudioManager::PlayOpenNewYearSound();
}

void NewYearUIControl::Wear(Style style) {
    const bool festive = style == Style::NewYear;
    SetIntToPrefs(PrefsKey::currentDecorateStyle, static_cast<int>(style));
    // A usual piece may be missing, hence the test; the red pieces are used without one and must
    // all be set.
    for (const Ref<Node>& piece : {cloudObj, floorObj, outerFrameObj})
        if (piece) piece->SetActive(!festive);
    for (const Ref<Node>& piece : {yearCloudObj, yearFloorObj, yearOuterFrameObj}) piece->SetActive(festive);
    on_Off1->node->SetActive(!festive);
    on_Off2->node->SetActive(festive);
}

// Both callers pass the face that Wear is about to show, so a quick second tap cannot switch the
// style straight back.
void NewYearUIControl::CoolingBtn(Ref<Button> button) {
    button->SetInteractable(false);
    After(0.5f, [button] { button->SetInteractable(true); });
}

void NewYearUIControl::SwitchOn_OffAndGiftUI() { on_offBtnObj->SetActive(false); }

// ---- the present

void NewYearUIControl::SetGiftState(float progress) { presntBox->setBoxSate(progress != 1); }

void NewYearUIControl::OnOpenGiftClick() {
    if (!presntBox->IsOpening()) StartRoutine(OpenDoor());
}

Routine NewYearUIControl::OpenDoor() {
    // Saved before the first wait, so the present counts as opened even if the routine does not
    // reach its end.
    SetIntToPrefs(PrefsKey::first_openDecorateFromDoor, 1);
    presntBox->Open();
    co_await Seconds(1);
    doorObj->node->SetActive(true);
    doorObj->PlayAnim();
    co_await Seconds(0.8f);
    doorObj->PlayFlashLight();
    doorObj->node->SetActive(false);  // it has done its part, and would stand in the garden
    OpenNewYear();
}

// ---- the invitation

void NewYearUIControl::OpenPopPlayChunjieTip() {
    const Ref<Node> tip = goPlayNewYearGameTipObj;
    Tweens::Kill(tip.Get());
    tip->SetActive(true);
    // CloseMySelf turns the image off before it shrinks the tip, so it has to be turned on again
    // here.
    tip->Get<Image>()->SetEnabled(true);
    tip->SetScale(0.3f);
    ScaleTo(tip, scaleParm, 0.35f).SetEase(Ease::OutBack);
}

void NewYearUIControl::CloseMySelf() {
    goPlayNewYearGameTipObj->Get<Image>()->SetEnabled(false);
    ScaleTo(goPlayNewYearGameTipObj, 0.1f, 0.2f).SetEase(Ease::Linear).SetOwner(this).OnComplete([this] {
        RealHide();
    });
}

void NewYearUIControl::RealHide() { goPlayNewYearGameTipObj->SetActive(false); }
