#pragma once
#include <memory>
#include <vector>

#include "engine/core/geometry.h"
#include "engine/draw/sheet_grid.h"

struct Pixels;
struct TextureData;

// Small pictures share large textures, so that a screen full of icons is drawn in one call.
namespace TextureSheets {

struct Place {
    std::shared_ptr<TextureData> sheet;
    Rect part;  // of the sheet, from its top left corner, y down
    SheetGrid::Spot spot;
    Vec2 room;  // pixels that it takes there
};

bool Takes(const Pixels& pixels);
// With a rim, and then its smaller copies. That takes a while: best where the picture is decoded.
std::vector<Pixels> Pack(const Pixels& pixels);
// The place may change with `Tidy`.
std::shared_ptr<const Place> Add(Vec2 size, std::vector<Pixels> packed);
// For one that keeps a texture to itself after all, rim and all.
std::shared_ptr<const Place> Apart(Vec2 size, const Pixels& withRim);
void Free(const std::shared_ptr<const Place>& place);  // on any thread
std::shared_ptr<TextureData> First();                  // made, if there is none yet
void Forget();                                         // all sheets, with the graphics context they were in
// On the thread that draws: when all pictures fit on fewer sheets, those of the emptiest one move.
void Tidy();
// Has any picture been added since this was last asked?
bool TakeNews();

}  // namespace TextureSheets
