#pragma once
#include <vector>

#include "engine/scene/component.h"

// One cell of a piece's shadow. While the piece is away it is a pale mark instead.
class Game2TextureUnitBase : public Component {
public:
    void SetShadowState(bool on);
};

// The shadow of a piece, cell by cell.
class Game2TextureGroupBase : public Component {
public:
    void AddItem(Vec2 place);
    void SetAllUnitShadowState(bool on);

private:
    std::vector<Ref<Game2TextureUnitBase>> selfTextureUnitBaseList;
};
