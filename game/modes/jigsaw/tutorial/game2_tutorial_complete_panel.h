#pragma once
#include "engine/scene/component.h"

class ClipPlayer;

// Praise for the first piece that the player has placed alone.
class Game2TutorialCompletePanel : public Component {
public:
    void ClosePanel();

private:
    Ref<ClipPlayer> selfAnim;
    FIELDS(selfAnim)
    CALLS(ClosePanel)
};
