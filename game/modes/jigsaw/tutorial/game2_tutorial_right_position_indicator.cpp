/*
 * Lays the indicator over the target of the tutorial's first piece and fills it with that piece's
 * cells of the picture, taking place and texture from the board's own units.
 */
#include "game/modes/jigsaw/tutorial/game2_tutorial_right_position_indicator.h"

#include "game/modes/jigsaw/game2_controller.h"
#include "game/modes/jigsaw/game2_original_texture_unit.h"
#include "game/modes/jigsaw/jigsaw_board.h"

void Game2TutorialRightPositionIndicator::Init() {
    constexpr Vec2 spanned{2, 3};  // cells
    const Game2Controller& level = *Game2Controller::Instance;
    const float side = level.board->originalTextureUnitSize;
    node->SetWorldPosition(level.GetFirstTutorialTextureGroupTargetPosition());
    node->SetSize(spanned * side);
    // One index pairs the cell, the board's unit and the image, so all three lists must have the
    // same order. With fewer images than cells, `at` throws.
    for (size_t i = 0; const Cell cell : Game2Controller::tutorialFirstGroupIndexList) {
        const Game2OriginalTextureUnit& original = level.GetOriginalTextureUnitForTutorial(i);
        RawImage& image = *allRawImageList.at(i++);
        image.node->SetWorldPosition(original.node->WorldPosition());
        image.node->SetSize({side, side});
        image.SetTexture(original.GetTexture());
        image.SetWindow(Game2OriginalTextureUnit::WindowOf(cell));
    }
}
