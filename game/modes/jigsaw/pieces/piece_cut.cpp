/*
 * Cuts the board by scanning its cells in order and growing a piece from each one that is still
 * free. A single set of taken cells is passed through the whole run, so no cell goes to two pieces
 * and none is left over. Chance decides only the length a piece aims at; its form follows from the
 * order in which neighbours are tried.
 */
#include "game/modes/jigsaw/pieces/piece_cut.h"

#include <set>

#include "engine/core/random.h"
#include "game/modes/jigsaw/game2_data_manager.h"

namespace PieceCut {

using Taken = std::set<Cell>;

static constexpr int shortest = 2;
static constexpr int lengthPercents[] = {10, 20, 30, 40};  // of the shortest length, and of each longer one

// With 10, 20, 30, 40 a draw of 35 falls to 25, then 5, then below zero at the third entry: index
// 2, which Grow turns into length 4. The last entry is never tested and takes whatever remains.
int GetTextureGroupExpectedLength(std::span<const int> percents) {
    if (percents.empty()) return 0;
    int drawn = Random::Range(0, 10000) % 100, index = 0;
    for (const int percent : percents.first(percents.size() - 1)) {
        if ((drawn -= percent) < 0) break;
        index++;
    }
    return index;
}

// Each cell must bring a new row or column, so pieces are hooks and bars rather than blocks.
static bool Stretches(const PieceShape& piece, Cell cell) {
    // A new row next to the piece makes its box just one higher, so testing the size before the
    // step keeps it within `widest`.
    return (piece.CheckNewRowIndex(cell.row) && piece.GetVerticalSize() < PieceShape::widest) ||
           (piece.CheckNewColumeIndex(cell.column) && piece.GetHorizontalSize() < PieceShape::widest);
}

static Cell GetAdjacentTextureUnit(const PieceShape& piece, const Taken& taken) {
    for (const Cell cell : piece.rightGridNodeIndexList)
        for (const Cell direction : directions)
            if (const Cell next = cell + direction;
                next.IsOnBoard() && !taken.contains(next) && Stretches(piece, next))
                return next;
    return noCell;
}

// `from` must be free. Without room the piece ends early, even as a single cell.
static PieceShape Grow(Cell from, Taken& taken) {
    const int length = shortest + GetTextureGroupExpectedLength(lengthPercents);
    PieceShape piece;
    for (Cell cell = from; cell != noCell && piece.Count() < length;
         cell = GetAdjacentTextureUnit(piece, taken)) {
        piece.AddTextureUnit(cell);
        // Marked at once, because the search for the next cell reads this set.
        taken.insert(cell);
    }
    return piece;
}

std::vector<PieceShape> GroupAllMaskTextureUnits(const Cells& firstPiece) {
    std::vector<PieceShape> pieces;
    if (!firstPiece.empty()) pieces.push_back({firstPiece});
    Taken taken(firstPiece.begin(), firstPiece.end());
    for (int row = 0; row < Game2DataManager::textureTotalRowNum; row++)
        for (int column = 0; column < Game2DataManager::textureTotalColumeNum; column++)
            if (!taken.contains({row, column})) pieces.push_back(Grow({row, column}, taken));
    return pieces;
}

}  // namespace PieceCut
