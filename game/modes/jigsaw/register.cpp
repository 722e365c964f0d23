/*
 * Names the component classes of the jigsaw mode to the engine in a single call. They are passed
 * as template arguments, which is why the header of each one is included here. The four groups
 * follow the folders those headers come from.
 */
#include "game/modes/jigsaw/register.h"

#include "game/modes/jigsaw/board_shade.h"
#include "game/modes/jigsaw/game2_controller.h"
#include "game/modes/jigsaw/game2_original_texture_unit.h"
#include "game/modes/jigsaw/game2_ui_controller.h"
#include "game/modes/jigsaw/jigsaw_board.h"
#include "game/modes/jigsaw/jigsaw_tray.h"
#include "game/modes/jigsaw/pieces/game2_operable_texture_group.h"
#include "game/modes/jigsaw/pieces/game2_texture_group.h"
#include "game/modes/jigsaw/pieces/game2_texture_group_base.h"
#include "game/modes/jigsaw/pieces/game2_texture_unit.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_complete_panel.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_hand.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_right_position_indicator.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_step_panel.h"
#include "game/modes/jigsaw/tutorial/game2_tutorial_word_bubble.h"
#include "game/modes/jigsaw/widgets/game2_alternative_button.h"
#include "game/modes/jigsaw/widgets/game2_reward_video_button.h"
#include "game/modes/jigsaw/widgets/game2_unlock_template_panel.h"
#include "game/modes/jigsaw/widgets/game2_view_indicator_button.h"

// Takes no level or scene, since it deals in types and not in objects. The first group is the
// level itself with its board and tray.
void RegisterJigsaw() {
    Components::Add<Game2Controller, Game2UIController, JigsawBoard, BoardShade, JigsawTray,
                    Game2OriginalTextureUnit>();
    // The parts of a piece. Game2TextureUnitBase has no header of its own; it comes with that of
    // Game2TextureGroupBase.
    Components::Add<Game2TextureGroup, Game2TextureUnit, Game2OperableTextureGroup, Game2TextureGroupBase,
                    Game2TextureUnitBase>();
    // What the tutorial puts on the screen.
    Components::Add<Game2TutorialStepPanel, Game2TutorialRightPositionIndicator, Game2TutorialHand,
                    Game2TutorialWordBubble, Game2TutorialCompletePanel>();
    // Buttons and the panel from the widgets folder.
    Components::Add<Game2UnlockTemplatePanel, Game2RewardVideoButton, Game2ViewIndicatorButton,
                    Game2AlternativeButton>();
}
