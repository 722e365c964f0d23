/*
 * Shows a riddle's progress as dots and writes its text out piece by piece. A new text first stops
 * the routine of the one before, so that two riddles don't write into the same label together.
 */
#include "game/modes/find_items/variants/question_tip.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/scene/node.h"
#include "game/core/tools/joined.h"

static constexpr float beforeTyping = 0.8f, betweenPieces = 0.08f;  // seconds

Ref<Node> QuestionTip::Dot(int index) const { return stepGroup[static_cast<size_t>(index)]->node; }

void QuestionTip::ShowDots(int count, int full) {
    // With count 3 and full 1, three dots show and the first is full.
    for (int i = 0; const Ref<Image>& dot : stepGroup) {
        dot->node->SetActive(i < count);
        dot->SetSprite(i++ < full ? finishImg : emptyImg);
    }
}

void QuestionTip::PlayDialogeAnim(std::string questionInfo) {
    After(beforeTyping, [this, questionInfo = std::move(questionInfo)] {
        dialogueAnim.Stop();
        questionText->SetText("");
        dialogueAnim = StartRoutine(showDialogeAnim(questionInfo));
    });
}

Routine QuestionTip::showDialogeAnim(std::string info) {
    for (const std::string& piece : Joined::Split(info, '|')) {
        questionText->SetText(questionText->GetText() + piece);
        co_await Seconds(betweenPieces);
    }
}
