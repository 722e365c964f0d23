/*
 * Watches the input field each frame and lets the form's height, the letter count and the submit
 * button follow it. Submitting thanks the player, empties the field and hides the panel, which
 * ShowAdvice can then show again.
 */
#include "game/events/prompts/advice_panel.h"

#include "engine/core/format.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "game/core/tools/conversions.h"
#include "game/events/prompts/story_respond.h"
#include "game/level/props/panels.h"

static constexpr int ratingChannel = 5, mostLetters = 100;
static constexpr float aboveKeyboard = 280, tipSeconds = 2;

void AdvicePanel::show(Ref<StoryRespond> row) {
    StoryRespondPanel = row;
    respondChannel = row ? row->respondChannel : ratingChannel;
}

void AdvicePanel::OnFrame() {
    if (inputField->IsFocused() != Foucus) Raise(!Foucus);
    inputLengthLbl->SetText(Format("{}/{}", CFunc::LettersIn(inputField->GetText()), mostLetters));
    // Equal values mean a mismatch: empty yet enabled, or filled yet disabled. The button is
    // therefore touched just when it has to change.
    if (inputField->GetText().empty() == BtnEnable) EnableSubmit(!BtnEnable);
}

void AdvicePanel::Raise(bool forTyping) {
    Foucus = forTyping;
    MoveAnchored(form, {0, forTyping ? aboveKeyboard : 0}, 0.3f);
}

void AdvicePanel::EnableSubmit(bool on) {
    BtnEnable = on;
    submitBtn->SetInteractable(on);
    submitBtn->node->GetInChildren<Text>(true)->SetColour(
        {49 / 255.f, 38 / 255.f, 33 / 255.f, on ? 1 : 0.5f});
}

void AdvicePanel::submit() {
    if (StoryRespondPanel) StoryRespondPanel->CoolDown();
    ShowFeedBackSubmitTip();
    inputField->SetText("");
    EnableSubmit(false);
    ClosePanel();
}

void AdvicePanel::ShowFeedBackSubmitTip() {
    // The tip hangs on the parent, as submit switches this node off right afterwards.
    After(tipSeconds, [tip = FeedBackSubmitTipPrefeb.Make(node->Parent())] {
        if (tip) tip->Destroy();
    });
}

void AdvicePanel::ClosePanel() {
    Raise(false);
    node->SetActive(false);
}

void Panels::ShowAdvice() {
    static Ref<Node> panel;
    // A panel that still exists is just shown, and keeps the channel from its first opening.
    if (panel) return panel->SetActive(true);
    panel = Open("AdvicePanel");
    panel->Get<AdvicePanel>()->show(nullptr);
}
