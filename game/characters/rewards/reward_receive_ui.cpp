/*
 * Shows rewards as cards, and gives those parts of a bundle that RewardManager leaves to it:
 * outfits, themes, and coupons in place of ones already owned. InitRewardItem picks the title and
 * fills slots from the front, with j as the count. OnStart then deals those j cards, so the
 * filling has to come first. OnClickCloseBtn and Hide share isClosed, and whichever comes first
 * reports back to RewardManager.
 */
#include "game/characters/rewards/reward_receive_ui.h"

#include <utility>

#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/characters/outfits/armoire_data_manager.h"
#include "game/characters/rewards/prize_motion.h"
#include "game/characters/rewards/received_reward_item.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/screen_tools.h"
#include "game/level/props/panels.h"

using PictureType = ReceivedRewardItem::Type;

// Replaces the scale that the caller of ShowItem passed, for postcards.
static constexpr float postcardScale = 1.7f;

Ref<RewardReceiveUI> Panels::ShowRewardReceivedPanel() {
    const Ref<Node> panel = Open("RewardReceivedPanel");
    return panel ? panel->Get<RewardReceiveUI>() : nullptr;
}

// ---- opening

void RewardReceiveUI::OnStart() {
    StartPlay();
    DealCards();
    AudioManager::PlayNamed("unlock");
    // Until then invokeMask keeps taps away from the panel that is still opening.
    After(PrizeMotion::blockedSeconds, [this] { InvokeDestory(); });
}

void RewardReceiveUI::StartPlay() { PrizeMotion::Swell(moveAbleDialogue); }

// Destroys nothing: it lifts the mask.
void RewardReceiveUI::InvokeDestory() { invokeMask->SetActive(false); }

// Few cards may be large ones.
void RewardReceiveUI::DealCards() {
    constexpr float rowScale[] = {1, 1.5f, 1.35f, 1.15f, 1};
    // Indexed by the number of cards: one is drawn at 1.5, two at 1.35, three at 1.15. Four or
    // more use the last entry, 1.
    rewardItemGroup.front()->node->Parent()->SetScale(rowScale[std::min(j, std::size(rowScale) - 1)]);
    for (size_t i = 0; i < j; i++) {
        const Ref<Node> card = rewardItemGroup[i]->node->Child(0);
        card->SetScale(0);
        // The cards pop up one after another: the first after 0.1 s, the fourth after 0.34 s.
        ScaleTo(card, 1, 0.32f).SetEase(Ease::OutBack).SetDelay(0.1f + 0.08f * static_cast<float>(i));
    }
}

// ---- the cards

Ref<ReceivedRewardItem> RewardReceiveUI::NextSlot(int count) {
    // Outfits and themes are unlocked before they ask for a slot, so a full panel costs them just
    // the card.
    if (j == rewardItemGroup.size()) return nullptr;
    rewardItemGroup[j]->Show(count);
    return rewardItemGroup[j++];
}

void RewardReceiveUI::ShowItem(int code, int count, float scale) {
    const int picture = ItemCode::PictureIndex(code);
    // Checked before a slot is taken, so that a code without a picture leaves no blank card.
    if (code < ItemCode::Coins || picture >= std::ssize(rewardSpritGroup)) return;
    if (const auto slot = NextSlot(count))
        slot->ShowPicture(rewardSpritGroup[static_cast<size_t>(picture)],
                          ItemCode::IsPostcard(code) ? postcardScale : scale, code < ItemCode::FirstSnack);
}

void RewardReceiveUI::InitRewardItem(const std::vector<RewardItem>& rewards, int missionStar) {
    constexpr int highestPlainTier = 3;
    // Tiers up to 3 use title 0, tier 4 uses 1, and 5 or higher uses 2. A trip's -1 would also
    // give 0, but the next line catches it first.
    const auto title = static_cast<size_t>(std::clamp(missionStar - highestPlainTier, 0, 2));
    (missionStar == trip ? travelTitle : rewardTitleGroup.at(title))->SetActive(true);

    // Equal codes share a card: two drops of 10 coins become one card of 20.
    OrderedCounts counts;
    for (const RewardItem& item : rewards) counts[item.Code()] += item.num;
    for (const auto& [code, count] : counts) ShowItem(code, count, 1.1f);
}

