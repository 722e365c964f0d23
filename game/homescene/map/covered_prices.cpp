/*
 * Gathers the covers and the price tags once at the start, then fades each active tag every frame,
 * out while a cover overlaps it and in again once none does.
 */
#include "game/homescene/map/covered_prices.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/draw/canvas_group.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/homescene/rooms/decorate_item.h"

void CoveredPrices::OnStart() {
    covers = counters;
    for (const Ref<Button>& button : buttons->GetAllInChildren<Button>()) covers.push_back(button->node);
    for (const Ref<DecorateItem>& piece : node->GetAllInChildren<DecorateItem>())
        tags.push_back(piece->node->Find("Price")->Get<CanvasGroup>());
}

void CoveredPrices::OnFrame() {
    constexpr float fadeSeconds = 0.12f;
    // The step is a share of the whole fade: a frame of 0.03 s gives 0.25, so four frames hide a
    // tag.
    const float step = Clock::FrameTime() / fadeSeconds;
    for (const Ref<CanvasGroup>& tag : tags)
        if (tag && tag->node->IsActive())
            tag->alpha = std::clamp(tag->alpha + (IsCovered(*tag->node) ? -step : step), 0.f, 1.f);
}

bool CoveredPrices::IsCovered(const Node& tag) const {
    const Rect place = tag.WorldRect();
    return std::ranges::any_of(covers, [&](const Ref<Node>& cover) {
        // An inactive cover hides nothing, so a tag returns when its button is switched off.
        return cover && cover->IsActive() && cover->WorldRect().Overlaps(place);
    });
}
