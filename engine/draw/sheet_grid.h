#pragma once
#include <array>
#include <bitset>
#include <optional>

// Hands out rectangles of a sheet, wherever there is a gap, and takes them back.
class SheetGrid {
public:
    static constexpr int width = 2048, height = 1024;  // pixels
    struct Spot {
        int x = 0, y = 0;
    };

    std::optional<Spot> Take(int wide, int high);
    void Free(Spot spot, int wide, int high);

private:
    static constexpr int cell = 8, rows = height / cell;
    using Row = std::bitset<width / cell>;

    static int CellsFor(int pixels) { return (pixels + cell - 1) / cell; }
    std::optional<int> FindGap(int y, int wide, int high) const;
    void Mark(Spot spot, int wide, int high, bool isTaken);

    std::array<Row, rows> taken;
};