// The bundle is a copy, because the coupons added below must not reach the caller's own.
void RewardReceiveUI::InitRewardItem(RewardBundle bundle, int randomIndex) {
    constexpr int couponsInstead = 5;
    // The bundle's own coupons were credited before the panel opened, so just the extra 5 are
    // credited here. Adding them to the map is for the card: 10 coupons and one outfit already
    // owned show as 15.
    const auto giveCoupons = [&] {
        CurrencyMgr::addCoupon(couponsInstead);
        bundle.rewards[ItemCode::Coupons] += couponsInstead;
    };
    ShowOccasion(bundle);
    for (const std::string& style : bundle.decorateAry)
        if (const auto slot = NextSlot(1)) slot->loadThumbil(style, "room1", PictureType::Decorate);
    for (const std::string& outfit : bundle.armoireAry)
        if (!GiveOutfit(outfit)) giveCoupons();
    for (const std::string& theme : bundle.appearanceAry)
        if (!GiveTheme(theme)) giveCoupons();

    // Comes after the outfits and themes, since these may still raise the coupon count.
    for (const auto& [code, count] : bundle.rewards) {
        // The bundle still holds the "any" code, so the card takes the picture of what was really
        // drawn.
        const bool wasDrawn =
            randomIndex != 0 && (code == ItemCode::AnySnack || code == ItemCode::AnyPostcard);
        ShowItem(wasDrawn ? ItemCode::OfPicture(randomIndex) : code, count, 1);
    }
}

void RewardReceiveUI::ShowOccasion(const RewardBundle& bundle) {
    // Without a blessing one plain title is shown; Christmas goes before slot, and slot before
    // activity.
    if (bundle.blessing.empty())
        return (bundle.isChrismas ? chrismasTitle
                : bundle.isSlot   ? slotTitle
                                  : activityTitle)
            ->SetActive(true);

    constexpr std::string_view comma = "，";
    // "A，B，C" puts A in the first text and B in the second, and drops C. Without a comma both
    // texts stay as they are. The comma takes several bytes in UTF-8, hence comma.size() and not
    // 1.
    if (const size_t first = bundle.blessing.find(comma); first != std::string::npos) {
        const std::string rest = bundle.blessing.substr(first + comma.size());
        newYearBlessing.at(0)->SetText(bundle.blessing.substr(0, first));
        newYearBlessing.at(1)->SetText(rest.substr(0, rest.find(comma)));
    }
    Light_rotate->SetActive(false);
    newYearTitle->SetActive(true);
    moveAbleDialogue->SetAnchoredPosition({0, 280});
}

// False when the player has it already.
bool RewardReceiveUI::GiveOutfit(const std::string& entry) {
    const std::vector<std::string> parts = Joined::Split(entry, '-');
    // A malformed entry returns true, so that no coupons are paid for it.
    if (parts.size() < 3) {
        Log::Error("no outfit is called " + entry);
        return true;
    }
    // "a-b-c" is outfit "b_c" of role "a". Here role is a reference into parts, while name is a
    // string of its own.
    const std::string &role = parts[0], name = parts[1] + "_" + parts[2];
    if (ArmoireDataManager::getItemUnlock(role, name) == 1) return false;
    ArmoireDataManager::setItemUnlock(ArmoireDataManager::UnlockKey(role, name));
    if (const auto slot = NextSlot(1)) slot->loadThumbil(name, role, PictureType::Armoire);
    return true;
}

bool RewardReceiveUI::GiveTheme(const std::string& entry) {
    const std::vector<std::string> parts = Joined::Split(entry, '_');
    if (parts.size() < 2) {
        Log::Error("no theme is called " + entry);
        return true;
    }
    // unlockTheme tests and unlocks in one call. When it is not set, the theme counts as owned and
    // the caller pays coupons.
    if (!unlockTheme || !unlockTheme(parts[0] + "_" + parts[1])) return false;
    if (const auto slot = NextSlot(1)) slot->loadThumbil(entry, parts[0], PictureType::Appearance);
    return true;
}

// ---- closing

void RewardReceiveUI::OnClickCloseBtn() {
    // A second tap does nothing, so the rewards are not reported twice.
    if (std::exchange(isClosed, true)) return;
    AudioManager::PlayBtnSound();
    RewardManager::Get().ContinueReceived();
    RewardManager::Get().FinishTrip();
    node->SetActive(false);
    node->DestroyAfter(PrizeMotion::lingerSeconds);
}

void RewardReceiveUI::PlayTween() {
    FadeTo(canvasGroup, 1, startFadeTime);
    moveAbleDialogue->SetScale(1);
    SAUtil::WindowMove(moveAbleDialogue, standardCanvasHeight, startMoveTime);
}

void RewardReceiveUI::Hide() {
    if (std::exchange(isClosed, true)) return;
    // Stops an opening tween that may still be running, which would pull against the closing one.
    Tweens::Kill(canvasGroup.Get());
    Tweens::Kill(moveAbleDialogue.Get());
    FadeTo(canvasGroup, 0, fadeTime).SetDelay(delayTime);
    // The favour is celebrated once the window has slid out, not at the tap.
    SAUtil::HideWindowMove(moveAbleDialogue, standardCanvasHeight, endMoveTime, [this] {
        RewardManager::Get().ContinueReceived();
        node->DestroyAfter(PrizeMotion::lingerSeconds);
    });
}
