/*
 * Trades a video for a draw in the lottery. A tap leads to a request for a video if the lottery
 * can draw, and the reward, whether it comes through the callback or the handler, ends in the one
 * static method that starts the draw.
 */
#include "game/home/lottery/slot_ad_button.h"

#include "engine/draw/graphic.h"
#include "engine/scene/node.h"
#include "game/core/widgets/drop_in.h"
#include "game/events/festival/festival_tools.h"
#include "game/home/lottery/slot_manager.h"
#include "game/home/lottery/slot_ui.h"
#include "game/platform/reports/adjust_log.h"
#include "game/platform/reports/tga_event.h"

// The manager hears of the video's end, since it outlives the pop-up.
void SlotADButton::ShowReward() {
    if (!slotUI->CanDraw()) return;
    TGAEvent::TrackRewardVideoEvent("reward_request", "Slot");
    AdjustLog::rewardReport();
    TGAEvent::TrackSlotNums("ads", "lottery_num");
    Festival::AskForVideo(
        RewardType::Slot, "slot",
        {&SlotManager::Get(), [lottery = slotUI](RewardType kind) { Reward(kind, lottery); }});
}

void SlotADButton::Reward(RewardType kind, Ref<SlotUI> lottery) {
    if (kind != RewardType::Slot) return;
    TGAEvent::TrackRewardVideoEvent("reward_show", "slot");
    // The lottery may have been closed while the video ran; the draw is then made and paid without
    // its animation.
    lottery ? lottery->PlaySlotAnimation() : SlotUI::DrawUnseen();
}

void SlotADButton::Show() {
    node->SetActive(true);
    DropIn::Enter(moveParent, node->Get<Graphic>(), 0.3f);
}

void SlotADButton::HideMoveComplete() { node->SetActive(false); }
