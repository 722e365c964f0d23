#include "game/core/widgets/screen_adaptation.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/draw/image.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "engine/ui/layout.h"
#include "game/core/tools/screen_tools.h"

using SAUtil::CalcPopUpAreaScale;

static void MoveBy(Node& node, Vec2 way) { node.SetAnchoredPosition(node.AnchoredPosition() + way); }

static void Hang(Node& node, bool up, bool bottom) {
    const float half = CalcPopUpAreaScale() * node.Size().y / 2;
    if (up || bottom) node.SetAnchoredPosition({node.AnchoredPosition().x, bottom ? half : -half});
}

float ScreenAdapt::HeightRation() { return SAUtil::HeightScaleParam(); }
float ScreenAdapt::CalcPopUpAreaIpadScale() { return Screen::Pixels().x / Screen::Pixels().y / 0.5625f; }
bool ScreenAdapt::TakeTurn() { return !std::exchange(hasAdapt, true); }

void UIScaleAdapt::OnCreate() {
    const float factor = CalcPopUpAreaScale();
    if (TakeTurn())
        node->SetScale(node->Scale() * Vec2{isOnlyScaleHight ? 1 : factor,
                                            isOnlyScaleWidth && !isOnlyScaleHight ? 1 : factor});
    else if (SAUtil::isWidthSreen())
        return;
    if (SAUtil::isWidthSreen())
        MoveOnTablet();
    else
        Hang(*node, isUpPos, isBottomPos);
    if (androidNeedMoveTopBar) MoveBy(*node, {0, 115});
}

void UIIconIpadAdapt::MoveOnTablet() {
    const Vec2 screen = Screen::Pixels();
    Log::Error(Format("{}", screen.x / screen.y));
    MoveBy(*node, {screen.y / screen.x >= 1.4f ? 180.f : 240.f, 0});
}

void TitleScaleAdapt::OnStart() {
    if (TakeTurn()) node->SetScale(node->Scale() * CalcPopUpAreaScale());
    Hang(*node, isUpPos, isBottomPos);
}

void UIButtonPosAdapt::OnStart() {
    if (!TakeTurn()) return;
    const float factor = CalcPopUpAreaScale();
    const Vec2 place = node->AnchoredPosition();
    const float y = place.y + place.y * (1 - factor);
    node->SetAnchoredPosition(isAdaptX ? Vec2{place.x * factor, y - 3} : Vec2{place.x, y});
}

void NewGiftCellUIAdpet::OnStart() {
    if (!TakeTurn()) return;
    node->SetScale(CalcPopUpAreaScale());
    myRect->SetAnchoredPosition(node->AnchoredPosition());
}

void UILocationBtnAdapt::OnStart() {
    if (!TakeTurn()) return;
    node->SetScale(node->Scale() * CalcPopUpAreaScale());
    node->SetAnchoredPosition({-100 * CalcPopUpAreaScale(), 0});
}

void UIPosAdapt::OnStart() {
    if (TakeTurn()) node->SetOffsets(node->OffsetMin(), {0, 115 - 340 * CalcPopUpAreaScale()});
}

void BottomTabUIAdapt::OnStart() {
    if (!SAUtil::isWidthSreen() || !TakeTurn()) return;
    const Ref<LayoutGroup> tabs = node->Get<LayoutGroup>();
    tabs->gap.x = 15;
    tabs->Arrange();
}

void DeviceUIAdaptation::OnStart() {
    for (const Ref<Node>& element : rect_Elements) element->SetScale(CalcPopUpAreaScale());
}

void contentSizeController::OnStart() {
    After(0.2f, [this] { SetUpHeight(); });
}
void contentSizeController::SetUpHeight() { node->SetSize({node->Size().x, targetChild->Size().y}); }

void UiSwitch::OnStart() { tarGetImg->SetSprite(SAUtil::isWidthSreen() ? iPadSprite : iphoneSprite); }
