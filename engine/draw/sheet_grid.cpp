#include "engine/draw/sheet_grid.h"

#include <algorithm>

// In cells: where, in those rows, the first gap of that width begins.
std::optional<int> SheetGrid::FindGap(int y, int wide, int high) const {
    Row starts;
    for (int row = y; row < y + high; row++) starts |= taken[size_t(row)];
    starts.flip();
    // Each step, a bit stands for a longer gap that begins there.
    for (int length = 1; length < wide && starts.any();) {
        const int more = std::min(length, wide - length);
        starts &= starts >> size_t(more);
        length += more;
    }
    if (starts.none()) return std::nullopt;
    int x = 0;
    while (!starts[size_t(x)]) x++;
    return x;
}

std::optional<SheetGrid::Spot> SheetGrid::Take(int wide, int high) {
    for (int y = 0; y + CellsFor(high) <= rows; y++) {
        const auto x = FindGap(y, CellsFor(wide), CellsFor(high));
        if (!x) continue;
        const Spot spot{*x * cell, y * cell};
        Mark(spot, wide, high, true);
        return spot;
    }
    return std::nullopt;
}

void SheetGrid::Free(Spot spot, int wide, int high) { Mark(spot, wide, high, false); }

void SheetGrid::Mark(Spot spot, int wide, int high, bool isTaken) {
    const int left = spot.x / cell, top = spot.y / cell;
    for (int y = top; y < top + CellsFor(high); y++)
        for (int x = left; x < left + CellsFor(wide); x++) taken[size_t(y)][size_t(x)] = isTaken;
}
