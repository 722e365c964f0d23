#include "game/homescene/register.h"

#include "game/homescene/map/cloud_go.h"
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

void RegisterHomeScene() {
    Components::Add<MapFrame, Game5FingerController, SceneryImage, CloudGo>();
    Components::Add<RoomsMannager, RoomClickManager, SetRoomItem, ProgressBubble, WaterMove, DecorateItem,
                    DecorateHitBox, DecorateLevelUp, DecoratelevelUpItemCell, DecorateAdHandler>();
    Components::Add<DecorateListView, RoomShowInfo, DecorateTitleCell, DecorateShowList, DecorateListCell>();
    Components::Add<AppearanceController, ThemeScenery, ThemeHand, UIAppearancePanel, UIListViews,
                    UIAppearanceListCell, UICommonUnLockTip>();
    Components::Add<GetDecorateWindow, UnlockTips, StarUnLockTip, CoinUnLockTip>();
}
