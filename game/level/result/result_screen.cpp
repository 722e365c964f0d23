/*
 * Holds what both looks of the result share: opening, closing, the answer to the level and the
 * offer of a question level. Make builds the look that is due, and OnCreate leaves it unseen and
 * open to taps on what lies below. Accept keeps the level's listener, which the next and home
 * buttons call, and Release lets go of it. The canvas group's touchable flag is the shown state
 * that IsShown reads.
 */
#include "game/level/result/result_screen.h"

#include <algorithm>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/draw/canvas_group.h"
#include "engine/files/preferences.h"
#include "engine/motion/tween.h"
#include "engine/scene/scenes.h"
#include "game/core/board/numberings.h"
#include "game/core/board/scene_path.h"
#include "game/core/saves/prefs_key.h"
#include "game/level/catalogue/level_navigation.h"
#include "game/level/play/interstitial_pacing.h"
#include "game/level/play/level_report.h"
#include "game/level/play/story_level_in_play.h"
#include "game/level/result/gift_ui.h"
#include "game/level/result/star_total.h"
#include "game/level/result/template_complete_particle.h"
#include "game/platform/reports/tga_event.h"

static constexpr int resultsBetweenOffers = 5;

Ref<ResultScreen> ResultScreen::Make(Ref<Node> parent, Ref<StarTotal> allCountStar) {
    // Any value other than 1 gives the second look.
    const Template due = Board().finishiType == 1 ? "FinishUI/FinishUI" : "FinishUI/FinishUI2";
    const Ref<ResultScreen> screen = due.Make(parent)->Get<ResultScreen>();
    screen->allCountStar = allCountStar;
    return screen;
}

void ResultScreen::OnCreate() {
    InUse = this;
    canvasGroup = node->Get<CanvasGroup>();
    canvasGroup->alpha = 0;
    canvasGroup->touchable = false;
}

bool ResultScreen::IsShown() const { return canvasGroup->touchable; }

void ResultScreen::ShowRemembered(int starCount, FinisDelegate FDelegate, const std::string& perfectKey) {
    // The key is read before Show and written after it, so the screen still learns that this is
    // the first time. Fewer than three stars leave the key alone, and the first perfect result can
    // still come.
    const bool firstPerfect = starCount == 3 && Preferences::GetInt(perfectKey) != 1;
    Show(starCount, std::move(FDelegate), firstPerfect);
    if (!firstPerfect) return;
    Preferences::SetInt(perfectKey, 1);
    Preferences::Save();
}

// A second tap on the level's bar would bring a second result.
void ResultScreen::Accept(FinisDelegate FDelegate) {
    // The comparison adds 1 for an ordinary level and 0 for a question level, so question levels
    // do not bring their own offer nearer.
    const int specialTimes =
        Preferences::GetInt(PrefsKey::resultsSinceRiddle) + (Board().gameType != GameType::QuesTion);
    Preferences::SetInt(PrefsKey::resultsSinceRiddle, specialTimes);
    Log::Error(Format("{}", specialTimes));
    finisDelegate = std::move(FDelegate);
    canvasGroup->alpha = 0;
    // Touchable without interactable: the screen already swallows taps meant for the level, but
    // its own buttons do not answer yet.
    canvasGroup->touchable = true;
    canvasGroup->interactable = false;
}

void ResultScreen::Release() {
    ScenePath::isPanelShowing = false;
    finisDelegate = nullptr;
    canvasGroup->touchable = false;
    templateCompleteParticle->AllParticleStop();
    giftUI->HideNow();
    HideSpecialTab();
}

// The dialogues are drawn for this much room; on wider screens they get smaller.
float ResultScreen::DialogueScale() const {
    constexpr Vec2 room{1440, 2420};
    // A node of 1080 by 1920 gives 0.75 and about 0.79, so 0.75 is taken. The 1 keeps dialogues
    // from growing on larger screens.
    return std::min({1.f, node->Size().x / room.x, node->Size().y / room.y});
}

const char* ResultScreen::Praise(int starCount) {
    static constexpr const char* praise[] = {"再接再厉！", "不错哦！", "真厉害！", "太棒了！"};
    // There is no range check: the count has to be from 0 to 3.
    return praise[starCount];
}

void ResultScreen::TellHidden() {
    // The member is emptied before the call, so the callback runs once and may set a new one for
    // the next time.
    if (const auto complete = std::exchange(HideComplete, nullptr)) complete();
}

void ResultScreen::OfferGift() {
    templateCompleteParticle->AllParticleStop();
    giftUI->Block();
    giftUI->Show();
    TGAEvent::TrackGiftShowEvent("gift_show");
    TGAEvent::TrackUserCumulativeProperty("complete_template", 1);
}

void ResultScreen::TrackModelCompleteEvent(int starCount) { LevelReport::Complete(starCount); }

// ---- the answer

// The level may hide the result while it listens.
void ResultScreen::Answer(FinishMsg message) const {
    // Release empties the member, which would destroy the function while it runs; the copy lives
    // until the call returns.
    if (const FinisDelegate listener = finisDelegate) listener(message);
}

void ResultScreen::OnNextBtnPush() {
    ScenePath::isPanelShowing = false;
    LevelReport::Continue();
    Board().isNextLevelFlag = 1;
    InterstitialPacing::ShowCommonInterstitial("continue");
    Answer(FinishMsg::Next);
}

void ResultScreen::OnBackHomeBtnPush() {
    ScenePath::isPanelShowing = false;
    LevelReport::BackToMenu();
    InterstitialPacing::ShowCommonInterstitial("back_menu");
    Answer(FinishMsg::BackHome);
}

void ResultScreen::OnCloseButtonClick() {
    // A timed story level cannot be gone back to, so closing also leads home; every other level
    // just loses the result.
    if (const auto story = StoryLevelInPlay::Running(); story && story->gameType == StoryLevelInPlay::timed)
        LevelNavigation::GoHome();
    Hide();
}

void ResultScreen::RestartGame() {
    Scenes::Load(SceneName::story);
    LevelReport::TryAgain();
}

// ---- the offer of a question level

bool ResultScreen::IsSpecialTabDue() const {
    // The count has to pass 5, so the offer is due from the sixth counted result on. A tab that is
    // still out, or on its way back, is not offered again.
    return specialTab && !specialTab->IsActiveSelf() && Board().specialTabwitch == 1 &&
           Preferences::GetInt(PrefsKey::resultsSinceRiddle) > resultsBetweenOffers;
}

void ResultScreen::SlideSpecialTab(float down) {
    // The resting height is read before the move starts, as HideSpecialTab returns to it. It must
    // not be read while the tab is out, or the tab would come to rest too low.
    specialTabRest = specialTab->LocalPosition().y;
    specialTab->SetActive(true);
    MoveLocalY(specialTab, specialTabRest - down, 0.5f).SetEase(Ease::OutBack);
    // Showing the offer is enough to start the count again, whether or not the player takes it.
    Preferences::SetInt(PrefsKey::resultsSinceRiddle, 0);
}

// Back to where it rested, also from half-way.
void ResultScreen::HideSpecialTab() {
    if (!specialTab || !specialTab->IsActiveSelf()) return;
    // The slide down has to end first, or two moves would pull at the same height.
    Tweens::Kill(specialTab.Get());
    MoveLocalY(specialTab, specialTabRest, 0.5f).SetEase(Ease::OutBack).OnComplete([this] {
        specialTab->SetActive(false);
    });
}
