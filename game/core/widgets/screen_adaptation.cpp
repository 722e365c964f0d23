/*
 * Adjusts single elements to the screen's shape when they are created or started. The helpers that
 * move or space things share TakeTurn, whose flag hasAdapt lets a tablet change happen once and,
 * when set beforehand, prevents it.
 */
#include "game/core/widgets/screen_adaptation.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/layout.h"
#include "game/core/tools/screen_tools.h"

static void MoveBy(Node& node, Vec2 way) { node.SetAnchoredPosition(node.AnchoredPosition() + way); }

// Sets the height outright: for a node 200 high, -100 when up and 100 when bottom. Bottom wins if
// both are set; with neither, the node stays put.
static void Hang(Node& node, bool up, bool bottom) {
    const float half = node.Size().y / 2;
    if (up || bottom) node.SetAnchoredPosition({node.AnchoredPosition().x, bottom ? half : -half});
}

bool ScreenAdapt::TakeTurn() { return !std::exchange(hasAdapt, true); }

void UIScaleAdapt::OnCreate() {
    const bool isMyTurn = TakeTurn();
    // Only a tablet heeds the turn. On a phone the flag is used up, but the element is still
    // placed.
    if (SAUtil::isWidthSreen() && !isMyTurn) return;
    if (SAUtil::isWidthSreen())
        MoveOnTablet();
    else
        Hang(*node, isUpPos, isBottomPos);
    // Comes after Hang, which would overwrite the shift.
    if (androidNeedMoveTopBar) MoveBy(*node, {0, 115});
}

void UIIconIpadAdapt::MoveOnTablet() {
    const Vec2 screen = Screen::Pixels();
    Log::Error(Format("{}", screen.x / screen.y));
    // A height of 1.33 times the width moves the node by 240, one of 1.6 times by 180.
    MoveBy(*node, {screen.y / screen.x >= 1.4f ? 180.f : 240.f, 0});
}

void BottomTabUIAdapt::OnStart() {
    // The shape is tested first, so a phone doesn't use up the turn.
    if (!SAUtil::isWidthSreen() || !TakeTurn()) return;
    const Ref<LayoutGroup> tabs = node->Get<LayoutGroup>();
    tabs->gap.x = 15;
    tabs->Arrange();
}

void contentSizeController::OnStart() {
    After(0.2f, [this] { SetUpHeight(); });
}
void contentSizeController::SetUpHeight() { node->SetSize({node->Size().x, targetChild->Size().y}); }

void UiSwitch::OnStart() { tarGetImg->SetSprite(SAUtil::isWidthSreen() ? iPadSprite : iphoneSprite); }
