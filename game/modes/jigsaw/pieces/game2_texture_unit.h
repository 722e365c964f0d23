#pragma once
#include "engine/draw/image.h"
#include "game/modes/jigsaw/pieces/piece_shape.h"

// One cell of a piece: its part of the picture, rounded and bevelled where the piece ends.
class Game2TextureUnit : public RawImage {
public:
    void SetProperty(const Texture& picture, Cell cell, const PieceShape& piece);
    void Draw(Painter& painter) override;

private:
    struct RimPoint {
        Vec2 at, outwards;
        bool edgeFollows;  // the piece ends between this point and the next
        bool isInside = false;
    };
    void AddCorner(int quarter, Cell cell, const PieceShape& piece);
    void JoinCorners();

    std::vector<RimPoint> rim;  // counter-clockwise
    std::vector<uint16_t> triangles;
};
