#pragma once
#include "engine/draw/sprite.h"

class Painter;

// Draws a sprite around its middle, which `place` moves, turns and scales in the coordinates of the node.
void PaintPlaced(Painter& painter, const Sprite& sprite, const Matrix& place, const Colour& colour);

// Decodes its picture in good time, before it is drawn.
void Prepare(const Sprite& sprite);
