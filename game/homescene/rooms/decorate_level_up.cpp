/*
 * Slides the strip of style cells into view and away again. createItemCell has to fill the strip
 * before Show, which does nothing without cells and arranges them by the column count kept from
 * the filling. The guide's step and the report of video offers wait until the slide has ended.
 * Hide acts only while `showed` is set, so it can be called at any time, as the dialogue's
 * listener does.
 */
#include "game/homescene/rooms/decorate_level_up.h"

#include <algorithm>

#include "engine/draw/canvas_group.h"
#include "engine/motion/tween.h"
#include "engine/scene/screen.h"
#include "engine/ui/layout.h"
#include "game/characters/missions/dialogue.h"
#include "game/core/seams/home_controller.h"
#include "game/homescene/rooms/furniture_guide.h"
#include "game/homescene/rooms/style_cell.h"
#include "game/platform/reports/tga_event.h"

static constexpr float drop = 300, slideSeconds = 0.3f;
static constexpr int mostColumns = 4;

DecorateLevelUp& DecorateLevelUp::OnScreen() {
    return *HomeController::Instance->DecorateLevelUpPanel->Get<DecorateLevelUp>();
}

void DecorateLevelUp::OnCreate() {
    originPos = node->AnchoredPosition();
    targetPos = originPos - Vec2{0, drop};
    node->SetActive(false);
    Dialogue::onAnyOpened.Add(this, [this](const Dialogue& speech) {
        const float lowest = Screen::SafeArea().y - Screen::CanvasSize().y / 2;
        // The sum is the top edge of the resting strip, measured from the canvas centre. With a
        // canvas 1600 high, a safe area from 40, a rest at 0 and a height of 300 it is 40 - 800 +
        // 0 + 300 = -460; a dialogue that opens lower sends the strip away.
        if (speech.OpenPlace().y < lowest + targetPos.y + node->Size().y) Hide();
    });
}

void DecorateLevelUp::createItemCell(const Styles& infos, const Ref<DecorateItem>& item) {
    ItemCells.clear();
    while (const Ref<Node> old = node->Child(0)) old->Destroy();
    for (const StylePtr& style : infos) {
        ItemCells.push_back(levelUpItemCell.Make(node)->Get<DecoratelevelUpItemCell>());
        ItemCells.back()->Init(style, item);
    }
    // Three styles make three columns, six make four.
    cellCount = std::min(static_cast<int>(infos.size()), mostColumns);
}

void DecorateLevelUp::Show() {
    // StripHasArrived takes the first cell without asking, so an empty strip must not get that
    // far.
    if (ItemCells.empty()) return;
    showed = true;
    // A Hide still under way would otherwise finish later and switch off the strip that was just
    // shown.
    Tweens::Kill(node);
    node->SetActive(true);
    node->SetAnchoredPosition(originPos);
    MoveAnchored(node, targetPos, slideSeconds).SetEase(Ease::OutBack).OnComplete([this] { Arrived(); });
    FadeTo(node->Get<CanvasGroup>(), 1, slideSeconds / 2).From(0);
    const Ref<LayoutGroup> grid = node->Get<LayoutGroup>();
    grid->columns = cellCount;
    grid->Arrange();
}

void DecorateLevelUp::Arrived() {
    FurnitureGuide::StripHasArrived(*this);
    RewardLocationMD();
}

void DecorateLevelUp::Hide() {
    if (!showed) return;
    showed = false;
    Tweens::Kill(node);
    MoveAnchored(node, originPos, slideSeconds).SetEase(Ease::InBack).OnComplete([this] {
        node->SetActive(false);
    });
    FadeTo(node->Get<CanvasGroup>(), 0, slideSeconds).SetEase(Ease::InCubic);
    if (IsHaveRewardItem()) TGAEvent::RewardADErrorCodeEvent("fur", "505");
}

bool DecorateLevelUp::IsHaveRewardItem() const {
    return std::ranges::any_of(ItemCells, [](const auto& cell) { return cell->OffersVideo(); });
}

void DecorateLevelUp::RewardLocationMD() const {
    if (IsHaveRewardItem()) TGAEvent::RewardADLocationEvent("fur");
}
