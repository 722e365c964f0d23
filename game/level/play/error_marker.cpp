/*
 * Puts a cross at the tapped point and switches the level's UI off until its ring has run out. A
 * flag shared by all markers lets only one count at a time.
 */
#include "game/level/play/error_marker.h"

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "engine/scene/screen.h"
#include "game/core/seams/level_in_play.h"

void ErrorMarker::StartCounting(Vec2 screenPoint) {
    // The surplus marker leaves before it sets counting, so its OnDestroy doesn't clear the flag
    // of the one still showing.
    if (isShowing) {
        node->Destroy();
        return;
    }
    isShowing = counting = true;
    if (LevelInPlay::Instance) LevelInPlay::Instance->SetUIEnabled(false);
    node->SetWorldPosition(Screen::ToCanvas(screenPoint) / 100);
    ShakePosition(node, 0.24f, 8, 25);
    FillTo(ring, 0, duration).SetEase(Ease::Linear).OnComplete([this] {
        if (LevelInPlay::Instance) LevelInPlay::Instance->SetUIEnabled(true);
        node->Destroy();
    });
}

// Also when the level is left meanwhile: the next one needs its markers.
void ErrorMarker::OnDestroy() {
    if (counting) isShowing = false;
}
