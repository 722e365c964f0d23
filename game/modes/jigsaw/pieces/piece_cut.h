#pragma once
#include <span>

#include "game/modes/jigsaw/pieces/piece_shape.h"

// How a picture falls into pieces: row by row from below, each growing until it has the length that chance
// gave it, or no room.
namespace PieceCut {

// `firstPiece`, unless it is empty, is cut out before all others.
std::vector<PieceShape> GroupAllMaskTextureUnits(const Cells& firstPiece);

int GetTextureGroupExpectedLength(std::span<const int> percents);  // draws one of them; its index

}  // namespace PieceCut
