/*
 * Shows one cell's part of the picture and keeps its tint. SetColorState ignores a request while
 * the right place's tint is on; ResetColorState and ClearRightColor get past that, the first at
 * once, the second by a fade.
 */
#include "game/modes/jigsaw/game2_original_texture_unit.h"

#include "engine/scene/node.h"

using Game2DataManager::ColourOf;

Rect Game2OriginalTextureUnit::WindowOf(Cell cell) {
    constexpr float width = 1.f / Game2DataManager::textureTotalColumeNum,
                    height = 1.f / Game2DataManager::textureTotalRowNum;
    return {static_cast<float>(cell.column) * width, static_cast<float>(cell.row) * height, width, height};
}

void Game2OriginalTextureUnit::SetProperty(const Texture& picture, float unitSize, Cell cell) {
    node->SetSize({unitSize, unitSize});
    SetTexture(picture);
    SetWindow(WindowOf(cell));
}

void Game2OriginalTextureUnit::SetColorState(CellTint tint) {
    if (tint != selfColorIndex && selfColorIndex != CellTint::RightPlace) Show(tint);
}

void Game2OriginalTextureUnit::ResetColorState() { Show(CellTint::Rest); }

void Game2OriginalTextureUnit::ClearRightColor() {
    constexpr float seconds = 0.2f;
    if (selfColorIndex != CellTint::RightPlace) return;
    // The state turns to Rest before the fade ends, so a new tint can be asked for meanwhile; Show
    // then kills the fade, which would otherwise go on changing the colours.
    selfColorIndex = CellTint::Rest;
    fading =
        Sequence().Append(ColourTo(this, ColourOf(CellTint::Rest), seconds)).Join(FadeTo(glow, 0, seconds));
}

void Game2OriginalTextureUnit::Show(CellTint tint) {
    fading.Kill();
    selfColorIndex = tint;
    SetColour(ColourOf(tint));
    glow->SetColour(tint == CellTint::RightPlace ? rightPlaceGlow : landingGlow);
    glow->node->SetActive(tint != CellTint::Rest);
}
