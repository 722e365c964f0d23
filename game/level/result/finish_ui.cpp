/*
 * Runs the usual result screen from Show to Hide. Show settles the side offers, stops what an
 * earlier reveal left behind and starts Show2, the routine that times the rest: words, the slide
 * in, a possible present, the stars and the closing cheer. A present can outlast that routine, so
 * the cheer comes from whichever ends last, Show2 or OnGiftGone. Hide stops the reveal, and
 * TellHidden is called once the page has slid away.
 */
#include "game/level/result/finish_ui.h"

#include <algorithm>
#include <utility>

#include "engine/audio/audio_source.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/motion/particles.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/core/board/scene_path.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/effects/sound_settings.h"
#include "game/core/progress/currency_mgr.h"
#include "game/core/progress/game_data_manager.h"
#include "game/core/saves/prefs_key.h"
#include "game/core/seams/new_item_window.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/play/level_report.h"
#include "game/level/props/panels.h"
#include "game/level/result/common_window.h"
#include "game/level/result/finish_special_tab.h"
#include "game/level/result/gift_ui.h"
#include "game/level/result/next_unlock_card.h"
#include "game/level/result/rating_loop.h"
#include "game/level/result/revive_offer.h"
#include "game/level/result/star_total.h"
#include "game/level/result/template_complete_particle.h"
#include "game/platform/phone/native_app.h"

void FinishUI::OnCreate() {
    ResultScreen::OnCreate();
    Instance = this;
    sound = node->Add<AudioSource>();
    giftUI->onGone.Add(this, &FinishUI::OnGiftGone);
    const bool festive = Board().newNewYearMode;
    for (const Ref<Node>& star : stars) {
        star->Get<Image>()->SetSprite(festive ? newyearStar : normalStar);
        star->Parent()->Get<Image>()->SetSprite(festive ? newyearBgStar : normalBgStar);
    }
}

void FinishUI::Show(int starCount, FinisDelegate FDelegate, bool firstPerfectState) {
    // Show2 uses the count to index the stars and takes exactly 3 for perfect, so a 5 becomes 3
    // and a negative count 0.
    starCount = std::clamp(starCount, 0, 3);
    if (NewItemWindow::Instance) NewItemWindow::Instance->Show(NewItemWindow::offerToGoHome);
    CheckStoryGuide();
    reviveOffer->SetUpRegion(starCount);
    CheckCommentDialogState(true);
    Accept(std::move(FDelegate));
    StopReveal();
    ExternalMethodManager::InvokeAndroidMethod("showPlayOverDialog", {Format("{}", starCount)});
    reveal = StartRoutine(Show2(starCount, firstPerfectState));
}

void FinishUI::CheckStoryGuide() {
    if (Board().allStarCount <= 14 || !Board().shouldSHowStoryGuide || LevelLists::game4FreeList.empty())
        return;
    // The flag is set as it is read, so the guide shows once. The conditions above come first, or
    // a result with 14 stars in total would use up the chance that begins at 15.
    if (!std::exchange(Board().hasSHowStoryGuide, true)) storyGuide->Show();
}

// ---- the reveal

void FinishUI::SetUpWords(int starCount, bool firstPerfectState) {
    title->SetText(Praise(starCount));
    if (Board().ActivityMode) {
        activityTitle[0]->Get<Image>()->SetSprite(chrismasTitleImg);
        activityTitle[1]->SetActive(false);
        activityTitle[2]->SetActive(true);
    }
    const bool snowmen =
        Board().ActivityMode && Board().curActivityLevelData && starCount == 3 && firstPerfectState;
    chrismasObj->node->Parent()->SetActive(snowmen);
    if (snowmen) chrismasObj->SetText(Format("+{}", Board().curActivityLevelData->snowManCount));

    const auto found = LevelReport::FoundFlags();
    levelText->SetText(NextUnlockCard::NameOf(*Board().curItemData));
    // Flags of 1, 0, 1 read as 2/3. An empty list hides the text below, and so do the snowmen.
    foundText->SetText(Format("{}/{}", std::ranges::count(found, 1), found.size()));
    foundText->node->Parent()->SetActive(!found.empty() && !snowmen);
    nextText->SetText(LevelNavigation::Upcoming() ? "下一关" : "完成");
    nextUnlock->Show(starCount);
}

void FinishUI::SetUpReveal(int starCount) {
    GardenTipPopPanel->SetActive(false);
    // The total already includes this result, and Land sends its stars there one by one. With 20
    // in all and 3 just won, it therefore starts at 17. In activity mode no stars fly, so the full
    // number stands from the start.
    if (allCountStar)
        allCountStar->Show(corners, Board().allStarCount - (Board().ActivityMode ? 0 : starCount));
    giftUI->HideNow();
    canvasGroup->alpha = 1;
    canvasGroup->interactable = true;
    moveAbleDialogue->SetScale(DialogueScale());
    moveAbleDialogue->SetLocalPosition({0, node->Size().y});
    for (const Ref<Node>& star : stars) star->SetScale(0);
    for (const Ref<Skeleton>& one : friends) one->Play(starCount > 0 ? "qidai" : "tanqi", true);
}

