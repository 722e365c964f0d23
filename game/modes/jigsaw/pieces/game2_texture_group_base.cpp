/*
 * Builds a piece's shadow from one sprite node per cell, each switched on as it is added, and
 * later turns them all together into shadows or pale marks by changing sprite, colour and size.
 */
#include "game/modes/jigsaw/pieces/game2_texture_group_base.h"

#include "engine/draw/image.h"
#include "engine/scene/scenes.h"
#include "game/modes/jigsaw/game2_data_manager.h"

void Game2TextureUnitBase::SetShadowState(bool on) {
    constexpr float shadowSize = 1.46f;  // cells
    constexpr Colour pale{0.9176f, 0.8705f, 0.9019f};
    const Ref<Image> image = node->Get<Image>();
    image->SetSprite(on ? Sprite::BuiltIn("UITexture/TextureUnitShadow") : Sprite());
    image->SetColour(on ? Colour{} : pale);
    // A shadow is 1.46 cells wide, so those of neighbouring cells overlap and run together; a mark
    // is exactly one cell.
    node->SetSize(Vec2{1, 1} * (Game2DataManager::maskTextureUnitSize * (on ? shadowSize : 1)));
}

void Game2TextureGroupBase::AddItem(Vec2 place) {
    const auto cell = Template("Prefab/TextureUnitBase").Make(node)->Get<Game2TextureUnitBase>();
    cell->node->SetLocalPosition(place);
    cell->SetShadowState(true);
    selfTextureUnitBaseList.push_back(cell);
}

void Game2TextureGroupBase::SetAllUnitShadowState(bool on) {
    for (const auto& cell : selfTextureUnitBaseList) cell->SetShadowState(on);
}
