/*
 * Passes the shake on to the slot's animation; switching it off works even when the piece is
 * already placed.
 */
#include "game/modes/jigsaw/pieces/game2_operable_texture_group.h"

#include "engine/motion/clip_player.h"
#include "game/modes/jigsaw/pieces/game2_texture_group.h"
#include "game/modes/jigsaw/pieces/game2_texture_group_base.h"

void Game2OperableTextureGroup::SetShakeAnimStateForPropUsing(bool on) {
    if (!on || !selfMaskTextureGroup->GetPlacedState()) selfAnim->SetFlag("Shake", on);
}
