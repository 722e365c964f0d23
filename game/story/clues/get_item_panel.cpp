/*
 * Trades videos for the hints that an action still lacks. PayOrOffer runs the action at once when
 * there are enough, and otherwise Show keeps it and opens the panel. A tap plays a video, whose
 * callback adds a hint and then hides the panel or offers the next video. The kept action runs on
 * closing, even if the player gave up.
 */
#include "game/story/clues/get_item_panel.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "game/core/progress/game_data_manager.h"
#include "game/platform/adverts/ads_state_manager.h"
#include "game/platform/reports/tga_event.h"
#include "game/story/clues/game9_mgr.h"
#include "game/story/clues/tip_texture_panel.h"

using GameDataManager::GetTotalSeekPropertyNum;

void GetItemPanel::PayOrOffer(int need, Handler<> use) {
    if (GetTotalSeekPropertyNum() >= need)
        use();
    else
        Show(need, std::move(use));
}

void GetItemPanel::Show(int need, Handler<> use) {
    if (isShowing) return;
    Open();
    _needPropNum = need;
    _onVideoCompleteAction.Set(std::move(use));
    SetNum();
    Offer();
}

void GetItemPanel::Offer() {
    _isMD = true;
    TGAEvent::RewardADLocationEvent(videoPlace);
}

void GetItemPanel::SetNum() {
    // With 3 needed and 1 owned it shows 2; a surplus shows 0, not a negative number.
    NumTxt->SetText(Format("{}", std::max(_needPropNum - GetTotalSeekPropertyNum(), 0)));
}

void GetItemPanel::OnClickGetItemCallBack() {
    if (isHideing) return;
    ADSStateManager::currentADSRewardType = RewardType::gethint;
    ADSStateManager::ShowRewardAd(videoPlace, {this, &GetItemPanel::OnVideoWatched}, {this, [] {}});
}

void GetItemPanel::OnVideoWatched(RewardType) {
    _isMD = false;
    GameDataManager::GetSeekProperty(1);
    SetNum();
    Game9Mgr::Instance->pictureHint->SetNum();
    if (GetTotalSeekPropertyNum() >= _needPropNum)
        Hide();
    else
        Offer();
}

void GetItemPanel::OnClosed() {
    // The member is emptied before the call, so a second closing can't run the same action again.
    std::exchange(_onVideoCompleteAction, {}).Raise();
    if (std::exchange(_isMD, false)) TGAEvent::RewardADErrorCodeEvent(videoPlace, "505");
}
