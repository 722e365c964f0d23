/*
 * Takes down the tip that shows and stops its motion before the new one starts.
 */
#include "game/homescene/garden/garden_tip_dialog.h"

#include "engine/motion/tween.h"
#include "engine/scene/node.h"

void UIGardenTipDialog::PlayTween(const std::string& key) {
    node->SetActive(false);
    Tweens::Kill(node);
    Show(key);
}
