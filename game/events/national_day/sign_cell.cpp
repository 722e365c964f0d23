/*
 * Shows one day of the sign-in calendar and hands over its present. Init takes the day from the
 * list, works out its state from the date and the sign record, and dresses the cell to match. A
 * tap then gives the present, offers to double it, asks for a video or shows a tip, depending on
 * that state. Direct, doubled or after a video, the present goes through getPresent, which rewards
 * first and records the day afterwards.
 */
#include "game/events/national_day/sign_cell.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/core/seams/home_controller.h"
#include "game/core/tools/screen_tools.h"
#include "game/events/festival/festival_tools.h"
#include "game/events/festival/present_bundle.h"
#include "game/events/national_day/loading_anim.h"
#include "game/events/national_day/sign_record.h"
#include "game/events/national_day/sign_up_ad_handler.h"
#include "game/events/national_day/sign_view.h"
#include "game/platform/reports/tga_event.h"

using enum SignCell::rewardState;

// The casts are unchecked: this cell belongs in a SignView whose items are NationDaySignCellData.
// It can be called again with another day, so all that depends on the day is set anew.
void SignCell::Init(const ItemPtr& record, MyScrollView& list) {
    data = std::static_pointer_cast<NationDaySignCellData>(record);
    view = static_cast<SignView*>(&list);
    checkUnlock();
    SetImage();
    if (curRewardState == replenish) view->RewardLocationMD();
}

void SignCell::checkUnlock() {
    // Zero is today, a negative number a day to come, a positive one a day missed. On 3 October,
    // the 1st gives 2 and can be made up for, while the 5th gives -2. A day in the record is
    // Finish whatever its date.
    const int daysAgo = SAUtil::DaysToTargetDate(data->SignTime);
    curRewardState = getPresentState() ? Finish : daysAgo == 0 ? GetReward : daysAgo < 0 ? NotYet : replenish;
    if (curRewardState == Finish) Log::Write("领取完了");
    if (curRewardState == NotYet) Log::Write("不能领取");
    if (curRewardState == replenish) Log::Write("补签");
}

// ---- how it looks

void SignCell::SetImage() {
    const bool taken = curRewardState == Finish, waits = curRewardState == GetReward;
    const float opacity = taken ? 0.6f : 1;
    NameLbl->SetText(data->name);
    dayLbl->SetText(Format("第{}天", data->id));
    dayLbl->SetColour({0.19f, 0.2f, 0.16f, opacity});
    // The states count from 1 and the sprites from 0: GetReward takes sprite 0 and NotYet sprite
    // 3, so the list needs four.
    BG->SetSprite(bgSprites.at(static_cast<size_t>(curRewardState) - 1));
    BG->SetColour({1, 1, 1, opacity});
    BG->node->SetActive(!taken);
    SignPic->SetActive(taken);
    for (const Ref<Node>& part : {lightImg, replenishTitle}) part->SetActive(curRewardState == replenish);
    for (const Ref<Node>& part : {getRewardAnim, hand}) part->SetActive(waits);
    ShowPresentOn(*showImage, *CountLbl);
    const Ref<LoadingAnim> pulse = showImage->node->Get<LoadingAnim>();
    // Stopped explicitly, as the cell may still be pulsing for the day it showed before.
    waits ? pulse->DoAnim() : pulse->KillAnim();
}

size_t SignCell::getShowSpriteIndex() const {
    static constexpr std::string_view names[] = {"magnifier", "scan",    "coin",     "jiajv1",  "jiajv2",
                                                 "jiajv3",    "potato",  "coffee",   "chicken", "cheese",
                                                 "yogurt",    "octopus", "icecream", "cake",    "east",
                                                 "south",     "west",    "north",    "coupon",  "presentBox"};
    // The order of the names is the order of ShowSprites. A name not found gives 20, and 20 % 20
    // is 0, so it shows the first picture instead of running off the list.
    return static_cast<size_t>(std::ranges::find(names, data->imageName) - names) % std::size(names);
}

void SignCell::ShowPresentOn(Image& picture, Text& count) const {
    // Positions in the names of getShowSpriteIndex, from "potato" at 6 to "north" at 17; they must
    // move along with that list.
    constexpr size_t firstSnack = 6, lastPostcard = 17;
    constexpr Vec2 travelItemSize{180, 180};
    const size_t index = getShowSpriteIndex();
    picture.SetSprite(ShowSprites.at(index));
    picture.SetNativeSize();
    if (firstSnack <= index && index <= lastPostcard) picture.node->SetSize(travelItemSize);
    count.node->SetActive(data->CanShowCount());
    count.SetText(Format("X{}", data->ShowCount));
}

// ---- taking the present

void SignCell::ClickEvent() {
    switch (curRewardState) {
        case GetReward:
            if (!data->CanDoublePresent()) return getPresent(1);
            hand->SetActive(false);
            return view->ShowDoubleCheck(*this);
        case replenish:
            ShowReward(RewardType::SignUp);
            // Asking for the video uses up the offer, so Hide won't report it as passed over.
            view->isHaveAD = false;
            return;
        case Finish:
            return HomeController::Instance->ShowUnlockTipPopUp("已经领取完了");
        case NotYet:
            return HomeController::Instance->ShowUnlockTipPopUp("还没到领取时间");
    }
}

void SignCell::ShowReward(RewardType type) {
    // The handler must hold this day before the video starts, since the end of the video tells it
    // just the kind of reward.
    SignUpAdHandler::instance->setRewardItem(*this);
    Festival::AskForVideo(type, type == RewardType::SignUp ? "sign" : "doublesign",
                          {SignUpAdHandler::instance.Get(), &SignUpAdHandler::RewardVideoCompleted});
}

void SignCell::rewardCallBack() {
    TGAEvent::TrackRewardVideoEvent("reward_show", "sign");
    getPresent(1);
}

void SignCell::DoublerewardCallBack() {
    TGAEvent::TrackRewardVideoEvent("reward_show", "sign");
    getDoublePresent();
}

void SignCell::getPresent(int mul) {
    // The record decides here, as curRewardState may date from before a dialog or a video.
    if (getPresentState()) return;
    const Presents entries = data->getPresent();
    for (const present& entry : entries)
        if (entry.GetKind() == present::Kind::Furniture) Log::Write("presents[i].name: " + entry.name);
    const std::optional<RewardBundle> gift = Unwrap(entries, mul);
    // The day is not recorded when its gift can't be given, so it can still be claimed.
    if (!gift) return;
    RewardManager::Get().GiveReward(*gift);
    setPresentState();
    // The first number is 0 for a plain present and 1 for a doubled one. The report comes before
    // the list is refreshed, while the state still tells whether the day was missed.
    TGAEvent::TrackNationSign(data->id, mul - 1, curRewardState == replenish ? 1 : 0, "nationalday_sign");
    TGAEvent::TrackUserCumulativeProperty("nationalday_reward", 1);
    view->onClaimed.Raise();
    view->refreshList();
}

bool SignCell::getPresentState() const { return SignRecord::Has(data->SignTime); }
void SignCell::setPresentState() { SignRecord::Add(data->SignTime); }
