/*
 * Asks before a video and keeps the action until the player decides; KeptPanel does the showing
 * and hiding.
 */
#include "game/platform/adverts/ad_confirm.h"

#include <utility>

#include "engine/draw/text.h"
#include "game/platform/phone/kept_panel.h"

void Adconfirm::init(const std::string& words, std::function<void()> action) {
    tips->SetText(words);
    curAction = std::move(action);
    KeptPanel::Show(*node, moveParent);
}

void Adconfirm::Click() {
    // Moved out first, since ClickClose clears curAction. The panel closes before the action runs.
    const auto action = std::move(curAction);
    ClickClose();
    if (action) action();
}
void Adconfirm::ClickClose() {
    curAction = {};
    KeptPanel::Hide(*node, moveParent);
}
