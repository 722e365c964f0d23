/*
 * Shrinks a full-width card once on narrow screens.
 */
#include "game/home/lists/wide_row.h"

#include <utility>

#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/tools/screen_tools.h"

// 1080 by 2400 gives 0.45 and is narrow; 1080 by 1920 gives 0.56 and isn't.
bool WideRow::IsNarrowScreen() { return Screen::Pixels().x / Screen::Pixels().y <= 0.5f; }

void WideRow::CheckUIAdaptationState() {
    if (std::exchange(hasAdapt, true) || !IsNarrowScreen()) return;
    const float scale = SAUtil::CalcPopUpAreaScale();
    node->Child(0)->SetScale(scale);
    node->SetSizeDelta(node->SizeDelta() * Vec2{1, scale});
}
