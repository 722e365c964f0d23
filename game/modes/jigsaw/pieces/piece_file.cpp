/*
 * Writes pieces as lines of numbers and builds them again from such lines. Reading is all or
 * nothing: one shape that does not fit, one cell covered twice or one cell uncovered gives an
 * empty list. The order of the lines carries the order of the pieces, as the written index is not
 * read back.
 */
#include "game/modes/jigsaw/pieces/piece_file.h"

#include <algorithm>
#include <set>

#include "engine/core/format.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/joined.h"
#include "game/modes/jigsaw/game2_data_manager.h"

namespace PieceFile {

std::string Write(const std::vector<SavedPiece>& pieces) {
    std::string text;
    for (int index = 0; const SavedPiece& piece : pieces) {
        text += Format("{},{:d},{:d}", index++, piece.placedState, piece.placedResult);
        for (const Cell cell : piece.shape.rightGridNodeIndexList)
            text += Format(",{},{}", cell.row, cell.column);
        text += '\n';
    }
    return text;
}

static SavedPiece ReadLine(const std::string& line) {
    constexpr size_t firstCell = 3;
    std::vector<int> fields;
    for (const std::string& field : Joined::Split(line, ',')) fields.push_back(CFunc::ObjToInt32(field));
    SavedPiece piece;
    // Nine fields give cells at 3, 5 and 7; a last number without a partner is dropped.
    for (size_t i = firstCell; i + 1 < fields.size(); i += 2)
        piece.shape.AddTextureUnit({fields[i], fields[i + 1]});
    // The count comes first: one cell means at least five fields, so both flags exist.
    piece.placedState = piece.placedResult = piece.shape.Count() > 0 && fields[1] == 1 && fields[2] == 1;
    return piece;
}

static bool FitsTheTray(const PieceShape& shape) {
    // An empty shape must fail here, before the sizes look for a maximum in its list.
    return shape.Count() > 0 && shape.Count() <= PieceShape::mostCells &&
           std::ranges::all_of(shape.rightGridNodeIndexList, &Cell::IsOnBoard) &&
           std::max(shape.GetHorizontalSize(), shape.GetVerticalSize()) <= PieceShape::widest;
}

std::vector<SavedPiece> Read(std::string_view text) {
    std::vector<SavedPiece> pieces;
    std::set<Cell> covered;
    for (const std::string& line : Joined::Entries(text, '\n')) {
        const PieceShape& shape = pieces.emplace_back(ReadLine(line)).shape;
        if (!FitsTheTray(shape)) return {};
        for (const Cell cell : shape.rightGridNodeIndexList)
            if (!covered.insert(cell).second) return {};
    }
    // All cells are on the board and distinct by now, so the right number means full cover.
    if (covered.size() != Game2DataManager::cellCount) return {};
    return pieces;
}

}  // namespace PieceFile
