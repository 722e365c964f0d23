/*
 * Runs the dialogue that shows a level's result, from the falling stars to the player's answer.
 * Show stores the delegate and starts the routine Show2, which sets the page up, offers a present
 * for a first perfect result, lands the stars one by one and ends in GoOn. If the present is still
 * open by then, OnGiftGone calls GoOn later. The next and home buttons pass through Answer, which
 * lets one message per result reach the delegate. Hide stops whatever still moves and drops the
 * delegate, so Show has to come before another answer can count.
 */
#include "game/level/finish_ui.h"

#include <algorithm>
#include <utility>

#include "engine/audio/audio_source.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/device/device.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/text.h"
#include "engine/files/preferences.h"
#include "engine/motion/particles.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "engine/ui/button.h"
#include "game/core/audio_manager.h"
#include "game/core/currency_mgr.h"
#include "game/core/game_data_manager.h"
#include "game/core/new_item_window.h"
#include "game/core/scene_path.h"
#include "game/level/common_window.h"
#include "game/level/gift_ui.h"
#include "game/level/interstitial_pacing.h"
#include "game/level/level_navigation.h"
#include "game/level/level_report.h"
#include "game/level/my_data_source_mgr.h"
#include "game/level/next_unlock_card.h"
#include "game/level/panels.h"
#include "game/level/revive_offer.h"
#include "game/level/star_total.h"
#include "game/level/story_level_in_play.h"
#include "game/level/template_complete_particle.h"
#include "game/platform/tga_event.h"

static ScenePath& Board() { return *ScenePath::Instance; }
// The room that the dialogue is drawn for; on wider screens it gets smaller.
static constexpr Vec2 dialogueRoom{1440, 2420};

void FinishUI::OnCreate() {
    ScreenSingleton::OnCreate();
    canvasGroup = node->Get<CanvasGroup>();
    canvasGroup->alpha = 0;
    // This doubles as the mark that the dialogue is up: IsShown reads it, SetUpReveal sets it and
    // Hide clears it.
    canvasGroup->touchable = false;
    sound = node->Add<AudioSource>();
    giftUI->onGone.Add(this, &FinishUI::OnGiftGone);
}

// What comes after the stars waits for the present to be taken or refused.
void FinishUI::OnGiftGone() {
    // A present that goes while the reveal still runs is left to Show2, which finds it closed and
    // calls GoOn itself. One that goes later is dealt with here, so that GoOn does not run twice
    // for it.
    if (IsShown() && !reveal.IsRunning()) GoOn();
}

void FinishUI::GoOn() {
    nextUnlock->CountUp();
    GreetGarden();
    CheckStoryGuide();
}

bool FinishUI::IsShown() const { return canvasGroup->touchable; }

void FinishUI::Show(int starCount, FinisDelegate FDelegate, bool firstPerfectState) {
    // The count is an index into `praise`, which has entries 0 to 3.
    starCount = std::clamp(starCount, 0, 3);
    if (NewItemWindow::Instance) NewItemWindow::Instance->Show(1);
    reviveOffer->SetUpRegion(starCount);
    CheckCommentDialogState();
    if (Board().gameType != GameType::QuesTion)
        Preferences::SetInt("specialTimes", Preferences::GetInt("specialTimes") + 1);
    finisDelegate = std::move(FDelegate);
    answered = false;
    Device::Call("activity", "showPlayOverDialog", {Format("{}", starCount)});
    // An earlier reveal or the fade-out of Hide may still be running. That fade ends 0.9 s after
    // Hide and would dim a dialogue that SetUpReveal brings up after 0.5 s.
    StopReveal();
    reveal = StartRoutine(Show2(starCount, firstPerfectState));
}

void FinishUI::CheckStoryGuide() {
    if (Board().allStarCount <= 14 || !Board().shouldSHowStoryGuide) return;
    if (!std::exchange(Board().hasSHowStoryGuide, true)) storyGuide->Show();
}

// ---- the reveal

