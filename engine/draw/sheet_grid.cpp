#include "engine/draw/sheet_grid.h"

#include <algorithm>

// In cells: where, in those rows, the first gap of that width begins.
std::optional<int> SheetGrid::FindGap(int y, int width, int height) const {
    Row starts;
    for (int row = y; row < y + height; row++) starts |= taken[size_t(row)];
    starts.flip();
    // Each step, a bit stands for a longer gap that begins there.
    for (int length = 1; length < width && starts.any();) {
        const int more = std::min(length, width - length);
        starts &= starts >> size_t(more);
        length += more;
    }
    if (starts.none()) return std::nullopt;
    int x = 0;
    while (!starts[size_t(x)]) x++;
    return x;
}

std::optional<SheetGrid::Spot> SheetGrid::Take(int width, int height) {
    const int rows = CellsFor(height);
    for (int y = 0; y + rows <= cells; y++) {
        const auto x = FindGap(y, CellsFor(width), rows);
        if (!x) continue;
        const Spot spot{*x * cell, y * cell};
        Mark(spot, width, height, true);
        return spot;
    }
    return std::nullopt;
}

void SheetGrid::Free(Spot spot, int width, int height) { Mark(spot, width, height, false); }

void SheetGrid::Mark(Spot spot, int width, int height, bool isTaken) {
    const int left = spot.x / cell, top = spot.y / cell;
    for (int y = top; y < top + CellsFor(height); y++)
        for (int x = left; x < left + CellsFor(width); x++) taken[size_t(y)][size_t(x)] = isTaken;
}
