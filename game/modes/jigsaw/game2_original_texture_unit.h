#pragma once
#include "engine/draw/image.h"
#include "engine/motion/tween.h"
#include "game/modes/jigsaw/game2_data_manager.h"
#include "game/modes/jigsaw/pieces/piece_shape.h"

// One cell of the empty board. It lights up where the piece in hand would land, or where a wrong one belongs.
class Game2OriginalTextureUnit : public RawImage {
public:
    static Rect WindowOf(Cell cell);  // its part of the picture

    void SetProperty(const Texture& picture, float unitSize, Cell cell);
    void SetTargetTexture(const Texture& picture) { SetTexture(picture); }

    CellTint Tint() const { return selfColorIndex; }
    void SetColorState(CellTint tint);  // the tint of the right place stays, whatever is asked
    void ResetColorState();
    void ClearRightColor();  // that tint fades

private:
    void Show(CellTint tint);

    Ref<Image> glow;
    Colour landingGlow, rightPlaceGlow;

    CellTint selfColorIndex = CellTint::Rest;
    Tween fading;

    FIELDS_WITH(RawImage, glow, landingGlow, rightPlaceGlow)
};
