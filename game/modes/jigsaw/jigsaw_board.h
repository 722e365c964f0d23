#pragma once
#include <array>

#include "engine/scene/scenes.h"
#include "game/modes/jigsaw/game2_data_manager.h"
#include "game/modes/jigsaw/pieces/piece_shape.h"

class Game2OriginalTextureUnit;
class Game2TextureGroup;
class Texture;

// What lies on one cell of the board.
struct Game2GridNode {
    bool occupyState = false;
    bool placedResult = false;  // the piece on it lies at its own place
    Ref<Game2TextureGroup> belongedTextureGroup;
};

// The board of nine by nine cells: what lies where on it, and where a piece would fit. Pieces that have left
// the tray are its node's children.
class JigsawBoard : public Component {
public:
    float originalTextureUnitSize = 0;  // a cell's side, in the board's own units

    void CreatAllOriginalTextureUnits(const Texture& greyPicture);
    void ShrinkToFit();  // after its room has become smaller

    // ---- places
    float originalTextureUnitWorldSize() const;
    Game2OriginalTextureUnit& ImageAt(Cell cell) const;
    Vec2 GetGridNodesCenter(const Cells& cells) const;  // in the world
    bool IsBelow(Vec2 worldPoint) const;
    // Where the anchor of a piece with that middle lies; it may be off the board.
    Cell GetNeareatGridNodeIndex(const PieceShape& shape, Vec2 worldCentre) const;
    // The free anchor nearest to it, the lowest and then the leftmost of equals; `noCell` without any.
    Cell GetNearestPlaceableGridNodeIndex(const PieceShape& shape, Cell nearest) const;

    // ---- what lies on it
    const Game2GridNode& At(Cell cell) const;
    void SetProperty(const Cells& cells, const Game2GridNode& state);
    std::vector<Ref<Game2TextureGroup>> GetEnemyTextureGroupList(const Cells& cells) const;  // pieces on them
    bool GameWinJudgement() const;

    void SetColorState(const Cells& cells, CellTint tint);
    void ClearRightGridNodeColor();

private:
    bool AlternativeGridNodeValidJudge(const Cells& cells) const;
    float SideThatFits() const;

    Ref<Node> room;  // it is the largest square in this
    Ref<Node> frame;
    Template cellTemplate;

    std::array<Game2GridNode, Game2DataManager::cellCount> allGridNodeArray;  // row by row
    std::vector<Ref<Game2OriginalTextureUnit>> allOriginalTextureUnitsArray;

    FIELDS(room, frame, cellTemplate)
};
