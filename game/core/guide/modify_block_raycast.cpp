#include "game/core/guide/modify_block_raycast.h"

#include "engine/scene/node.h"

// Without the place the sheet would lock the whole screen for good.
bool ModifyBlockRaycast::IsRaycastLocationValid(Vec2 sp) const {
    return highLightArea && !highLightArea->ContainsCanvasPoint(sp);
}

bool ModifyBlockRaycast::Hits(Vec2 local) const {
    return Image::Hits(local) && IsRaycastLocationValid(node->ToCanvas() * local);
}
