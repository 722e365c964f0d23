/*
 * Hands the component types of the home scene to Components, in lists that roughly follow the
 * folders: map, rooms, furniture list, themes, garden, wardrobe and unlocking. The types are
 * template arguments, so their headers have to be included above. Several types share a header
 * with another, and some spellings differ from the header's name, so search by the class name as
 * written here.
 */
#include "game/homescene/register.h"

#include "game/homescene/garden/bee_elements.h"
#include "game/homescene/garden/coin.h"
#include "game/homescene/garden/coin_anim_controller.h"
#include "game/homescene/garden/coin_guide.h"
#include "game/homescene/garden/coin_label_anim_controller.h"
#include "game/homescene/garden/coin_produce_mgr.h"
#include "game/homescene/garden/flower_anim_controller.h"
#include "game/homescene/garden/flower_beds.h"
#include "game/homescene/garden/flower_elements.h"
#include "game/homescene/garden/fly_path_controller.h"
#include "game/homescene/garden/garden_click_manager.h"
#include "game/homescene/garden/garden_dialog.h"
#include "game/homescene/garden/garden_mr.h"
#include "game/homescene/garden/garden_tip_dialog.h"
#include "game/homescene/garden/garden_unlock_window.h"
#include "game/homescene/garden/garden_upgrade_failed_tip.h"
#include "game/homescene/garden/kettle_anim_controller.h"
#include "game/homescene/garden/kettle_elements.h"
#include "game/homescene/garden/sign_board.h"
#include "game/homescene/map/cloud_go.h"
#include "game/homescene/map/covered_prices.h"
#include "game/homescene/map/game5_finger_controller.h"
#include "game/homescene/map/map_frame.h"
#include "game/homescene/map/scenery_image.h"
#include "game/homescene/rooms/decorate_ad_handler.h"
#include "game/homescene/rooms/decorate_hit_box.h"
#include "game/homescene/rooms/decorate_item.h"
#include "game/homescene/rooms/decorate_level_up.h"
#include "game/homescene/rooms/list/decorate_list_view.h"
#include "game/homescene/rooms/list/decorate_show_list.h"
#include "game/homescene/rooms/list/decorate_title_cell.h"
#include "game/homescene/rooms/list/room_show_info.h"
#include "game/homescene/rooms/progress_bubble.h"
#include "game/homescene/rooms/room_click_manager.h"
#include "game/homescene/rooms/rooms_manager.h"
#include "game/homescene/rooms/set_room_item.h"
#include "game/homescene/rooms/style_cell.h"
#include "game/homescene/themes/appearance_controller.h"
#include "game/homescene/themes/appearance_panel.h"
#include "game/homescene/themes/theme_cell.h"
#include "game/homescene/themes/theme_hand.h"
#include "game/homescene/themes/theme_list.h"
#include "game/homescene/themes/theme_unlock_tip.h"
#include "game/homescene/unlock/coin_unlock_tip.h"
#include "game/homescene/unlock/get_decorate_window.h"
#include "game/homescene/unlock/star_unlock_tip.h"
#include "game/homescene/unlock/unlock_tips.h"
#include "game/homescene/wardrobe/armoire_ad_handler.h"
#include "game/homescene/wardrobe/armoire_list_item_cell.h"
#include "game/homescene/wardrobe/armoire_ui.h"
#include "game/homescene/wardrobe/armoire_unlock_tip.h"
#include "game/homescene/wardrobe/wardrobe.h"

// A new component type for this scene needs its header among the includes and its name in one of
// these lists.
void RegisterHomeScene() {
    // SceneryImage extends Image; the other four extend Component directly.
    Components::Add<MapFrame, Game5FingerController, SceneryImage, CloudGo, CoveredPrices>();
    // These work together in one node tree: a DecorateHitBox looks among its parents for the
    // RoomClickManager and acts on the DecorateItem of its direct parent. RoomsMannager, with its
    // double n, is a different class from the RoomManager that DecorateItem asks for styles.
    Components::Add<RoomsMannager, RoomClickManager, SetRoomItem, ProgressBubble, WaterMove, DecorateItem,
                    DecorateHitBox, DecorateLevelUp, DecoratelevelUpItemCell, DecorateAdHandler>();
    // DecorateListCell has no header of its own name; it comes in with another include.
    Components::Add<DecorateListView, RoomShowInfo, DecorateTitleCell, DecorateShowList, DecorateListCell>();
    Components::Add<AppearanceController, ThemeScenery, ThemeHand, UIAppearancePanel, UIListViews,
                    UIAppearanceListCell, UICommonUnLockTip>();
    // HuaPaiElements and HuapaiSignAnimController both come from sign_board.h, and their names
    // differ in the capital P.
    Components::Add<GardenMr, GardenClickManager, GardenHitBox, HuaPaiElements, HuapaiSignAnimController,
                    FlowerBeds, FlowerElements, FlowerAnimController>();
    Components::Add<CoinProduceMgr, Coin, CoinAnimController, CoinLabelAnimController, CoinGuide>();
    Components::Add<BeeElements, FlyPathController, KettleElements, KettleAnimController>();
    // The class is GardenUnLockWindows, plural and with a capital L, while its header is
    // garden_unlock_window.h.
    Components::Add<UIGardenDialog, UIGardenTipDialog, GardenUpgradeFailedTip, GardenUnLockWindows>();
    Components::Add<Wardrobe, ArmoireUI, ArmoireListItemCell, ArmoireUnLockTip, ArmoireAdHandler>();
    // DecorateAdHandler reaches GetDecorateWindow through its static instance when a reward video
    // completes or closes.
    Components::Add<GetDecorateWindow, UnlockTips, StarUnLockTip, CoinUnLockTip>();
}
