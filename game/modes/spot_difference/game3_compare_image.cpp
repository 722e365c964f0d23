/*
 * Lists the differences of one picture and finds the one under a point or the one a hint should
 * take. Both searches pass over found entries and run from the front, so the order of adding
 * decides between several matches.
 */
#include "game/modes/spot_difference/game3_compare_image.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "game/modes/spot_difference/game3_differentia.h"

void Game3CompareImage::AddDifferentiaItem(Ref<Game3Differentia> item) {
    // An item added twice is listed once, so the indices of the others do not shift.
    if (std::ranges::count(allDifferentiaList, item) == 0) allDifferentiaList.push_back(item);
}

Game3Differentia& Game3CompareImage::At(int index) const {
    // An index out of range throws; a negative one becomes a huge size_t and throws too.
    return *allDifferentiaList.at(static_cast<size_t>(index));
}

int Game3CompareImage::GetBelongedDifferentiaIndex(Vec2 canvasPoint) const {
    for (int i = 0; i < std::ssize(allDifferentiaList); i++)
        if (!At(i).IsFound() && At(i).node->ContainsCanvasPoint(canvasPoint)) return i;
    return -1;
}

std::optional<UnfoundDifferentia> Game3CompareImage::GetNextUnfoundDifferentiaIndex(Vec2 minPosition,
                                                                                    Vec2 maxPosition) const {
    const auto isInView = [&](Vec2 corner) { return InsideCheck(corner, minPosition, maxPosition); };
    std::optional<UnfoundDifferentia> first;
    for (int i = 0; i < std::ssize(allDifferentiaList); i++) {
        if (At(i).IsFound()) continue;
        if (std::ranges::all_of(At(i).node->WorldCorners(), isInView))
            return UnfoundDifferentia{i, UnfoundDifferentia::inView};
        // Kept only as a fallback while the search goes on: if entry 0 is out of view and entry 2
        // in view, the answer is entry 2.
        if (!first) first = {i, UnfoundDifferentia::outOfView};
    }
    // Empty when all are found.
    return first;
}

bool Game3CompareImage::InsideCheck(Vec2 targetPoint, Vec2 minPosition, Vec2 maxPosition) {
    return targetPoint.x >= minPosition.x && targetPoint.x <= maxPosition.x &&
           targetPoint.y >= minPosition.y && targetPoint.y <= maxPosition.y;
}
