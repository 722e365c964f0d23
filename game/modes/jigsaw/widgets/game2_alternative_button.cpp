/*
 * Shows one of two child nodes by number and hides the other.
 */
#include "game/modes/jigsaw/widgets/game2_alternative_button.h"

#include "engine/scene/node.h"

// A face left unset is looked up by child order at each call.
void Game2AlternativeButton::SetState(int state) {
    (firstChildGo ? firstChildGo : node->Child(0))->SetActive(state == 0);
    (secondChildGo ? secondChildGo : node->Child(1))->SetActive(state == 1);
}
