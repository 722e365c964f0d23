/*
 * Ends the tutorial at once but keeps the panel 0.1 seconds longer, while its closing clip plays.
 */
#include "game/modes/jigsaw/tutorial/game2_tutorial_complete_panel.h"

#include "engine/motion/clip_player.h"
#include "engine/scene/node.h"
#include "game/modes/jigsaw/game2_ui_controller.h"

void Game2TutorialCompletePanel::ClosePanel() {
    constexpr float leaving = 0.1f;
    Game2UIController::Instance->EndTutorial();
    selfAnim->Trigger("Close");
    node->DestroyAfter(leaving);
}
