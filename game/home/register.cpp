#include "game/home/register.h"

#include "game/home/common_dialog.h"
#include "game/home/floating_tip.h"
#include "game/home/gallery_list.h"
#include "game/home/game_tab_anim_controller.h"
#include "game/home/home_guides.h"
#include "game/home/home_screen.h"
#include "game/home/home_tabs.h"
#include "game/home/home_title_area.h"
#include "game/home/list_item_cell.h"
#include "game/home/list_item_line.h"
#include "game/home/list_locator.h"
#include "game/home/new_pictures.h"
#include "game/home/setting_switch.h"
#include "game/home/setting_ui.h"
#include "game/home/ui_player_info.h"
#include "game/home/warning_panel.h"

void RegisterHome() {
    Components::Add<HomeScreen, HomeTabs, GameTabAnimController, HomeTitleArea, FloatingTip, HomeGuides>();
    Components::Add<GalleryList, ListLocator, ListItemLine, ListItemCell, NewPictureClock>();
    Components::Add<SettingUI, SettingSwitch, UIPlayerInfo>();
    Components::Add<CommonDialog, CommonTipsController, WarningPanel>();
}
