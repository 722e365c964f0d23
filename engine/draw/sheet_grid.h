#pragma once
#include <array>
#include <bitset>
#include <optional>

// Hands out rectangles of a square sheet, wherever there is a gap, and takes them back.
class SheetGrid {
public:
    static constexpr int side = 2048;  // pixels
    struct Spot {
        int x = 0, y = 0;
    };

    std::optional<Spot> Take(int width, int height);
    void Free(Spot spot, int width, int height);

private:
    static constexpr int cell = 8, cells = side / cell;
    using Row = std::bitset<cells>;

    static int CellsFor(int pixels) { return (pixels + cell - 1) / cell; }
    std::optional<int> FindGap(int y, int width, int height) const;
    void Mark(Spot spot, int width, int height, bool isTaken);

    std::array<Row, cells> taken;
};
