/*
 * Asks before a video: init shows the words and keeps the action, Click runs it and ClickClose
 * drops it. Both slide the panel away.
 */
#include "game/platform/adconfirm.h"

#include <utility>

#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"

void Adconfirm::init(const std::string& words, std::function<void()> action) {
    tips->SetText(words);
    curAction = std::move(action);
    // Stops a slide-out still running, whose end would switch the reopened panel off.
    Tweens::Kill(moveParent.Get());
    moveParent->SetLocalPosition({});
    node->SetActive(true);
}

void Adconfirm::Click() {
    if (const auto action = std::exchange(curAction, {})) action();
    Hide();
}
void Adconfirm::ClickClose() {
    curAction = {};
    Hide();
}

void Adconfirm::Hide() {
    MoveLocalY(moveParent, 2560, 0.2f).SetEase(Ease::InBack).OnComplete([this] { node->SetActive(false); });
}
