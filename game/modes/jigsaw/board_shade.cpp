/*
 * Draws soft shadows into the empty cells of the jigsaw board. For each cell it asks the board
 * whether the cell itself, the one above and the one to the right are covered. The board is read
 * anew on each Draw, and no state is kept here.
 */
#include "game/modes/jigsaw/board_shade.h"

#include "engine/draw/painter.h"
#include "game/modes/jigsaw/jigsaw_board.h"

// Light comes from the upper right: a cell is shaded along its upper and its right edge.
void BoardShade::Draw(Painter& painter) {
    constexpr float reach = 24;
    constexpr uint16_t quad[] = {0, 1, 2, 0, 2, 3};
    const JigsawBoard& board = *node->GetInParents<JigsawBoard>();
    const float side = board.originalTextureUnitSize;
    const auto shade = [&](Vec2 from, Vec2 along, Vec2 away) {
        const Colour none = colour.Faded(0);
        const Painter::Corner corners[] = {{from, {}, colour},
                                           {from + along, {}, colour},
                                           {from + along + away, {}, none},
                                           {from + away, {}, none}};
        painter.Triangles({}, corners, quad);
    };
    // Cells beyond the top row or the last column are asked for too, so IsOnBoard has to come
    // before At.
    const auto isCovered = [&](Cell cell) { return cell.IsOnBoard() && board.At(cell).occupyState; };
    for (int row = 0; row < Game2DataManager::textureTotalRowNum; row++)
        for (int column = 0; column < Game2DataManager::textureTotalColumeNum; column++) {
            if (isCovered({row, column})) continue;
            // Row 0 is the lowest: for cell {0, 0} this point is one side right of and above the
            // rect's minimum.
            const Vec2 upperRight = node->LocalRect().Min() +
                                    Vec2{static_cast<float>(column + 1), static_cast<float>(row + 1)} * side;
            if (isCovered({row + 1, column})) shade(upperRight, {-side, 0}, {0, -reach});
            if (isCovered({row, column + 1})) shade(upperRight, {0, -side}, {-reach * 0.7f, 0});
        }
}
