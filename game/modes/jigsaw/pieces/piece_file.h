#pragma once
#include <string>
#include <string_view>

#include "game/modes/jigsaw/pieces/piece_shape.h"

struct SavedPiece {
    PieceShape shape;
    bool placedState = false;   // it lies on the board
    bool placedResult = false;  // ... at its own place
};

// The pieces of a begun jigsaw as text, a line each: "12,1,1,4,3,5,3,5,4" is piece 12, on the board, at its
// own place, with the rows and columns of its three cells.
namespace PieceFile {

std::string Write(const std::vector<SavedPiece>& pieces);
// A piece that lay at a wrong place is back in the tray. Empty unless the pieces make up the whole picture.
std::vector<SavedPiece> Read(std::string_view text);

}  // namespace PieceFile
