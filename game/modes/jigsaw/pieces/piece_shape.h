#pragma once
#include <compare>
#include <vector>

// A place on the jigsaw's board: row 0 is the lowest, column 0 the left one.
struct Cell {
    int row = 0, column = 0;

    bool IsOnBoard() const;
    friend Cell operator+(Cell a, Cell b) { return {a.row + b.row, a.column + b.column}; }
    friend Cell operator-(Cell a, Cell b) { return {a.row - b.row, a.column - b.column}; }
    friend auto operator<=>(Cell, Cell) = default;
};
using Cells = std::vector<Cell>;

inline constexpr Cell noCell{100, 100};
inline constexpr Cell directions[] = {{1, 0}, {-1, 0}, {0, -1}, {0, 1}};  // as the cut tries them

// The cells of the picture that one piece shows.
struct PieceShape {
    static constexpr int mostCells = 5, widest = 3;

    Cells rightGridNodeIndexList;  // in the order in which the piece grew

    void AddTextureUnit(Cell cell);  // one that it has already is ignored
    int Count() const { return static_cast<int>(rightGridNodeIndexList.size()); }
    bool Has(Cell cell) const;

    int GetHorizontalSize() const;
    int GetVerticalSize() const;
    bool CheckNewRowIndex(int row) const;
    bool CheckNewColumeIndex(int column) const;

    Cell Anchor() const;               // the lower left corner of the box around it
    Cells CellsAt(Cell anchor) const;  // what it covers when that corner lies there; nothing at `noCell`
};
