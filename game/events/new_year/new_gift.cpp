/*
 * Compares the festival's stars with the number needed, shows the share on the door and lets the
 * player in once it is full. Init must come before Enter, which goes by the b_giftUnlock found
 * there.
 */
#include "game/events/new_year/new_gift.h"

#include <algorithm>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/scene/routine.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/progress/level_progress.h"
#include "game/core/seams/home_controller.h"
#include "game/events/festival/festival_keys.h"
#include "game/events/new_year/door_open.h"
#include "game/events/new_year/new_year_ui_control.h"
#include "game/platform/reports/tga_event.h"

void NewGift::Init() {
    unlock();
    // Has to follow unlock, whose result picks between the door and its mask.
    loadThumbil();
}

float NewGift::setProgress() {
    // A need of zero or less counts as met, which also avoids dividing by zero.
    if (needUnlockStarCount <= 0) return 1;
    unlockStarText->SetText(std::to_string(needUnlockStarCount));
    return std::min(1.f, static_cast<float>(NewYearGameDataManager::getAllStar()) /
                             static_cast<float>(needUnlockStarCount));
}

void NewGift::unlock() {
    const float progress = setProgress();
    // The share is capped at exactly 1: with 21 needed, 21 and 30 stars both unlock, and 20 give
    // about 0.95.
    b_giftUnlock = progress == 1;
    // The stored key lets the event be sent just once.
    if (b_giftUnlock && !Preferences::Has(PrefsKey::open_NewYearDecorateKey)) {
        TGAEvent::CommonTrackEvent("open_NewYearDecorate");
        GameDataManager::SetIntToPrefs(PrefsKey::open_NewYearDecorateKey, 1);
    }
    unLockProssImg->SetFill(progress);
    NewYearUIControl::Instance->SetGiftState(progress);
}

void NewGift::loadThumbil() {
    doorObj->node->SetActive(b_giftUnlock);
    maskImgObj->SetActive(!b_giftUnlock);
    tipObj->SetActive(!b_giftUnlock);
}

void NewGift::Enter() {
    if (b_giftUnlock && !entering) StartRoutine(OpenDoorAnim());
}

Routine NewGift::OpenDoorAnim() {
    if (!Preferences::Has(PrefsKey::firstOpenBigDoor)) {
        GameDataManager::SetIntToPrefs(PrefsKey::firstOpenBigDoor, 1);
        doorObj->PlayAnim();
        // The key is stored already, so a second Enter during the wait would skip the animation
        // and go in ahead of this one.
        entering = true;
        co_await Seconds(1);
        entering = false;
        Board().intoDecorateFlag = 1;
        doorObj->PlayFlashLight();
    }
    NewYearUIControl::Instance->OpenNewYear();
    HomeController::Instance->OnClickDecorateButton();
    onEntered.Raise();
}
