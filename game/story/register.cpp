/*
 * Hands the story's component types to the Components registry: the loader, the parts of a level's
 * player, its scroll view with the tips, and the elements. The types are passed as template
 * arguments alone, so a component is listed here by its class and no object of it is needed.
 */
#include "game/story/register.h"

#include "game/story/catalogue/story_loader.h"
#include "game/story/elements/interact_item.h"
#include "game/story/elements/puzzle_element.h"
#include "game/story/elements/puzzle_lock_item.h"
#include "game/story/player/bottom_scroll_view.h"
#include "game/story/player/bottom_tip_controller.h"
#include "game/story/player/game4_finger_controller.h"
#include "game/story/player/idle_tips.h"
#include "game/story/player/puzzle_level_controller.h"
#include "game/story/player/story_picture.h"
#include "game/story/player/story_tutorial.h"

void RegisterStory() {
    Components::Add<StoryLoader>();
    Components::Add<Game4Controller, StoryPicture, Game4FingerController, IdleTips, StoryTutorial>();
    Components::Add<BottomScrollView, BottomTipController>();
    Components::Add<InteractItem, PuzzleElement, PuzzleDetailItem, PuzzleLockItem>();
}
