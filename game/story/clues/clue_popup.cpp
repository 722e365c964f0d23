/*
 * Fades a dark backdrop and scales a panel together, with two flags that turn away a repeated call
 * while the same movement is running.
 */
#include "game/story/clues/clue_popup.h"

#include <utility>

#include "engine/draw/backdrop_blur.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"

static constexpr float seconds = 0.5f, dimmed = 0.7f;

void CluePopup::Open() {
    if (std::exchange(isShowing, true)) return;
    isHideing = false;
    // Opening may interrupt a shrink, whose tween must not go on working against the growth.
    Tweens::Kill(MoveParent.Get());
    MoveParent->SetScale(0);
    blockMaskImg->SetColour(BackdropBlur::dim.Faded(0));
    node->SetActive(true);
    FadeTo(blockMaskImg, dimmed, seconds);
    ScaleTo(MoveParent, 1, seconds).SetEase(Ease::OutBack).OnComplete([this] {
        isShowing = false;
        OnOpened();
    });
}

void CluePopup::Hide() {
    if (std::exchange(isHideing, true)) return;
    FadeTo(blockMaskImg, 0, seconds);
    ScaleTo(MoveParent, 0, seconds).SetEase(Ease::InBack).OnComplete([this] {
        isShowing = isHideing = false;
        // The hook runs while the node is still active.
        OnClosed();
        node->SetActive(false);
    });
}
