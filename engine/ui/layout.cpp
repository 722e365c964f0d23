/*
 * Measures the active children into a plan of lines and columns, then sets each child into its
 * cell, from the upper left to the right and down. The stage enters through LayoutNode, which runs
 * a node's SizeFitter and then its LayoutGroup. Both components ask for that when enabled, and the
 * group again when its size differs from the one it last arranged for. Sizes count as scaled,
 * except that a button counts with its resting scale.
 */
#include "engine/ui/layout.h"

#include <numeric>

#include "engine/draw/graphic.h"
#include "engine/scene/node.h"
#include "engine/ui/button.h"

// The children in their lines, and how much room each line and column takes.
struct LayoutGroup::Plan {
    std::vector<Ref<Node>> children;
    size_t columns = 1;
    std::vector<float> widths, heights;  // of the columns, from the left; of the lines, from the top
    Vec2 size;                           // of all, without the padding
};

namespace {

// A pressed button keeps its room.
Vec2 ScaleOf(const Node& node) {
    const Ref<Button> button = node.Get<Button>();
    return button ? button->RestingScale() : node.Scale();
}

// Gaps lie only between lengths: 10, 20 and 30 with a gap of 5 make 70. Without the early return,
// size() - 1 would wrap around for an empty list.
float Sum(const std::vector<float>& lengths, float gap) {
    if (lengths.empty()) return 0;
    return std::accumulate(lengths.begin(), lengths.end(), gap * static_cast<float>(lengths.size() - 1));
}

// Puts the lower left corner of the child's rectangle there, in its parent's coordinates.
void PutCorner(Node& child, Vec2 corner) {
    const Vec2 scale = ScaleOf(child);
    child.SetLocalPosition(corner +
                           child.Size() * child.Pivot() * Vec2{std::abs(scale.x), std::abs(scale.y)});
}

}  // namespace

LayoutGroup::Plan LayoutGroup::MakePlan() const {
    Plan plan;
    for (int i = 0; i < node->ChildCount(); i++)
        if (node->Child(i)->IsActiveSelf()) plan.children.push_back(node->Child(i));
    const size_t count = plan.children.size();
    plan.columns = columns > 0 ? static_cast<size_t>(columns) : vertical ? 1 : std::max<size_t>(count, 1);
    plan.widths.resize(std::min(plan.columns, count));
    plan.heights.resize((count + plan.columns - 1) / plan.columns);
    for (size_t i = 0; i < count; i++) {
        const Node& child = *plan.children[i];
        const Vec2 size = child.Size() * ScaleOf(child);
        float& width = plan.widths[i % plan.columns];
        float& height = plan.heights[i / plan.columns];
        width = std::max(width, std::abs(size.x));
        height = std::max(height, std::abs(size.y));
    }
    plan.size = {Sum(plan.widths, gap.x), Sum(plan.heights, gap.y)};
    return plan;
}

Vec2 LayoutGroup::ContentSize() const {
    return MakePlan().size + Vec2{padding.x + padding.width, padding.y + padding.height};
}

void LayoutGroup::Arrange() {
    Plan plan = MakePlan();
    if (fitSelf) {
        Vec2 wanted = plan.size + Vec2{padding.x + padding.width, padding.y + padding.height};
        // Children that take the room across can't say how much there should be.
        if (stretch && columns == 0)
            (vertical ? wanted.x : wanted.y) = vertical ? node->Size().x : node->Size().y;
        node->SetSize(wanted);
    }
    // Read only after SetSize, so that a node fitted to its children offers the room of its new
    // size.
    const Rect whole = node->LocalRect();
    const Rect room{whole.x + padding.x, whole.y + padding.y, whole.width - padding.x - padding.width,
                    whole.height - padding.y - padding.height};
    // The total changes along with the single width or height; otherwise the spare room below
    // would still count what stretching has used up.
    if (stretch && columns == 0) {
        if (vertical)
            plan.widths.assign(plan.widths.size(), plan.size.x = room.width);
        else
            plan.heights.assign(plan.heights.size(), plan.size.y = room.height);
    }
    // With 40 units to spare, an align of 0.5 leaves 20 on either side. When the children need
    // more than the room, this is negative and they stick out by the same shares.
    const Vec2 spare = (room.Size() - plan.size) * align;
    // Up is positive here, so the lines start at the upper edge and `top` sinks with each.
    float top = room.y + spare.y + plan.size.y;
    for (size_t line = 0; line < plan.heights.size(); line++) {
        float left = room.x + spare.x;
        for (size_t column = 0; column < plan.columns; column++) {
            const size_t i = line * plan.columns + column;
            if (i >= plan.children.size()) break;
            Node& child = *plan.children[i];
            const Vec2 cell{plan.widths[column], plan.heights[line]}, scale = ScaleOf(child);
            // SetSize takes the unscaled size: to fill a cell 100 wide at scale 0.5, a child must
            // be 200. A scale of 0 would divide by zero.
            if (stretch && columns == 0)
                child.SetSize(vertical ? Vec2{scale.x == 0 ? 0 : cell.x / std::abs(scale.x), child.Size().y}
                                       : Vec2{child.Size().x, scale.y == 0 ? 0 : cell.y / std::abs(scale.y)});
            const Vec2 size = child.Size() * Vec2{std::abs(scale.x), std::abs(scale.y)};
            PutCorner(child, Vec2{left, top - cell.y} + (cell - size) * align);
            left += cell.x + gap.x;
        }
        top -= plan.heights[line] + gap.y;
    }
    // OnRectChanged compares with this, so a notice that leaves the size as it is asks for no
    // further layout.
    arrangedSize = node->Size();
    node->ToCanvas();  // or the next change of the parent's size would not be told
}

void LayoutGroup::OnEnable() { node->RequestLayout(); }

void LayoutGroup::OnRectChanged() {
    if (node->Size() != arrangedSize) node->RequestLayout();
}

void SizeFitter::OnEnable() { node->RequestLayout(); }

void SizeFitter::Fit() {
    const Ref<Graphic> content = node->Get<Graphic>();
    if (!content) return;
    if (width) node->SetSize({content->PreferredSize().x + extra.x, node->Size().y});
    if (height)
        node->SetSize({node->Size().x, content->PreferredSize().y + extra.y});  // may follow the width
}

// The fitter goes first, so the group arranges within the fitted size; with fitSelf the group's
// own size has the last word.
void LayoutNode(Node& node) {
    if (const Ref<SizeFitter> fitter = node.Get<SizeFitter>(); fitter && fitter->IsEnabled()) fitter->Fit();
    if (const Ref<LayoutGroup> group = node.Get<LayoutGroup>(); group && group->IsEnabled()) group->Arrange();
}
