#include "app/components.h"

#include "engine/audio/register.h"
#include "engine/draw/register.h"
#include "engine/motion/register.h"
#include "engine/ui/register.h"
#include "game/core/register.h"
#include "game/home/register.h"
#include "game/level/register.h"
#include "game/modes/find_items/register.h"
#include "game/platform/register.h"
#include "game/startup/register.h"

// One line a folder, from the ground up.
void RegisterComponents() {
    RegisterDraw();
    RegisterUi();
    RegisterMotion();
    RegisterAudio();
    RegisterCore();
    RegisterPlatform();
    RegisterStartup();
    RegisterLevel();
    RegisterFindItems();
    RegisterHome();
}