Routine FinishUI::Show2(int starCount, bool firstPerfectState) {
    co_await Seconds(0.5f);
    perfect = starCount == 3;
    SetUpWords(starCount, firstPerfectState);
    SetUpReveal(starCount);
    // Only a first perfect result holds the buttons back, until the present has had its chance to
    // open.
    SetButtons(!perfect || !firstPerfectState);
    if (perfect) templateCompleteParticle->AllParticlePlay();
    if (starCount > 0) AudioManager::PlayWinSound();
    MoveLocalY(moveAbleDialogue, 0, 0.5f).SetEase(Ease::OutBack);
    OpenSpecialTab();
    if (perfect && firstPerfectState && Board().allAdsEnableState) {
        OfferGift();
        co_await Seconds(0.3f);
    }
    SetButtons(true);
    // This has to follow SetButtons, which has just turned the close button on as well. OnGiftGone
    // turns it on again once the present has gone.
    closeButton->SetInteractable(!giftUI->IsOpen());  // the present covers the other two
    ShowSpecialNextBtn();
    co_await Seconds(0.5f);

    for (int i = 0; i < starCount; i++) {
        // Each star gets its own routine because they overlap: they start 0.2 s apart, but each
        // waits 0.25 s before its sound. The three sounds come about 0.25, 0.45 and 0.65 s after
        // the first start.
        StartRoutine(Land(stars[static_cast<size_t>(i)], i));
        co_await Seconds(0.2f);
    }
    for (const Ref<Skeleton>& one : friends) one->Play(starCount > 0 ? "gaoxing" : "sangqi", true);
    co_await Seconds(0.5f);
    if (!giftUI->IsOpen()) Celebrate();
}

void FinishUI::OnGiftGone() {
    closeButton->SetInteractable(true);
    // If the present goes while Show2 is still running, the end of Show2 celebrates; the check
    // keeps it from happening twice.
    if (IsShown() && !reveal.IsRunning()) Celebrate();
}

// Nobody would see it behind the present.
void FinishUI::Celebrate() {
    if (perfect) templateCompleteParticle->AllParticlePlay();
    nextUnlock->CountUp();
    GreetGarden();
}

// A star falls into its place, the page shakes, and a copy flies to the total.
Routine FinishUI::Land(Ref<Node> star, int index) {
    ScaleTo(star, 1, 0.8f).SetEase(Ease::OutBack);
    if (allCountStar && !Board().ActivityMode) allCountStar->FlyHere(star);
    co_await Seconds(0.25f);
    sound->SetVolume(SoundSettings::SoundVolume());
    sound->PlayOnce(Format("star{}", index + 1));
    if (const auto burst = star->Parent()->GetInChildren<Particles>()) burst->Play();
    ShakePosition(moveAbleDialogue, 0.18f, 10, 24);  // over before the next star comes
}

// Once: enough stars for the first garden. It waits for a result that leaves its place free.
void FinishUI::GreetGarden() {
    // An early return stores nothing, so a later result tries again. The special tab can be
    // checked here because Show2 opens it well before the celebration.
    if (GameDataManager::getGardenLevel() != 0 || !CurrencyMgr::canUprageGardaen(1) ||
        Preferences::GetInt(PrefsKey::GardenFirstUnLock) != 0 || specialTab->IsActiveSelf())
        return;
    GardenTipPopPanel->SetActive(true);
    Preferences::SetInt(PrefsKey::GardenFirstUnLock, 1);
    Preferences::Save();
}

void FinishUI::StopReveal() {
    // This ends the Land routines along with Show2. Their tweens are separate and have to be
    // killed one by one, or they would go on moving parts that the next reveal has just placed.
    StopRoutines();
    Tweens::Kill(canvasGroup.Get());
    Tweens::Kill(moveAbleDialogue.Get());
    for (const Ref<Node>& star : stars) Tweens::Kill(star.Get());
}

void FinishUI::Hide() {
    StopReveal();
    if (allCountStar) allCountStar->Hide();
    reviveOffer->Stop();
    Release();
    // The fade ends after 0.9 s but the slide after 0.5 s, so a new result may arrive in between.
    // StopReveal then kills the fade, which would otherwise make the new page vanish.
    FadeTo(canvasGroup, 0, 0.5f).SetDelay(0.4f);
    MoveLocalY(moveAbleDialogue, -node->Size().y, 0.5f).SetEase(Ease::InBack).OnComplete([this] {
        TellHidden();
    });
}

void FinishUI::SetButtons(bool on) {
    for (const Ref<Button>& button : {nextButton, backHomeButton, closeButton}) button->SetInteractable(on);
}

void FinishUI::ClickRebornBtn() { Hide(); }

void FinishUI::HideGuoQing() {
    if (guoQingObj) MoveLocalY(guoQingObj, -node->Size().y, 0.5f).SetEase(Ease::InBack);
}

// ---- the question for a rating, after the third result

void FinishUI::CheckCommentDialogState(bool newUser) {
    Log::Write(Format("{}返回首页评论框弹出状态", GameDataManager::commentDialogNeeded ? "True" : "False"));
    RatingLoop::CountWin(newUser);
}

// ---- question levels that wait for being opened

bool FinishUI::CheckUnlockSpecialGame() { return FinishSpecialTab::FirstLockedLevel() != nullptr; }

void FinishUI::OpenSpecialTab() {
    if (IsSpecialTabDue() && CheckUnlockSpecialGame()) SlideSpecialTab(530);
}

void FinishUI::ShowSpecialNextBtn() {
    if (Board().gameType == GameType::QuesTion && Board().specialTabwitch == 1)
        nextButton_Special->SetActive(!LevelNavigation::HasSpecialNext() && CheckUnlockSpecialGame());
}
