/*
 * Answers what the cut, the file and the look of a piece ask about its cells. Each answer is
 * worked out afresh from the list, so cells may be added at any time. The sizes and the anchor
 * need at least one cell, as they look for a least or greatest one.
 */
#include "game/modes/jigsaw/pieces/piece_shape.h"

#include <algorithm>

#include "game/modes/jigsaw/game2_data_manager.h"

bool Cell::IsOnBoard() const {
    using namespace Game2DataManager;
    return row >= 0 && row < textureTotalRowNum && column >= 0 && column < textureTotalColumeNum;
}

void PieceShape::AddTextureUnit(Cell cell) {
    if (!Has(cell)) rightGridNodeIndexList.push_back(cell);
}

bool PieceShape::Has(Cell cell) const { return std::ranges::count(rightGridNodeIndexList, cell) > 0; }

int PieceShape::GetHorizontalSize() const {
    return std::ranges::max(rightGridNodeIndexList, {}, &Cell::column).column - Anchor().column + 1;
}
int PieceShape::GetVerticalSize() const {
    return std::ranges::max(rightGridNodeIndexList, {}, &Cell::row).row - Anchor().row + 1;
}

bool PieceShape::CheckNewRowIndex(int row) const {
    return std::ranges::count(rightGridNodeIndexList, row, &Cell::row) == 0;
}
bool PieceShape::CheckNewColumeIndex(int column) const {
    return std::ranges::count(rightGridNodeIndexList, column, &Cell::column) == 0;
}

// Row and column are sought separately, so the piece may not hold this cell: for rows and columns
// 4,3 5,3 5,2 it is 4,2.
Cell PieceShape::Anchor() const {
    return {std::ranges::min(rightGridNodeIndexList, {}, &Cell::row).row,
            std::ranges::min(rightGridNodeIndexList, {}, &Cell::column).column};
}

Cells PieceShape::CellsAt(Cell anchor) const {
    if (anchor == noCell) return {};
    // Moving that piece to 0,0 shifts it by -4,-2, so 5,3 becomes 1,1. Whether the result is on
    // the board is left to the caller.
    const Cell way = anchor - Anchor();
    Cells cells = rightGridNodeIndexList;
    for (Cell& cell : cells) cell = cell + way;
    return cells;
}
