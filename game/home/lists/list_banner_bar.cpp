/*
 * Runs the banner through three states. SetBanner starts it waiting, RefreshCountDown makes it
 * ready once the time is up, and a tap then hands the picture to the GalleryList above it. A
 * watched video cuts the wait short, or, in the special state, unlocks and starts the level on
 * offer. SetState decides for all of them which parts are seen.
 */
#include "game/home/lists/list_banner_bar.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/scene/node.h"
#include "engine/scene/routine.h"
#include "game/core/board/numberings.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/game_clock.h"
#include "game/home/lists/gallery_list.h"
#include "game/home/lists/level_start.h"
#include "game/level/catalogue/level_thumbnail.h"
#include "game/level/props/video_reward.h"
#include "game/platform/adverts/reward_video_button.h"
#include "game/platform/reports/tga_event.h"

// The button reports to this handler, which is how RewardVideoCompleted gets called.
void ListBannerBar::OnCreate() { freeGetButton->targetRewardVideoButtonHandle = this; }

// ---- what it shows

void ListBannerBar::SetBanner(const LevelPtr& data, int remainingTime) {
    Offer(data);
    // Has to come before the countdown, which makes only a waiting banner ready. With no time left
    // the banner passes through both states at once.
    SetState(State::Waiting);
    RefreshCountDown(remainingTime);
}

// The time isn't used: a special offer has no wait, and RefreshCountDown never moves it out of its
// state.
void ListBannerBar::SetSpecialBanner(const LevelPtr& data, int) {
    Offer(data);
    SetState(State::Special);
}

void ListBannerBar::Offer(const LevelPtr& data) {
    itemData = data;
    LevelThumbnail::LoadGameThumb(ListNumber::findItems, data->name, thumbnail, true, loadingPic);
    levelText->SetText(Format("{} {}", GPLocalizeMgr::GetLocalizedValue("ID_LEVEL"), data->sequence));
}

// The video button serves both the waiting and the special state, and the take button the ready
// one alone. The thumbnail is switched off while the cover lies over it.
void ListBannerBar::SetState(State to) {
    state = to;
    const bool waiting = state == State::Waiting;
    noGet_Image->SetActive(waiting);
    thumbnail->SetEnabled(!waiting);
    countDown_text->node->SetActive(waiting);
    freeGetButton->node->SetActive(state != State::Ready);
    takePicture_Button->SetActive(state == State::Ready);
    FreeUpdateText->SetActive(!waiting);
}

void ListBannerBar::RefreshCountDown(int second) {
    countDown_text->SetText(Fun::showHMS(second));
    // Later ticks at zero find the state already changed and do nothing more.
    if (second <= 0 && state == State::Waiting) SetState(State::Ready);
}

// ---- taking it

void ListBannerBar::OnClickGetButton_old() {
    if (state != State::Ready) return;
    SetState(State::Waiting);  // a second tap takes no second picture
    // A copy of its own, because ResetCountDown refills the list while it still works with the
    // picture, and this banner may be given the next one meanwhile.
    const LevelPtr picture = itemData;
    Preferences::SetInt("UpdateTemplate" + picture->name, 1);
    Preferences::Save();
    node->GetInParents<GalleryList>()->ResetCountDown(picture);
}

void ListBannerBar::RewardVideoCompleted(RewardType rewardType) {
    if (rewardType != RewardType::BannerReward) return;
    VideoReward::Watched("update");
    // Keeps OnDisable from reporting the offer as passed by.
    isClickRewardBtn = true;
    state == State::Special ? OpenRewardLevel() : EndWait();
}

void ListBannerBar::OpenRewardLevel() {
    TGAEvent::TrackSpecialRewardGetEvent("special_level_get", "title");
    HomeController::ResetCountDown1();
    // Unlocked before the start, so the level is already open when the player comes back to the
    // list.
    GameDataManager::SetTemplateUnlockState(itemData->name, true);
    LevelStart::StartGame(HomePage::findItems, itemData);
}

// The video only ends the wait. Setting the banner again with 0 makes it ready, and the picture is
// still taken by a tap. The zero is saved first, so the ended wait is kept.
void ListBannerBar::EndWait() {
    HomeController::curcountDown_Game1 = 0;
    HomeController::SaveCountDownTimeWithView();
    SetBanner(itemData, 0);
}

// ---- analytics: a video was offered, and perhaps passed by

void ListBannerBar::OnEnable() { StartRoutine(ReportOffer()); }

Routine ListBannerBar::ReportOffer() {
    // The row is filled only after it has been made, so the state, and with it the button, is
    // known a frame later.
    co_await NextFrame();
    // A ready banner has no video on offer, so nothing is reported, neither now nor in OnDisable.
    if (!freeGetButton->node->IsActiveSelf()) co_return;
    TGAEvent::RewardADLocationEvent("levelunlock");
    isNeedMD = true;
}

void ListBannerBar::OnDisable() {
    // The flag is cleared as it is read, so one offer is reported as passed by at most once.
    if (std::exchange(isNeedMD, false) && !isClickRewardBtn)
        TGAEvent::RewardADErrorCodeEvent("levelunlock", "505");
}
