/*
 * Runs the card for the next goal that stars open. Prepare fills it and, when the stars suffice,
 * sets timers for the burst; Show then pops the item up, and Reset clears both for the next use. A
 * fetched picture may arrive before or after Show, so the loading node and showImageCanShow
 * together decide when the item appears.
 */
#include "game/level/result/unlock_card.h"

#include "engine/core/format.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"
#include "game/core/texts/localize.h"
#include "game/level/result/next_unlock_card.h"

static constexpr const char* burstStep = "burst";

void UnlockCard::FadeIn(Ref<Node> part) {
    part->SetActive(true);
    FadeTo(part->Get<CanvasGroup>(), 1, fadeSeconds).From(0);
}

void UnlockCard::Prepare(const NeedUnlockItemInfo& goal, float unlockTime) {
    constexpr float burstComesEarlier = 0.22f;
    // The goal is copied, because Show and the picture's callback use it later.
    shown = goal;
    isUnLock = Board().allStarCount >= goal.star;
    loadThumbil();
    // Grey at first even when the goal is reached; the colour comes back at the end of the pop in
    // Show.
    unlockItem->SetGrey(1);
    unlockBG->SetGrey(isUnLock ? 0 : 1);
    unlockItemNameText->SetText(GPLocalizeMgr::GetLocalizedValue_FinishUI(goal.itemName));
    if (!isUnLock) return ShowMissingStars(goal.star - Board().allStarCount);
    // For an unlockTime of 2 the animation starts at 1.78 seconds, the rotation and the light at
    // 2. One tag covers all three, so Reset can cancel them together.
    After(unlockTime - burstComesEarlier, [this] { ShowFinishAnim(); }, burstStep);
    After(unlockTime, [this] { ShowFinishRotate(); }, burstStep);
    After(unlockTime, [this] { ShowFinishTrans(); }, burstStep);
}

void UnlockCard::loadThumbil() {
    // Set before the picture is asked for, so that loadComplete has the last word. Other types
    // never load, and Show can bring their item at once.
    loading->SetActive(shown.type == UnlockItemType::Decorate);
    NextUnlockCard::ShowPicture(shown, unlockItem, [self = Ref<UnlockCard>(this)] {
        if (self) self->loadComplete();
    });
}

void UnlockCard::loadComplete() {
    loading->SetActive(false);
    // Before Show the item stays off; Show then finds loading finished and switches it on itself.
    unlockItem->node->SetActive(showImageCanShow);
}

// The star stands in the gap between the number and the verb.
void UnlockCard::ShowMissingStars(int missing) {
    const bool upgrade = shown.type == UnlockItemType::Garden && shown.gardenLevel > 1;
    const size_t gap = missing < 10 ? 6 : missing < 100 ? 7 : missing < 1000 ? 8 : 9;
    // The bare number is set first only to be measured: the star moves to half its width, then the
    // full text follows. The gap widens with the digits, so 7 gets 6 spaces and 42 gets 7.
    lockText->SetText(Format("{}", missing));
    lockStar->SetAnchoredPosition({lockText->PreferredSize().x / 2, lockStar->AnchoredPosition().y});
    lockText->SetText(Format("还差{}{}{}", missing, std::string(gap, ' '), upgrade ? "升级" : "解锁"));
}

void UnlockCard::ShowFinishAnim() {
    finishAnim->node->SetActive(true);
    finishAnim->Play("animation13", false);
}

void UnlockCard::ShowFinishRotate() { finishRotate->SetActive(true); }
void UnlockCard::ShowFinishTrans() { unlockItemLight->node->SetActive(true); }

void UnlockCard::Show() {
    const bool furniture = shown.type == UnlockItemType::Decorate;
    const float unlockMaxScale = furniture ? 0.8f : 1, unlockMinScale = furniture ? 0.64f : 0.8f;
    gardenLevel->node->SetActive(shown.type == UnlockItemType::Garden);
    gardenLevel->SetText(Format("Lv.{}", shown.gardenLevel));
    unlockBG->node->SetActive(furniture);
    showImageCanShow = true;
    const Ref<Node> item = unlockItem->node;
    item->SetActive(!loading->IsActiveSelf());
    item->SetScale(0);
    // Furniture grows from 0 to 0.8 and settles at 0.64, other things go to 1 and 0.8. Colour
    // comes 0.45 seconds after the start.
    Sequence()
        .Append(ScaleTo(item, unlockMaxScale, 0.3f))
        .Append(ScaleTo(item, unlockMinScale, 0.15f))
        .Call([this] { unlockItem->SetGrey(isUnLock ? 0 : 1); });
    FadeIn(unlockItemName);
    if (!isUnLock) FadeIn(lockText->node);
}

void UnlockCard::ShowNothingMore() { unlockMax->SetActive(true); }

void UnlockCard::Reset() {
    // Without this a burst still pending would switch its parts on again after the loop below has
    // hidden them.
    CancelAfter(burstStep);
    showImageCanShow = false;
    for (const Ref<Node>& part : std::initializer_list<Ref<Node>>{
             unlockBG->node, unlockItem->node, unlockItemLight->node, finishAnim->node, finishRotate, loading,
             gardenLevel->node, unlockItemName, lockText->node, unlockMax})
        part->SetActive(false);
}
