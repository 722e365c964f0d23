/*
 * Keeps a list of clickable nodes and passes a tap to the active ones under the finger. Hit boxes
 * sign up when they start and need not sign off: destroyed nodes are skipped by OnTap and dropped
 * at the next Add.
 */
#include "game/homescene/garden/garden_click_manager.h"

#include <algorithm>

#include "engine/input/gestures.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/homescene/garden/base_elements.h"

void GardenClickManager::Add(Ref<Node> clickable) {
    std::erase_if(allClickableObjs,
                  [&](const Ref<Node>& known) { return !known || known == clickable.Get(); });
    allClickableObjs.push_back(clickable);
}

bool GardenClickManager::OnTap(const Gesture& gesture) {
    const Vec2 point = Screen::ToCanvas(gesture.focus);
    bool isHit = false;
    // Walks over a copy, because a reaction that adds a node would change the list under the loop.
    for (const Ref<Node>& clickable : std::vector(allClickableObjs)) {
        if (!clickable || !clickable->IsActive() || !clickable->ContainsCanvasPoint(point)) continue;
        if (const Ref<BaseElements> element = clickable->Get<BaseElements>()) {
            element->OpenUIDialog();
            isHit = true;
        }
    }
    return isHit;
}

void GardenHitBox::OnStart() { node->GetInParents<GardenClickManager>()->Add(node); }
