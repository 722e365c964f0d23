/*
 * Finds the sheets that lie over the whole screen and take touches, judging by what is on the
 * stage at the moment of the call. All lists them, and PopUpCovers asks whether one lies in front
 * of a given node.
 */
#include "game/core/guide/sheets.h"

#include "engine/draw/canvas_group.h"
#include "engine/draw/graphic.h"
#include "engine/scene/screen.h"
#include "engine/scene/stage.h"
#include "engine/ui/spotlight.h"

namespace Sheets {

// Climbs to the root, since one invisible or untouchable group above is enough.
static bool IsFadedOut(const Node& node) {
    const Ref<CanvasGroup> group = node.Get<CanvasGroup>();
    return (group && (group->alpha == 0 || !group->touchable)) ||
           (node.Parent() && IsFadedOut(*node.Parent()));
}

// What is scaled to nothing, like a friend on a trip, has every point in its middle.
static bool FillsTheScreen(const Node& node) {
    // Two opposite corners are tested, slightly inward: on a canvas 1000 wide, at 490 and -490
    // from the middle.
    const Vec2 corner = Screen::CanvasSize() * 0.49f;
    return node.ContainsCanvasPoint(corner) && node.ContainsCanvasPoint(corner * -1.f) &&
           node.WorldRect().width != 0;
}

static bool IsSheet(const Ref<Graphic>& graphic) {
    const Node& node = *graphic->node;
    return graphic->CatchesTouches() && graphic->IsActive() && FillsTheScreen(node) && !IsFadedOut(node);
}

std::vector<Ref<Node>> All() {
    std::vector<Ref<Node>> sheets;
    for (const Ref<Graphic>& graphic : Stage::Root().GetAllInChildren<Graphic>(false))
        if (IsSheet(graphic)) sheets.push_back(graphic->node);
    return sheets;
}

bool PopUpCovers(const Node& node, const Node* leftOut) {
    bool isInFront = false, covers = false;
    Stage::Root().ForEachBelow([&](const Node& other) {
        // Turns true at the node itself and stays so; whatever the walk visits earlier is passed
        // over.
        isInFront = isInFront || &other == &node;
        if (!isInFront || covers || !other.IsActive()) return;
        const Ref<Graphic> graphic = other.Get<Graphic>();
        covers = graphic && IsSheet(graphic) && !other.Get<Spotlight>() && !other.IsBelow(&node) &&
                 !other.IsBelow(leftOut);
    });
    return covers;
}

}  // namespace Sheets
