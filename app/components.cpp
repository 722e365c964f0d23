/*
 * Calls the Register function of each folder that brings components, so that scene files can name
 * them. RunApp calls this once, before the first scene is loaded. A new folder needs its include
 * and its call here, or scenes can't use what it registers.
 */
#include "app/components.h"

#include "engine/audio/register.h"
#include "engine/draw/register.h"
#include "engine/motion/register.h"
#include "engine/ui/register.h"
#include "game/characters/register.h"
#include "game/core/register.h"
#include "game/events/register.h"
#include "game/home/register.h"
#include "game/homescene/register.h"
#include "game/level/register.h"
#include "game/modes/endless/register.h"
#include "game/modes/find_items/register.h"
#include "game/modes/jigsaw/register.h"
#include "game/modes/spot_difference/register.h"
#include "game/platform/register.h"
#include "game/startup/register.h"
#include "game/story/clues/register.h"
#include "game/story/register.h"

// One line a folder, from the ground up.
void RegisterComponents() {
    RegisterDraw();
    RegisterUi();
    RegisterMotion();
    RegisterAudio();
    // The engine's folders end above this line; the game's begin here.
    RegisterCore();
    RegisterPlatform();
    RegisterStartup();
    RegisterLevel();
    RegisterFindItems();
    RegisterJigsaw();
    RegisterSpotDifference();
    RegisterEndless();
    RegisterStory();
    RegisterClues();
    RegisterCharacters();
    RegisterHomeScene();
    RegisterEvents();
    RegisterHome();
}
