/*
 * Asks for a rating and sends the player on by the number of stars. A tap on a star lights the row
 * and enables the grade button; grading opens the store for five stars and takes the feedback path
 * for fewer. Each way out reports itself, tells RatingLoop the outcome and ends in Close.
 */
#include "game/events/prompts/comment_dialog.h"

#include "engine/draw/image.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/seams/new_item_window.h"
#include "game/events/prompts/advice_panel.h"
#include "game/level/result/rating_loop.h"
#include "game/platform/phone/native_app.h"
#include "game/platform/reports/tga_event.h"

static bool IsNewItemShown() { return NewItemWindow::Instance && NewItemWindow::Instance->node->IsActive(); }

void CommentDialog::OnStart() {
    InitStat();
    if (IsNewItemShown()) StartRoutine(WaitForNewItem());
}

// The same win has brought something new, which is seen first.
Routine CommentDialog::WaitForNewItem() {
    // The children are hidden and the node itself stays active. Afterwards all of them are shown,
    // including any that were hidden before.
    for (const auto& part : node->Children()) part->SetActive(false);
    co_await Until([] { return !IsNewItemShown(); });
    for (const auto& part : node->Children()) part->SetActive(true);
}

void CommentDialog::InitStat() {
    gradeButton->SetInteractable(false);
    LightStars(0);
}

void CommentDialog::LightStars(int count) {
    for (int place = 0; const Ref<Image>& star : stars) {
        // A count of 3 lights places 0, 1 and 2.
        const bool lit = place++ < count;
        // A star still growing from an earlier tap would otherwise work against the scale set
        // here.
        Tweens::Kill(star->node);
        star->SetAlpha(lit ? 1 : 0);
        if (lit)
            ScaleTo(star->node, 1, 0.2f).SetEase(Ease::OutBack);
        else
            star->node->SetScale(0);
    }
}

void CommentDialog::OnTapStarClick(int starIndex) {
    LightStars(starIndex);
    // A tap with 0 darkens the stars but keeps the former rating.
    if (starIndex > 0) evaluateStarNum = starIndex;
    gradeButton->SetInteractable(true);
}

void CommentDialog::OnGradeButtonClick() {
    constexpr int best = 5;
    if (closing) return;
    TGAEvent::TrackCommonEvent("comment_dialog_go", evaluateStarNum);
    RatingLoop::Answered();
    // Comes before the sound, which the feedback path plays itself. That path still runs, because
    // closing is not set until Close.
    if (evaluateStarNum < best) return OnFeedbackButtonClick();
    AudioManager::PlayBtnSound();
    AndroidNativeCode::lauchShop();
    Close();
}

void CommentDialog::OnFeedbackButtonClick() {
    if (closing) return;
    TGAEvent::CommonTrackEvent("comment_dialog_feedback");
    RatingLoop::Answered();
    AudioManager::PlayBtnSound();
    const Ref<Node> thanks = commonTips.Make();
    Panels::ShowAdvice();
    // The advice panel opened after the thanks were made, so they are moved in front of it.
    thanks->SetAsLastSibling();
    Close();
}

void CommentDialog::OnCloseButtonClick() {
    if (closing) return;
    TGAEvent::CommonTrackEvent("comment_dialog_close");
    RatingLoop::PutOff(isFirstShown);
    AudioManager::PlayBtnSound();
    Close();
}

void CommentDialog::Close() {
    // The node lives on for half a second while the animation plays; the flag makes the three exit
    // buttons ignore taps in that time.
    closing = true;
    selfAnim->Trigger("Close");
    node->DestroyAfter(0.5f);
}
