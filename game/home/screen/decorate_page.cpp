/*
 * Switches the home screen between the lists and the map with the rooms and the garden. Open and
 * Hide both go through ShowParts, with opposite flags, so that the two sets of nodes change
 * places. Open then brings the garden and its guide up to date and raises onInPlace at the end.
 * The star count that the page wants, and the tip that tells of it, stand apart from this.
 */
#include "game/home/screen/decorate_page.h"

#include <utility>

#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/saves/home_keys.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/dates.h"
#include "game/home/guides/garden_guides.h"
#include "game/home/screen/floating_tip.h"
#include "game/home/screen/home_buttons.h"
#include "game/home/screen/right_button_group.h"
#include "game/homescene/garden/coin_produce_mgr.h"
#include "game/homescene/garden/garden_mr.h"
#include "game/homescene/rooms/decorate_level_up.h"
#include "game/homescene/rooms/room_manager.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/level/catalogue/my_data_source_mgr.h"
#include "game/platform/reports/tga_event.h"

// With 12 stars wanted and 9 held, 3 are missing. With 15 held the result is -3, so zero or less
// means that nothing is missing.
int DecoratePage::MissingStars() {
    return Board().isFullUnlock ? 0 : Board().unlockDecorateStarCount - Board().allStarCount;
}

void DecoratePage::TellMissingStars() {
    decorateBtnUnlockTip->GetInChildren<Text>()->SetText(FloatingTip::WantsStars(MissingStars()));
    decorateBtnUnlockTip->SetActive(true);
    // A second tap starts the second anew. Without this, taps at 0 and 0.6 would hide the tip at
    // 1.0 and not at 1.6.
    CancelAfter("tip");
    After(1, [this] { HideDecorateBtnUnlockTip(); }, "tip");
}

void DecoratePage::HideDecorateBtnUnlockTip() { decorateBtnUnlockTip->SetActive(false); }

void DecoratePage::ShowParts(bool open) {
    const HomeController& home = *HomeController::Instance;
    // BG needs two entries: the first goes with the lists, the second with the map.
    for (const Ref<Node>& part : {BG.at(0), titleAreaImage, titleAreaImage1}) part->SetActive(!open);
    for (const Ref<Node>& part : {BG.at(1), home.coinImg, home.couponLbl->node->Parent()})
        part->SetActive(open);
    rightBtnGroup->node->SetActive(open);
    // Hidden both on the way in and on the way out, whatever the flag says.
    DecorateLevelUp::OnScreen().Hide();
}

void DecoratePage::Hide() {
    GardenMr::Instance->PauseBeeTween();
    buttons->HideRoomButtons();
    ShowParts(false);
}

void DecoratePage::Open() {
    Board().intoDecorateFlag = 0;
    TGAEvent::TrackDecorationShow("decoration_show", "main");
    ShowParts(true);
    buttons->ShowRoomButtons();
    rightBtnGroup->ShowRightGroup();
    GardenMr::Instance->PlayBeeTween();

    if (Preferences::GetInt("decorationadjust") == 0) Preferences::SetInt("decorationadjust", 1);
    CurrencyMgr::canTrackEvent = true;
    CurrencyMgr::refeshUI();
    TGAEvent::TrackUserOnceProperty("first_start_decorate_time", Dates::ToText(Clock::Now()));
    AppearanceController::Instance->Init();
    SetUpGarden();
}

void DecoratePage::SetUpGarden() {
    // The flag is read and cleared in one step, so Init runs once for each time that it was set.
    if (std::exchange(MyDataSourceMgr::needInitGarden, false)) CoinProduceMgr::instance->Init();
    GardenMr::Instance->InitGarden();

    // Read before the key is written below, since the delay at the end still depends on the state
    // from before.
    const bool isFirstVisit = !Preferences::Has(HomeKeys::furnitureGuide);
    // The server's table may lack it, and the guide would wait for a tap on nothing.
    const bool hasBed = !RoomManager::instance->getRoom("room1").StylesOf("bed").empty();
    if (isFirstVisit && Board().guide_FirsthomeSwitch == 1 && hasBed) {
        guides->ShowDecorateTutor();
    } else {
        // Without the guide the key is set right here, so the next visit no longer counts as the
        // first, even if the bed or the switch comes later.
        guides->setTutorRect();
        Preferences::SetInt(HomeKeys::furnitureGuide, 1);
    }
    // On later visits the event is raised before Open returns, so whoever wants it has to listen
    // beforehand. A first visit leaves half a second.
    if (isFirstVisit)
        After(0.5f, [this] { onInPlace.Raise(); });
    else
        onInPlace.Raise();
}