void FinishUI::SetUpReveal(int starCount, bool firstPerfectState) {
    static constexpr const char* praise[] = {"再接再厉！", "不错哦！", "真厉害！", "太棒了！"};
    title->SetText(praise[starCount]);
    starGain->SetText(Format("+{}", starCount));
    starGain->node->Parent()->SetActive(!Board().ActivityMode);
    const bool snowmen =
        Board().ActivityMode && Board().curActivityLevelData && starCount == 3 && firstPerfectState;
    chrismasObj->node->Parent()->SetActive(snowmen);
    if (snowmen) chrismasObj->SetText(Format("+{}", Board().curActivityLevelData->snowManCount));
    GardenTipPopPanel->SetActive(false);
    nextUnlock->Show();

    // The total counts the new stars already, so the display starts without them: with 50 in all
    // and 3 gained it begins at 47, and Land sends the three there. In activity mode no star
    // flies, and the full total shows at once.
    if (allCountStar)
        allCountStar->Show(corners, Board().allStarCount - (Board().ActivityMode ? 0 : starCount));
    giftUI->HideNow();
    canvasGroup->alpha = 1;
    canvasGroup->touchable = true;
    const Vec2 screen = node->Size();
    // It shrinks to fit but does not grow: a screen of 1440 x 1936 gives 1936 / 2420 = 0.8, one of
    // 2000 x 2420 gives 1.
    moveAbleDialogue->SetScale(std::min({1.f, screen.x / dialogueRoom.x, screen.y / dialogueRoom.y}));
    moveAbleDialogue->SetLocalPosition({0, screen.y});
    for (const Ref<Node>& star : stars) star->SetScale(0);
    for (const Ref<Skeleton>& one : friends) one->Play(starCount > 0 ? "qidai" : "tanqi", true);
    SetButtons(false);
}

Routine FinishUI::Show2(int starCount, bool firstPerfectState) {
    co_await Seconds(0.5f);
    SetUpReveal(starCount, firstPerfectState);
    if (starCount == 3) templateCompleteParticle->AllParticlePlay();
    AudioManager::PlayWinSound();
    MoveLocalY(moveAbleDialogue, 0, 0.5f).SetEase(Ease::OutBack);
    OpenSpecialTab();
    if (starCount == 3 && firstPerfectState && Board().allAdsEnableState) {
        templateCompleteParticle->AllParticleStop();
        giftUI->Show();
        TGAEvent::TrackGiftShowEvent("gift_show");
        TGAEvent::TrackUserCumulativeProperty("complete_template", 1);
        co_await Seconds(0.3f);
    }
    // From here the player may answer before the stars have landed; a Hide in between stops this
    // routine.
    SetButtons(true);
    ShowSpecialNextBtn();
    co_await Seconds(0.5f);

    for (int i = 0; i < starCount; i++) {
        // Land is a routine of its own, so the stars overlap: they start 0.2 s apart, and each
        // waits 0.25 s for its sound. The sounds come about 0.25, 0.45 and 0.65 s after the first
        // start.
        StartRoutine(Land(stars[static_cast<size_t>(i)], i));
        co_await Seconds(0.2f);
    }
    for (const Ref<Skeleton>& one : friends) one->Play(starCount > 0 ? "gaoxing" : "sangqi", true);
    co_await Seconds(0.5f);
    // With the present still open the routine ends here, and the call to GoOn is left to
    // OnGiftGone.
    if (giftUI->IsOpen()) co_return;
    if (starCount == 3) templateCompleteParticle->AllParticlePlay();
    GoOn();
}

// A star falls into its place, the page shakes, and its likeness flies to the total.
Routine FinishUI::Land(Ref<Node> star, int index) {
    ScaleTo(star, 1, 0.8f).SetEase(Ease::OutBack);
    if (allCountStar && !Board().ActivityMode) allCountStar->FlyHere(star);
    co_await Seconds(0.25f);
    sound->SetVolume(static_cast<float>(Preferences::GetInt("sound_on", 1)));
    sound->PlayOnce(Format("star{}", index + 1));
    if (const auto burst = star->Parent()->GetInChildren<Particles>()) burst->Play();
    ShakePosition(moveAbleDialogue, 0.18f, 10, 24);  // over before the next star comes
}

// Once: enough stars for the first garden.
void FinishUI::GreetGarden() {
    if (GameDataManager::getGardenLevel() != 0 || !CurrencyMgr::canUprageGardaen(1) ||
        Preferences::GetInt("gardenFirstUnLock") != 0)
        return;
    GardenTipPopPanel->SetActive(true);
    Preferences::SetInt("gardenFirstUnLock", 1);
    Preferences::Save();
}

void FinishUI::StopReveal() {
    reveal.Stop();
    Tweens::Kill(canvasGroup.Get());
    Tweens::Kill(moveAbleDialogue.Get());
    for (const Ref<Node>& star : stars) Tweens::Kill(star.Get());
}

void FinishUI::Hide() {
    StopReveal();
    if (allCountStar) allCountStar->Hide();
    ScenePath::isPanelShowing = false;
    finisDelegate = nullptr;
    // Cleared before giftUI->HideNow, so that OnGiftGone does nothing should it be called from
    // there.
    canvasGroup->touchable = false;
    reviveOffer->Stop();
    giftUI->HideNow();
    HideSpecialTab();
    FadeTo(canvasGroup, 0, 0.5f).SetDelay(0.4f);
    // HideComplete is emptied before it is called, so it runs once and may itself set a new one
    // for the next Hide.
    MoveLocalY(moveAbleDialogue, -node->Size().y, 0.5f).SetEase(Ease::InBack).OnComplete([this] {
        if (const auto complete = std::exchange(HideComplete, nullptr)) complete();
    });
}

