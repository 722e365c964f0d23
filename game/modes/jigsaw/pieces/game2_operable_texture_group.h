#pragma once
#include "engine/scene/component.h"

class ClipPlayer;
class Game2TextureGroup;
class Game2TextureGroupBase;

// A piece's slot in the tray. It is kept for the piece until that lies at its own place.
class Game2OperableTextureGroup : public Component {
public:
    Ref<Game2TextureGroupBase> selfTextureGroupBase;  // its shadow
    Ref<Game2TextureGroup> selfMaskTextureGroup;

    void SetShakeAnimStateForPropUsing(bool on);  // not while its piece lies on the board

private:
    Ref<ClipPlayer> selfAnim;
    FIELDS(selfTextureGroupBase, selfAnim)
};
