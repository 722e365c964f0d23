#include "game/startup/account/ui_base_dialog.h"

#include "engine/scene/node.h"
#include "engine/scene/screen.h"

float UIBaseDialog::ScreenFactor() {
    const Vec2 size = Screen::Pixels();
    return 1.7777778f / (size.y / size.x);
}

void UIBaseDialog::OnStart() {
    if (trans) trans->SetScale(ScreenFactor());
}
