/*
 * Draws a switch in its on or off state, with or without motion.
 */
#include "game/home/setting_switch.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"

static constexpr float way = 53;  // of the ball, from the middle

void SettingSwitch::Wear() {
    background->SetSprite(btnImageBg.at(on));
    ball->SetSprite(btnImageBall.at(on));
}

void SettingSwitch::Show(bool to) {
    on = to;
    Wear();
    ball->node->SetAnchoredPosition({on ? way : -way, 0});
}

void SettingSwitch::Slide(bool to) {
    // Set at once, so IsOn gives the new state while the ball is still moving.
    on = to;
    Wear();
    MoveAnchoredX(ball->node, on ? way : -way, 0.18f).SetEase(Ease::OutBack);
}
