/*
 * Passes the component classes of the characters' wardrobes, rewards, roles, figures, missions and
 * travel to Components::Add, one call for each group. The classes are template arguments, so a new
 * one needs its header included above as well as its name in a list below.
 */
#include "game/characters/register.h"

#include "game/characters/figures/character_anim_controller.h"
#include "game/characters/figures/character_mgr.h"
#include "game/characters/figures/fill_heart.h"
#include "game/characters/figures/heart_progress_bubble.h"
#include "game/characters/figures/mini_heart.h"
#include "game/characters/figures/ui_character_base.h"
#include "game/characters/missions/dialogue.h"
#include "game/characters/missions/lottery.h"
#include "game/characters/missions/mission_bubble.h"
#include "game/characters/outfits/armoire_manager.h"
#include "game/characters/outfits/skin_data_mgr.h"
#include "game/characters/rewards/received_reward_item.h"
#include "game/characters/rewards/reward_manager.h"
#include "game/characters/rewards/reward_receive_ui.h"
#include "game/characters/roles/game_receive_ui.h"
#include "game/characters/roles/role_button_ui.h"
#include "game/characters/roles/role_game_item.h"
#include "game/characters/roles/role_level_detail.h"
#include "game/characters/roles/role_manager.h"
#include "game/characters/roles/role_ui.h"
#include "game/characters/travel/backpack_anim_controller.h"
#include "game/characters/travel/packing/food_item.h"
#include "game/characters/travel/packing/postcard_item.h"
#include "game/characters/travel/packing/snack_buy_dialog.h"
#include "game/characters/travel/packing/travel_seats.h"
#include "game/characters/travel/packing/travel_ui.h"
#include "game/characters/travel/panels/travel_guide_cell.h"
#include "game/characters/travel/panels/travel_guide_view.h"
#include "game/characters/travel/panels/travel_not_ready_panel.h"
#include "game/characters/travel/panels/travel_reward_item.h"
#include "game/characters/travel/panels/traveling_panel.h"
#include "game/characters/travel/travel_anim.h"
#include "game/characters/travel/travel_manager.h"
#include "game/characters/travel/ui_traveling_backpack.h"

void RegisterCharacters() {
    // The first two set their `Instance` in OnCreate, and the table loaders of MyDataSourceMgr do
    // nothing while that is empty. Both must therefore exist before the outfit tables are loaded.
    Components::Add<SkinDataMgr, ArmoireManager, CharacterAnimController>();
    // ReceivedRewardItem uses its picture, text and loading node without creating them, so they
    // must be set before it is shown.
    Components::Add<RewardManager, RewardReceiveUI, ReceivedRewardItem>();
    // RoleGameItemClick and ReceivedGameItem have no include named after them; they come in
    // through other headers of the list. The same goes for HeartWaterMove below.
    Components::Add<RoleManager, RoleUI, RoleButtonUI, RoleGameItem, RoleGameItemClick, RoleLevelDetail,
                    GameReceiveUI, ReceivedGameItem>();
    Components::Add<CharacterMgr, UICharacterBase, HeartProgressBubble, HeartWaterMove, miniHeart,
                    FillHeart>();
    Components::Add<Dialogue, MissionBubble, Lottery>();
    // Class names are spelled as declared, which can differ from the file name:
    // TravelingbackpackAnimController goes with backpack_anim_controller.h.
    Components::Add<TravelManager, UITravelingBackpack, TravelingbackpackAnimController, TravelAnim>();
    Components::Add<TravelUI, TravelSeats, FoodItem, PostcardItem, SnackBuyDialog>();
    Components::Add<TravelNotReadyPanel, TravelingPanel, TravelRewardItem, TravelGuideView,
                    TravelGuideCell>();
}
