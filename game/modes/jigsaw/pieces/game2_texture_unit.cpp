#include "game/modes/jigsaw/pieces/game2_texture_unit.h"

#include <cmath>
#include <numbers>

#include "engine/draw/painter.h"
#include "engine/scene/node.h"
#include "game/modes/jigsaw/game2_original_texture_unit.h"

namespace {

constexpr float side = Game2DataManager::maskTextureUnitSize;
constexpr float seam = 0.6f, radius = 15, bevel = 6.5f;  // the seam is half the gap between two pieces
constexpr int cornerSteps = 5;
constexpr Cell sides[] = {{0, 1}, {1, 0}, {0, -1}, {-1, 0}};  // counter-clockwise from the right one

Vec2 Towards(Cell way) { return {static_cast<float>(way.column), static_cast<float>(way.row)}; }

// Light comes from the upper right. The bevel is the picture itself, brighter or darker, so all pieces of the
// board are drawn in one call.
Colour LightOn(Vec2 outwards) {
    constexpr Vec2 light{0.64f, 0.77f};
    constexpr Colour bright{1.75f, 1.75f, 1.7f}, dark{0.36f, 0.24f, 0.32f};
    const float facing = outwards.x * light.x + outwards.y * light.y;
    return Lerp(Colour{}, facing > 0 ? bright : dark, std::abs(facing));
}

}  // namespace

void Game2TextureUnit::SetProperty(const Texture& picture, Cell cell, const PieceShape& piece) {
    node->SetSize({side, side});
    SetTexture(picture);
    SetWindow(Game2OriginalTextureUnit::WindowOf(cell));
    rim.clear();
    for (int quarter = 0; quarter < 4; quarter++) AddCorner(quarter, cell, piece);
    JoinCorners();
}

void Game2TextureUnit::AddCorner(int quarter, Cell cell, const PieceShape& piece) {
    const Cell before = sides[quarter], after = sides[(quarter + 1) % 4];
    const bool endsBefore = !piece.Has(cell + before), endsAfter = !piece.Has(cell + after);
    const Vec2 from = Towards(before), to = Towards(after);
    const Vec2 tip = from * (side / 2 - (endsBefore ? seam : 0)) + to * (side / 2 - (endsAfter ? seam : 0));
    if (endsBefore && endsAfter) {
        for (int step = 0; step <= cornerSteps; step++) {
            const float angle = std::numbers::pi_v<float> / 2 * static_cast<float>(step) / cornerSteps;
            const Vec2 outwards = from * std::cos(angle) + to * std::sin(angle);
            rim.push_back({tip + (outwards - from - to) * radius, outwards, true});
        }
    } else if (endsBefore || endsAfter) {
        rim.push_back({tip, endsBefore ? from : to, endsAfter});
    } else {  // the bevels of its two neighbours meet here, in the piece's inner corner
        rim.push_back({tip, from, !piece.Has(cell + before + after), true});
        rim.push_back({tip, to, false, true});
    }
}

// Each point of the rim gives four corners: one of the flat picture, and three of the bevel, from its inner
// end over the edge to a fringe that smooths it.
void Game2TextureUnit::Draw(Painter& painter) {
    if (!painter.IsVisible(node->LocalRect())) return;
    static std::vector<Painter::Corner> corners;
    corners.clear();
    const auto put = [&](Vec2 at, Vec2 seen, Colour tint) {
        corners.push_back({at, window.Centre() + seen / side * window.Size(), tint});
    };
    const float pixel = 1 / painter.PixelsPerUnit();
    for (const RimPoint& point : rim) {
        const Vec2 edge = point.at - point.outwards * (pixel / 2), inner = point.at - point.outwards * bevel;
        const Vec2 flat = point.isInside ? point.at : edge;
        const Colour lit = colour * LightOn(point.outwards);
        put(flat, flat, colour);
        put(inner, inner, colour.Faded(0));
        put(edge, edge, lit);
        put(edge + point.outwards * pixel, edge, lit.Faded(0));
    }
    put({}, {}, colour);
    painter.Triangles(texture, corners, triangles);
}

void Game2TextureUnit::JoinCorners() {
    const auto corner = [this](size_t point, size_t ring) {
        return static_cast<uint16_t>(point % rim.size() * 4 + ring);
    };
    const auto middle = static_cast<uint16_t>(rim.size() * 4);
    triangles.clear();
    for (size_t i = 0; i < rim.size(); i++)
        triangles.insert(triangles.end(), {middle, corner(i, 0), corner(i + 1, 0)});
    for (size_t i = 0; i < rim.size(); i++)
        for (size_t ring = 1; ring < 3 && rim[i].edgeFollows; ring++)
            triangles.insert(triangles.end(),
                             {corner(i, ring), corner(i, ring + 1), corner(i + 1, ring + 1), corner(i, ring),
                              corner(i + 1, ring + 1), corner(i + 1, ring)});
}
