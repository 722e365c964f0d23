/*
 * Builds the grid of cell images and keeps, beside it, a record of what lies on each cell. Both
 * are stored row by row and reached through the same index. A dragged piece's world position
 * becomes an anchor cell, then the nearest anchor where it fits, and the cells' centre gives the
 * world position to drop it at. The pieces themselves write the record through SetProperty; the
 * win test only reads it.
 */
#include "game/modes/jigsaw/jigsaw_board.h"

#include <algorithm>
#include <limits>

#include "engine/core/format.h"
#include "game/modes/jigsaw/game2_original_texture_unit.h"
#include "game/modes/jigsaw/pieces/game2_texture_group.h"

static constexpr int rows = Game2DataManager::textureTotalRowNum,
                     columns = Game2DataManager::textureTotalColumeNum;

// With nine columns, row 2 and column 3 give 2 * 9 + 3 = 21. The images must be created in this
// same order, or ImageAt would return another cell.
static size_t IndexOf(Cell cell) { return static_cast<size_t>(cell.row * columns + cell.column); }

float JigsawBoard::SideThatFits() const { return std::min(room->Size().x, room->Size().y); }

void JigsawBoard::CreatAllOriginalTextureUnits(const Texture& greyPicture) {
    const float side = SideThatFits();
    node->SetSize({side, side});
    originalTextureUnitSize = side / columns;
    // The middle cell's index, {4, 4} on nine by nine. Column 0 is thus placed 4 sides left of the
    // node's origin, column 4 on it and column 8 as far to the right.
    const Vec2 middle = Vec2{columns - 1, rows - 1} / 2;
    for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++) {
            const auto image = cellTemplate.Make(node)->Get<Game2OriginalTextureUnit>();
            const Vec2 place{static_cast<float>(column), static_cast<float>(row)};
            image->node->SetLocalPosition((place - middle) * originalTextureUnitSize);
            image->SetProperty(greyPicture, originalTextureUnitSize, {row, column});
            allOriginalTextureUnitsArray.push_back(image);
        }
    frame->SetAsLastSibling();
    node->SetActive(true);
}

// Only the scale changes, so the cell side in the board's own units stays valid. A board of 900 in
// a room of 720 gets 0.8; a larger room leaves it at 1.
void JigsawBoard::ShrinkToFit() { node->SetScale(std::min(1.f, SideThatFits() / node->Size().x)); }

// ---- places

float JigsawBoard::originalTextureUnitWorldSize() const { return node->WorldRect().width / columns; }

Game2OriginalTextureUnit& JigsawBoard::ImageAt(Cell cell) const {
    return *allOriginalTextureUnitsArray.at(IndexOf(cell));
}

Vec2 JigsawBoard::GetGridNodesCenter(const Cells& cells) const {
    if (cells.empty()) return {};
    // The centre is that of the box around the cells, not their average, which for an L shape
    // would lie elsewhere. The outermost columns give x and the outermost rows y.
    const auto [left, right] = std::ranges::minmax(cells, {}, &Cell::column);
    const auto [lowest, highest] = std::ranges::minmax(cells, {}, &Cell::row);
    const auto place = [this](Cell cell) { return ImageAt(cell).node->WorldPosition(); };
    return Vec2{place(left).x + place(right).x, place(lowest).y + place(highest).y} / 2;
}

bool JigsawBoard::IsBelow(Vec2 worldPoint) const { return worldPoint.y < node->WorldRect().y; }

Cell JigsawBoard::GetNeareatGridNodeIndex(const PieceShape& shape, Vec2 worldCentre) const {
    // The centre is now counted in cells from the board's lower left corner. For a piece three
    // columns wide with its centre at 4.7, the anchor is 4.7 - 1 = 3.7, cut to column 3.
    const Vec2 centre = (worldCentre - node->WorldRect().Min()) / originalTextureUnitWorldSize();
    return {static_cast<int>(centre.y - static_cast<float>(shape.GetVerticalSize() - 1) / 2),
            static_cast<int>(centre.x - static_cast<float>(shape.GetHorizontalSize() - 1) / 2)};
}

Cell JigsawBoard::GetNearestPlaceableGridNodeIndex(const PieceShape& shape, Cell nearest) const {
    // The last anchor that keeps the piece's extent on the board: three columns wide, it may start
    // at column 6 at most. A piece too large would give a negative limit and end in noCell.
    const Cell last{rows - shape.GetVerticalSize(), columns - shape.GetHorizontalSize()};
    Cell best = noCell;
    int shortest = std::numeric_limits<int>::max();
    for (int row = 0; row <= last.row; row++)
        for (int column = 0; column <= last.column; column++) {
            const Cell anchor{row, column}, way = anchor - nearest;
            const int squared = way.row * way.row + way.column * way.column;
            // An equal distance is skipped, which keeps the first anchor found, and the cheap
            // distance test spares the look at the cells.
            if (squared >= shortest || !AlternativeGridNodeValidJudge(shape.CellsAt(anchor))) continue;
            shortest = squared;
            best = anchor;
        }
    return best;
}

bool JigsawBoard::AlternativeGridNodeValidJudge(const Cells& cells) const {
    return std::ranges::none_of(cells, [this](Cell cell) { return At(cell).occupyState; });
}

// ---- what lies on it

const Game2GridNode& JigsawBoard::At(Cell cell) const { return allGridNodeArray.at(IndexOf(cell)); }

void JigsawBoard::SetProperty(const Cells& cells, const Game2GridNode& state) {
    for (const Cell cell : cells) allGridNodeArray.at(IndexOf(cell)) = state;
}

std::vector<Ref<Game2TextureGroup>> JigsawBoard::GetEnemyTextureGroupList(const Cells& cells) const {
    std::vector<Ref<Game2TextureGroup>> pieces;
    for (const Cell cell : cells) {
        if (!At(cell).occupyState) continue;
        const Ref<Game2TextureGroup>& piece = At(cell).belongedTextureGroup;
        if (!piece)
            Log::Error(Format("节点【{},{}】的状态为已占据，但占据它的贴图组为null", cell.row, cell.column));
        else if (std::ranges::count(pieces, piece) == 0)
            pieces.push_back(piece);
    }
    return pieces;
}

bool JigsawBoard::GameWinJudgement() const {
    return std::ranges::all_of(allGridNodeArray, &Game2GridNode::placedResult);
}

void JigsawBoard::SetColorState(const Cells& cells, CellTint tint) {
    for (const Cell cell : cells) ImageAt(cell).SetColorState(tint);
}

void JigsawBoard::ClearRightGridNodeColor() {
    for (const auto& image : allOriginalTextureUnitsArray) image->ClearRightColor();
}
