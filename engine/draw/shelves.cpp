/*
 * Packs rectangles into a square on two levels: shelves keyed by y split its height, items keyed
 * by x split a shelf's width, and one gap search serves both. A rectangle tries a shelf of fitting
 * height, then a new shelf, then whichever shelf is tall enough.
 */
#include "engine/draw/shelves.h"

namespace {

constexpr int heightStep = 16;

// Where the first gap of that length begins, between things that lie in a row.
template <class Thing>
std::optional<int> FirstGap(const std::map<int, Thing>& row, int length, int end) {
    int from = 0;
    for (const auto& [at, thing] : row) {
        if (at - from >= length) break;
        from = at + thing.length;
    }
    return from + length <= end ? std::optional(from) : std::nullopt;
}

}  // namespace

std::optional<Shelves::Spot> Shelves::TakeOnShelf(int width, int height, int highestShelf) {
    for (auto& [y, shelf] : shelves) {
        if (shelf.length < height || shelf.length > highestShelf) continue;
        if (const auto x = FirstGap(shelf.items, width, side)) {
            shelf.items[*x] = {width};
            return Spot{*x, y};
        }
    }
    return std::nullopt;
}

std::optional<Shelves::Spot> Shelves::Take(int width, int height) {
    // Height 20 makes a shelf of 32 and first accepts shelves from 20 to 48 high.
    const int shelfHeight = (height + heightStep - 1) / heightStep * heightStep;
    if (const auto fitting = TakeOnShelf(width, height, shelfHeight * 3 / 2)) return fitting;
    if (const auto y = FirstGap(shelves, shelfHeight, side); y && width <= side) {
        shelves[*y] = {shelfHeight, {{0, {width}}}};
        return Spot{0, *y};
    }
    return TakeOnShelf(width, height, side);
}

void Shelves::Free(Spot spot) {
    const auto shelf = shelves.find(spot.y);
    // A spot whose y has no shelf is ignored.
    if (shelf == shelves.end()) return;
    shelf->second.items.erase(spot.x);
    if (shelf->second.items.empty()) shelves.erase(shelf);
}
