/*
 * Shows the lottery's prizes and its price and runs a draw from the payment to the prize. A free,
 * a coin and a video draw meet in PlaySlotAnimation, which fixes the prize first and then lets the
 * light run; the end of the animation leads, after a short pause, to the payment. While this goes
 * on, drawing is true and the three buttons are off. Closing the panel in that time pays the prize
 * at once.
 */
#include "game/home/lottery/slot_ui.h"

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "game/characters/rewards/reward_bundle.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/seams/home_controller.h"
#include "game/core/widgets/panel_tip.h"
#include "game/events/festival/owed_prize.h"
#include "game/home/lottery/slot_manager.h"
#include "game/platform/reports/tga_event.h"

Ref<SlotUI> Panels::ShowSlotUIPanel() {
    TGAEvent::CommonTrackEvent("lottery_open");
    return Template("SlotUI").Make()->Get<SlotUI>();
}

void SlotUI::OnEnable() {
    SlidingPanel::OnEnable();
    TGAEvent::RewardADLocationEvent("slot");
}

// Midnight may bring it back.
void SlotUI::OnFrame() { freeBtn->node->SetActive(SlotManager::HasFreeDraw()); }

// Codes below AnySnack count from 1, so code 3 gives picture 2. From AnySnack on the pictures
// follow at 10: AnySnack itself gives 10, the next code 11.
static size_t PictureOf(int code) {
    constexpr int firstByChance = 10;
    return static_cast<size_t>(code >= ItemCode::AnySnack ? code - ItemCode::AnySnack + firstByChance
                                                          : code - 1);
}

void SlotUI::Init() {
    const std::vector<RewardItem>& prizes = SlotManager::Get().slotItemList;
    for (size_t i = 0; i < rewardGroup.size(); i++) {
        // A frame without a prize is hidden, so a list of four prizes leaves the fifth and later
        // frames out.
        rewardGroup[i]->node->SetActive(i < prizes.size());
        if (i >= prizes.size()) continue;
        // A code without a picture leaves the frame's image as it was. Code 0 falls out here too:
        // its -1 becomes a huge number as size_t.
        if (const size_t picture = PictureOf(prizes[i].Code()); picture < spriteGroup.size())
            rewardGroup[i]->SetSprite(spriteGroup[picture]);
        rewardGroup[i]->SetNativeSize();
        rewardGroup[i]->node->GetInChildren<Text>()->SetText(Format("x{}", prizes[i].num));
    }
    slotMoney->SetText(std::to_string(SlotManager::Get().slotMoney));
    groundLight->Play("animation", true);
    circleLight->onComplete.Set(this, [this](int, const std::string&) { OnAnimationComplete(); });
}

// ---- paying

bool SlotUI::CanDraw() {
    if (SlotManager::Get().slotItemList.empty()) UnlockTipMessage("活动暂未开启");
    return !SlotManager::Get().slotItemList.empty() && !drawing && !IsLeaving();
}

void SlotUI::OnFreeSlotClick() {
    if (!SlotManager::HasFreeDraw() || !CanDraw()) return;
    PlaySlotAnimation();
    TGAEvent::TrackSlotNums("free", "lottery_num");
    freeBtn->node->SetActive(false);
    HomeController::Instance->slotWarn->SetActive(false);
    // OnFrame reads this flag, so hiding the button alone would last only until the next frame.
    SlotManager::SetFreeDraw(false);
}

void SlotUI::OnCoinSlotClick() {
    if (!CanDraw()) return;
    // The coins are taken last, after CanDraw, so that nobody pays for a draw that can't start.
    if (!CurrencyMgr::CostCoin(SlotManager::Get().slotMoney)) return UnlockTipMessage("金币不足");
    PlaySlotAnimation();
    TGAEvent::TrackSlotNums("coin", "lottery_num");
}

// ---- the draw

// The number of the prize, which is owed from now on; 0 for none.
static int Draw() {
    SlotManager& lottery = SlotManager::Get();
    OwedPrize::Promise({.rewards = lottery.GetReward(), .isSlot = true});
    // GetReward has just set this number, and OnEventFinished sets it back to 0, so it has to be
    // read between the two.
    const int number = lottery.rewardIndex;
    lottery.OnEventFinished();
    return number;
}

void SlotUI::DrawUnseen() {
    Draw();
    OwedPrize::Pay();
}

// The prize is settled and owed before the light moves: the animation shows a result and doesn't
// decide it.
void SlotUI::PlaySlotAnimation() {
    SetDrawing(true);
    const int number = Draw();
    circleLight->node->SetActive(number > 0);
    // Without a prize no animation plays whose end could report back, so the end is called by
    // hand; otherwise the buttons would stay off.
    if (number == 0) return OnAnimationComplete();
    circleLight->Play(Format("animation{}", number), false);
    AudioManager::PlayShakeBellSound();
}

void SlotUI::SetDrawing(bool on) {
    drawing = on;
    for (const Ref<Button>& button : {adBtn, freeBtn, coinBtn}) button->SetInteractable(!on);
}

void SlotUI::OnAnimationComplete() {
    After(0.7f, [this] { InvokeGetReward(); });
}

void SlotUI::InvokeGetReward() {
    SetDrawing(false);
    OwedPrize::Pay();
}

void SlotUI::UnlockTipMessage(const std::string& message) { unlockPop->Show(message); }

// ---- closing

void SlotUI::OnClickCloseBtn() {
    if (IsLeaving()) return;
    SlidingPanel::OnClickCloseBtn();
    TGAEvent::RewardADErrorCodeEvent("slot", "505");
}

void SlotUI::FadeClose() {
    SlidingPanel::FadeClose();
    // InvokeGetReward clears drawing before it pays, so a flag that is still set here means that
    // the prize is still owed.
    if (drawing) OwedPrize::Pay();
}
