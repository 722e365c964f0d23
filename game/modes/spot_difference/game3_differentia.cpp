/*
 * Keeps whether a place is found and fills its marker when it becomes so. The patch is switched
 * separately, so the marker can also appear where no patch shows.
 */
#include "game/modes/spot_difference/game3_differentia.h"

#include <utility>

#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "engine/scene/node.h"
#include "game/core/board/scene_path.h"

void Game3Differentia::SetDifferentiaFoundState(bool found) {
    // The exchange stores the new state and yields the old one, so a repeated call does not start
    // the filling again.
    if (std::exchange(isFoundState, found) == found) return;
    correctMarkerImage->node->SetActive(found);
    if (!found) return;
    correctMarkerImage->SetNativeSize();
    correctMarkerImage->SetFill(0);
    const float seconds = Board().newWuYiMode ? correctMarkerFillDuration_Wuyi : correctMarkerFillDuration;
    FillTo(correctMarkerImage, 1, seconds).SetEase(Ease::Linear);
}

bool Game3Differentia::GetSelfImageVisibleState() const { return node->Get<Image>()->IsEnabled(); }
// Only the image is switched; the node stays active and can still be hit by a tap.
void Game3Differentia::SetSelfImageVisibleState(bool visible) { node->Get<Image>()->SetEnabled(visible); }
