/*
 * Shows short messages over the home screen that grow, stay a while, shrink and vanish. The Show
 * methods set the text and hand the node to Begin, which starts PlayShow; its end, PlayEndShow,
 * takes away whatever tips are up at that moment. The general tip is made from its template on
 * first use and then kept, while the feedback tip has a simple timer and no part in this. Since
 * the routines and the end time are shared, a change for one tip can affect the others.
 */
#include "game/home/screen/floating_tip.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "game/core/phone/phone.h"
#include "game/core/seams/home_controller.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/conversions.h"

using CFunc::Replaced;
using GPLocalizeMgr::GetLocalizedValue;

void FloatingTip::CreatePopTips() {
    // Made once and used again, so the smaller scale for a tablet is set a single time too.
    if (unlockPop) return;
    unlockPop = tipTemplate.Make();
    unlockPopText = unlockPop->GetInChildren<Text>();
    if (CommonUtils::IsPad()) {
        unlockPopText->node->SetScale(0.8f);
        unlockPop->GetInChildren<Image>()->node->SetScale(0.8f);
    }
    unlockPop->SetActive(false);
}

// Who is told to get something reads a little longer.
void FloatingTip::ShowUnlockTipPopUp(const std::string& message, bool isNeedGet, bool isNeedAdd,
                                     bool isGarden) {
    CreatePopTips();
    // A message that comes while the tip is up is dropped, not queued.
    if (unlockPop->IsActiveSelf()) return;
    // This is how long the shrinking takes, and PlayEndShow uses it for the tips that go together.
    // It stays in the member for later tips until it is set again.
    if (!isNeedGet) endScaleTime = isNeedAdd ? 3 : 1;
    const std::string localized = GetLocalizedValue(message);
    // The message may be a key or a finished text: what has no translation is shown as it is.
    unlockPopText->SetText(localized.empty() ? message : localized);
    unlockPop->GetInChildren<Image>()->SetSprite(bgSprites.at(isGarden ? 0 : 1));
    unlockPop->SetAsLastSibling();  // also in front of a dialog that has opened since
    Begin(unlockPop);
}

void FloatingTip::ShowRoleUnlockTipPopUp(Ref<Node> tip, const std::string& message) {
    if (tip->IsActiveSelf()) return;
    unlockPopText->SetText(GetLocalizedValue(message));
    Begin(tip);
}

void FloatingTip::ClosePop() {
    // The routine isn't stopped; it runs on with the tip hidden until it ends or Begin stops it.
    if (unlockPop) unlockPop->SetActive(false);
}

// The translation has a # where the number belongs: for 3 stars, "# more" would become "3 more".
std::string FloatingTip::WantsStars(int stars) {
    return Replaced(GetLocalizedValue("ID_Decoration_Tips"), "#", std::to_string(stars));
}

static std::string WantsLevel(const std::string& gameModeNameKey, int levelIndex) {
    const std::string words = GetLocalizedValue("ID_unlockDecoration_level_tips");
    return Replaced(Replaced(words, "#1", GetLocalizedValue(gameModeNameKey)), "#2",
                    std::to_string(levelIndex));
}

// A closed room comes first, marked by a special value in StarCount; then a wanted level, if a
// mode is named; the star count is what remains.
void FloatingTip::ShowDecorateUnlockPop(int StarCount, const std::string& gameModeNameKey, int levelIndex) {
    if (decorateUnlockTip->IsActiveSelf()) return;
    decorateUnlockTip->GetInChildren<Text>()->SetText(
        StarCount == HomeController::roomIsClosed ? GetLocalizedValue("ID_roomlock_tips")
        : !gameModeNameKey.empty()                ? WantsLevel(gameModeNameKey, levelIndex)
                                                  : WantsStars(StarCount));
    Begin(decorateUnlockTip);
}

void FloatingTip::HideDecorateUnlockPop() { decorateUnlockTip->SetActive(false); }

void FloatingTip::ShowFeedBackSubmitTip() {
    FeedBackSubmitTip->SetActive(true);
    After(2, [this] { HideFeedBackSubmitTip(); });
}

void FloatingTip::HideFeedBackSubmitTip() { FeedBackSubmitTip->SetActive(false); }

// ---- coming and going

// Tips that show together go together, with the first. The time of one that is gone cuts no later one short.
void FloatingTip::Begin(const Ref<Node>& tip) {
    // Asked before the new tip is switched on, and the callers leave early if it is already up;
    // otherwise it would count as its own company. With company the running routine must go on, as
    // it will take both away. Alone, an old routine has to stop, or its end would hide the new tip
    // too soon.
    const bool hasCompany = (unlockPop && unlockPop->IsActiveSelf()) || decorateUnlockTip->IsActiveSelf();
    if (!hasCompany) StopRoutines();
    // A shrinking left over from the last time would work against the new growth on the same node.
    Tweens::Kill(tip.Get());
    StartRoutine(PlayShow(tip));
}

Routine FloatingTip::PlayShow(Ref<Node> tip) {
    tip->SetActive(true);
    tip->SetScale(startScaleSize);
    // OutBack goes a little past the final size and settles back, and the time to read starts
    // after that.
    co_await ScaleTo(tip, startCompletedScaleSize, startScaleTime).SetEase(Ease::OutBack).Finished();
    co_await Seconds(showTime);
    co_await PlayEndShow();
}

Routine FloatingTip::PlayEndShow() {
    // The tweens are started without waiting for each one, so the tips shrink side by side and a
    // single wait of the same length covers them.
    for (const Ref<Node>& tip : {unlockPop, decorateUnlockTip})
        if (tip && tip->IsActiveSelf()) ScaleTo(tip, endScaleSize, endScaleTime).SetEase(Ease::InBack);
    co_await Seconds(endScaleTime);
    // tipByKeyPop goes without shrinking, but it is switched off together with the others.
    for (const Ref<Node>& tip : {unlockPop, tipByKeyPop, decorateUnlockTip})
        if (tip) tip->SetActive(false);
}
