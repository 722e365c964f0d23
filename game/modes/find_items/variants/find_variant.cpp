/*
 * Carries out the ordinary rules by handing each step to the level's controller, its bar or its
 * picture.
 */
#include "game/modes/find_items/variants/find_variant.h"

#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/item_bar.h"

// The instance is not checked, so rules may call this only while a controller exists.
Game1Controller& FindVariant::Level() { return *Game1Controller::instance; }

void FindVariant::MakeRoomBelow(float height) { Level().scrollView->MakeRoomBelow(height); }

Routine FindVariant::PlayFind(Ref<Node> element) { return Level().PlayCompleteAnim(element); }

void FindVariant::ShowFound(Ref<Node> element, bool atOnce) { Level().pivot->MarkFound(element, atOnce); }
