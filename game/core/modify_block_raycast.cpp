#include "game/core/modify_block_raycast.h"

#include "engine/scene/node.h"

// Without the place the sheet would lock the whole screen for good.
bool ModifyBlockRaycast::Hits(Vec2 local) const {
    return highLightArea && Image::Hits(local) &&
           !highLightArea->ContainsCanvasPoint(node->ToCanvas() * local);
}
