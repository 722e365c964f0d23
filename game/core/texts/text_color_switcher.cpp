/*
 * Starts one endless tween in which colour and height change together for 0.15 seconds and then
 * run back. The height is relative to where the node stands at creation.
 */
#include "game/core/texts/text_color_switcher.h"

#include "engine/draw/text.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"

void TextColorSwitcher::OnCreate() {
    constexpr float beat = 0.15f, hop = 2;
    text = node->Get<Text>();
    text->SetColour(color1);
    Sequence()
        .Append(ColourTo(text, color2, beat))
        .Join(MoveLocalY(node, node->LocalPosition().y + hop, beat))
        .SetLoops(-1, Loop::Yoyo);
}
