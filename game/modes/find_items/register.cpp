/*
 * Makes the component types of the find-items mode known to the engine's Components registry, in
 * one call. The groups follow their role: controllers, the parts of the picture and its bars, then
 * the rule sets with their helpers. MissionRules, DrawnTargetRules and CircleRules are not listed,
 * as they serve here as bases for the rules that are.
 */
#include "game/modes/find_items/register.h"

#include "game/modes/find_items/find_picture.h"
#include "game/modes/find_items/find_tools.h"
#include "game/modes/find_items/game1_controller.h"
#include "game/modes/find_items/game1_finger_controller.h"
#include "game/modes/find_items/game1_tutorial.h"
#include "game/modes/find_items/item_bar.h"
#include "game/modes/find_items/prop_area.h"
#include "game/modes/find_items/scan_item.h"
#include "game/modes/find_items/variants/change_pos_rules.h"
#include "game/modes/find_items/variants/count_down_rules.h"
#include "game/modes/find_items/variants/dark_rules.h"
#include "game/modes/find_items/variants/find_hair_rules.h"
#include "game/modes/find_items/variants/find_one_rules.h"
#include "game/modes/find_items/variants/find_variant.h"
#include "game/modes/find_items/variants/question_rules.h"
#include "game/modes/find_items/variants/question_tip.h"
#include "game/modes/find_items/variants/rotate_rules.h"
#include "game/modes/find_items/variants/search_light.h"
#include "game/modes/find_items/variants/search_light_anim_controller.h"
#include "game/modes/find_items/variants/special_finish.h"

void RegisterFindItems() {
    Components::Add<Game1Controller, Game1FingerController, Game1Tutorial>();
    // FindVariant is listed although other rules derive from it, since it is also played as it
    // stands, with the ordinary rules.
    Components::Add<FindPicture, FindTools, FindVariant, ItemBar, PropArea, ScanItem>();
    Components::Add<CountDownRules, RotateRules, DarkRules, ChangePosRules, FindHairRules, SpecialFinish>();
    Components::Add<SearchLight, SearchLightAnimController>();
    Components::Add<QuestionRules, QuestionTip, FindOneRules>();
}
