/*
 * Scales the content to fit the screen, once when created and again whenever its rectangle
 * changes.
 */
#include "game/platform/phone/phone_layer.h"

#include "engine/scene/node.h"
#include "engine/scene/screen.h"

void PhoneLayer::OnCreate() {
    if (stays) node->SurviveScenes();
    Fit();
}

void PhoneLayer::Fit() {
    if (!content) return;
    const Vec2 canvas = Screen::CanvasSize();
    // The smaller ratio makes both sides fit: a canvas of 1080 x 2400 gives 0.75, and the content
    // becomes 1440 x 3200 to fill it after scaling.
    const float scale = std::min(canvas.x / 1440, canvas.y / 2560);
    content->SetScale(scale);
    content->SetSize(canvas / scale);
}
