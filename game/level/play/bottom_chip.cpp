/*
 * Draws one chip of the bar and answers taps on it. SetChipHilight switches between the open and
 * the found look and normally sets finished, which decides whether a tap asks for a hint.
 * Breathing and tapping share one pulse, so that they can't distort each other's scale.
 */
#include "game/level/play/bottom_chip.h"

#include <utility>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/effects/audio_manager.h"
#include "game/level/play/story_level_in_play.h"

static constexpr float foundAlpha = 0.45f;

static bool InPuzzle() {
    const auto story = StoryLevelInPlay::Running();
    return story && story->gameType == StoryLevelInPlay::puzzle;
}

void BottomChip::SetChipSprite(const Sprite& sprite) { chip->SetSprite(sprite); }

void BottomChip::SetName(const std::string& name) {
    nameText->SetText(name);
    nameText->node->SetActive(!name.empty());
}

void BottomChip::SetChipHilight(bool isHilight) {
    // Only the step from hidden to shown animates; a repeated call leaves the tick as it is.
    if (isHilight && !hilight->IsActiveSelf()) {
        hilight->SetScale(0);
        ScaleTo(hilight, 1, 0.32f).SetEase(Ease::OutBack);
    }
    hilight->SetActive(isHilight);
    if (foundCard) card->SetSprite(isHilight ? foundCard : openCard);
    chip->SetAlpha(isHilight ? foundAlpha : 1);
    // In a story puzzle a highlighted chip stays unfinished, so a tap on it still asks for a hint.
    if (currenScene != Story || !InPuzzle()) finished = isHilight;
}

// A new pulse begins from rest, or the chip would keep what is left of the last one.
void BottomChip::Pulse(float by, float seconds, int vibrations) {
    // The resting scale is read only when no pulse runs. Read in the middle of one, a swollen size
    // would be taken for the normal one.
    if (pulse.IsRunning())
        pulse.Kill(true);
    else
        restingScale = node->Scale();
    node->SetScale(restingScale);
    pulse = PunchScale(node, restingScale * by, seconds, vibrations, 0);
}

Routine BottomChip::DoBreath(float duration) {
    Pulse(0.3f, duration, 1);
    co_await Seconds(duration);
}

void BottomChip::SetChooseActive(bool active) {
    const Ref<Node> bar = node->Parent();
    // This chip's own mark goes out too, so a call with false clears the whole bar.
    for (int i = 0; i < bar->ChildCount(); i++)
        if (const auto other = bar->Child(i)->Get<BottomChip>(); other && other->Choose)
            other->Choose->SetActive(false);
    if (Choose) Choose->SetActive(active);
}

void BottomChip::OnClick(const Pointer&) {
    // Further taps are dropped for 0.3 seconds, the length of the pulse.
    if (std::exchange(isAnimating, true)) return;
    AudioManager::PlayBtnSound();
    Pulse(0.2f, 0.3f, 2);
    After(0.3f, [this] { isAnimating = false; });

    const auto story = StoryLevelInPlay::Running();
    if (currenScene == Story) SetChooseActive(true);
    if (!finished && currenScene == FindItems)
        LevelInPlay::Instance->ShowHintBubble();
    else if (!finished && story)
        story->HintBtnClick(node, node->SiblingIndex());
    else if (story && story->gameType != StoryLevelInPlay::puzzle)
        story->HideHintBubble();
}
