#include "game/startup/account/ui_base_dialog.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "engine/scene/screen.h"

float UIBaseDialog::ScreenFactor() {
    const Vec2 size = Screen::Pixels();
    return std::max(1.f, 16 / 9.f * size.x / size.y);
}

void UIBaseDialog::OnStart() {
    if (trans) trans->SetScale(ScreenFactor());
}
