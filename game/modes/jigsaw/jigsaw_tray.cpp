/*
 * Keeps the row of slots in the tray, its width and its scroll position. The width is set by hand:
 * once from the layout when the slots are lined up, then less by one slot and one gap whenever a
 * slot is removed. Positions of the row run from 0, at its left end, down to window minus row
 * width.
 */
#include "game/modes/jigsaw/jigsaw_tray.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "engine/scene/stage.h"
#include "engine/ui/layout.h"
#include "game/core/progress/game_data_manager.h"
#include "game/modes/jigsaw/pieces/game2_operable_texture_group.h"
#include "game/modes/jigsaw/pieces/game2_texture_group.h"

static constexpr float slideSeconds = 0.1f, closeUpSeconds = 0.22f;

void JigsawTray::DisplayAllOperableTextureGroups(bool keepFirst) {
    const auto& slots = allOperableTextureGroupList;
    const int kept = keepFirst ? 1 : 0;
    if (keepFirst) slots.front()->node->SetParent(content, false);
    // With the first slot kept, the sequence is one shorter and each index moves up by one, so
    // slot 0 is not placed twice.
    for (const int index : GameDataManager::CreatRandomIntSequence(static_cast<int>(slots.size()) - kept))
        slots[static_cast<size_t>(index + kept)]->node->SetParent(content, false);
    Widen(content->Get<LayoutGroup>()->ContentSize().x - content->Size().x);
}

void JigsawTray::Widen(float by) { content->SetSize(content->Size() + Vec2{by, 0}); }

void JigsawTray::RemoveTextureGroupFromScrollViewContent(Node& slot) {
    slot.SetActive(false);
    Widen(-slot.Size().x - content->Get<LayoutGroup>()->gap.x);
}

void JigsawTray::CloseUpAfter(Node& slot) {
    // An earlier move is stopped where it is, so the positions noted next are the ones now seen.
    closingUp.Kill();
    std::vector<std::pair<Ref<Node>, Vec2>> before;
    for (const auto& other : content->Children()) before.emplace_back(other.get(), other->LocalPosition());
    RemoveTextureGroupFromScrollViewContent(slot);
    Stage::FlushLayout();
    Sequence all;
    for (const auto& [other, place] : before) {
        // The new place is read as the target before the slot is put back at its old one; the
        // other way round nothing would move.
        all.Insert(0, MoveLocal(other, other->LocalPosition(), closeUpSeconds));
        other->SetLocalPosition(place);
    }
    closingUp = all;
}

void JigsawTray::SlideTo(float left) { MoveAnchoredX(content, left, slideSeconds).SetEase(Ease::OutSine); }

void JigsawTray::RefreshScrollViewContentPosition() {
    const float farthest = node->Size().x - content->Size().x;
    if (farthest >= 0)
        SlideTo(0);
    else if (content->AnchoredPosition().x < farthest)
        SlideTo(farthest);
}

void JigsawTray::AdjustScrollViewContentPosition(const Node& slot) {
    const float window = node->Size().x, farthest = window - content->Size().x;
    if (farthest >= 0) return;
    Stop();
    // Brings the slot to the window's middle where the row allows it. Window 600 and row 1000 give
    // a limit of -400: a slot at 500 scrolls to -200, one at 900 would need -600 and stops at
    // -400.
    SlideTo(std::clamp(window / 2 - slot.LocalPosition().x, farthest, 0.f));
}

bool JigsawTray::HasWaitingPiece() const {
    return std::ranges::any_of(allOperableTextureGroupList,
                               [](const auto& slot) { return slot->selfMaskTextureGroup->IsInTray(); });
}

void JigsawTray::SetAllOperableTextureGroupAnimStateForPropUsing(bool shake) {
    for (const auto& slot : allOperableTextureGroupList) slot->SetShakeAnimStateForPropUsing(shake);
}
