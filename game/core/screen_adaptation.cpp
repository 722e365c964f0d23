/*
 * Adjusts scene elements when their component is created or started, from one shared factor and
 * one test for wide screens. Several steps multiply or add to the values laid out in the scene, so
 * running them twice would scale or shift an element twice.
 */
#include "game/core/screen_adaptation.h"

#include "engine/draw/image.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/scene/screen.h"
#include "game/core/sa_util.h"

using SAUtil::CalcPopUpAreaScale;

static void MoveBy(Node& node, Vec2 way) { node.SetAnchoredPosition(node.AnchoredPosition() + way); }

// Replaces y instead of adding to it. With factor 0.9 and height 200 the node lands at 90 for
// bottom, at -90 for up; bottom wins when both are set.
static void Hang(Node& node, bool up, bool bottom) {
    const float half = CalcPopUpAreaScale() * node.Size().y / 2;
    if (up || bottom) node.SetAnchoredPosition({node.AnchoredPosition().x, bottom ? half : -half});
}

void UIScaleAdapt::OnCreate() {
    const float factor = CalcPopUpAreaScale();
    // With both flags set, only the height is scaled.
    if (!hasAdapt)
        node->SetScale(node->Scale() * Vec2{isOnlyScaleHight ? 1 : factor,
                                            isOnlyScaleWidth && !isOnlyScaleHight ? 1 : factor});
    if (SAUtil::isWidthSreen())
        MoveOnTablet();
    else
        Hang(*node, isUpPos, isBottomPos);
    // Comes after Hang, which would overwrite this shift.
    if (androidNeedMoveTopBar) MoveBy(*node, {0, Scenes::Active() == "GameScene2" ? 57.5f : 115});
}

void UIIconIpadAdapt::MoveOnTablet() {
    const Vec2 screen = Screen::Pixels();
    // A screen 1536 wide and 2048 high gives 1.33 and so moves by 240.
    MoveBy(*node, {screen.y / screen.x >= 1.4f ? 180.f : 240.f, 0});
}

void TitleScaleAdapt::OnStart() {
    node->SetScale(node->Scale() * CalcPopUpAreaScale());
    Hang(*node, isUpPos, isBottomPos);
}

void UIButtonPosAdapt::OnStart() {
    const float factor = CalcPopUpAreaScale();
    const Vec2 place = node->AnchoredPosition();
    // The distance from 0 grows as the factor shrinks: -200 with 0.9 becomes -220.
    const float y = place.y + place.y * (1 - factor);
    node->SetAnchoredPosition(isAdaptX ? Vec2{place.x * factor, y - 3} : Vec2{place.x, y});
}

void DeviceUIAdaptation::OnStart() {
    for (const Ref<Node>& element : rect_Elements) element->SetScale(CalcPopUpAreaScale());
}

void contentSizeController::OnStart() {
    After(0.2f, [this] { SetUpHeight(); });
}
// Copies the height once; if the child grows later, this has to be called again.
void contentSizeController::SetUpHeight() { node->SetSize({node->Size().x, targetChild->Size().y}); }

void UiSwitch::OnStart() { tarGetImg->SetSprite(SAUtil::isWidthSreen() ? iPadSprite : iphoneSprite); }