// ---- the answer

void FinishUI::SetButtons(bool on) {
    for (const Ref<Button>& button : {nextButton, backHomeButton, closeButton}) button->SetInteractable(on);
}

// One answer a result: the next scene is on its way.
void FinishUI::Answer(FinishMsg message) {
    if (!finisDelegate || std::exchange(answered, true)) return;
    finisDelegate(message);
}

void FinishUI::OnNextBtnPush() {
    // Tested here as well, before the report and the advert: Answer alone would hold back only the
    // second message.
    if (answered) return;
    ScenePath::isPanelShowing = false;
    LevelReport::Continue();
    Board().isNextLevelFlag = 1;
    InterstitialPacing::ShowCommonInterstitial("continue");
    Answer(FinishMsg::Next);
}

void FinishUI::OnBackHomeBtnPush() {
    if (answered) return;
    ScenePath::isPanelShowing = false;
    Board().isSpecialLevel = false;
    LevelReport::BackToMenu();
    InterstitialPacing::ShowCommonInterstitial("back_menu");
    Answer(FinishMsg::BackHome);
}

void FinishUI::OnCloseButtonClick() {
    templateCompleteParticle->AllParticleStop();
    if (const auto story = StoryLevelInPlay::Running(); story && story->gameType == StoryLevelInPlay::timed) {
        Board().isSplashIntoGallery = false;
        Scenes::Load("Gallery");
    }
    // Closing gives no answer, as Hide drops the delegate uncalled.
    Hide();
}

void FinishUI::ClickRebornBtn() {
    reviveOffer->Stop();
    Hide();
}

void FinishUI::RestartGame() {
    Scenes::Load("GameScene4");
    LevelReport::TryAgain();
}

void FinishUI::TrackModelCompleteEvent(int starCount) { LevelReport::Complete(starCount); }

void FinishUI::HideGuoQing() {
    if (guoQingObj) MoveLocalY(guoQingObj, -node->Size().y, 0.5f).SetEase(Ease::InBack);
}

// ---- the question for a rating, after the third result

void FinishUI::CheckCommentDialogState() {
    Log::Write(Format("{}返回首页评论框弹出状态", GameDataManager::commentDialogNeeded));
    if (!GameDataManager::commentDialogNeeded || !Board().commentDialogEnable) return;
    // Results count only while the question is both needed and enabled. The test is for exactly 3,
    // so a count of 4 or more does not ask, and asking again needs commentDialogLoop.
    const bool third = ++Board().comboTemplateNum == 3;
    const bool again = Board().commentDialogShown;
    if (third && (!again || Board().commentDialogLoop)) Panels::ShowCommentDialog(!again);
}

// ---- question levels that wait for being opened

static bool CheckUnlockSpecialGame() {
    return std::ranges::any_of(MyDataSourceMgr::game1QuestionList, [](const LevelPtr& level) {
        return !GameDataManager::GetTemplateUnlockState(level->name, false);
    });
}

void FinishUI::OpenSpecialTab() {
    // Show counts results in specialTimes, leaving out question levels, and 6 is the first number
    // that passes. While another condition fails the count goes on, so the tab can come with the
    // next result that meets them all.
    if (!specialTab || specialTab->IsActiveSelf() || Board().specialTabwitch != 1 ||
        Preferences::GetInt("specialTimes") <= 5 || !CheckUnlockSpecialGame())
        return;
    // Read before the move, since HideSpecialTab brings the tab back to it. The test for an active
    // tab above keeps a moved position from being stored.
    specialTabRest = specialTab->LocalPosition().y;
    specialTab->SetActive(true);
    MoveLocalY(specialTab, specialTabRest - 530, 0.5f).SetEase(Ease::OutBack);
    Preferences::SetInt("specialTimes", 0);
}

void FinishUI::HideSpecialTab() {
    if (!specialTab || !specialTab->IsActiveSelf()) return;
    Tweens::Kill(specialTab.Get());
    MoveLocalY(specialTab, specialTabRest, 0.5f).SetEase(Ease::OutBack).OnComplete([this] {
        specialTab->SetActive(false);
    });
}

void FinishUI::ShowSpecialNextBtn() {
    // The button is offered when no open question level follows but a locked one is left;
    // otherwise it is hidden.
    if (nextButton_Special && Board().gameType == GameType::QuesTion && Board().specialTabwitch == 1)
        nextButton_Special->SetActive(!LevelNavigation::HasSpecialNext() && CheckUnlockSpecialGame());
}
