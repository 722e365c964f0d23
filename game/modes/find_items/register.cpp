#include "game/modes/find_items/register.h"

#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/find_tools.h"
#include "game/modes/find_items/find_variant.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/find_items/game1_tutorial.h"
#include "game/modes/find_items/item_bar.h"
#include "game/modes/find_items/prop_area.h"
#include "game/modes/find_items/scan_item.h"

void RegisterFindItems() {
    Components::Add<Game1Controller, Game1FingerController, Game1Tutorial>();
    Components::Add<FindPicture, FindTools, FindVariant, ItemBar, PropArea, ScanItem>();
}
