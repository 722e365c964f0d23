#include "game/home/register.h"

#include "game/home/chapter_pages.h"
#include "game/home/common_dialog.h"
#include "game/home/decorate_page.h"
#include "game/home/floating_tip.h"
#include "game/home/gallery_list.h"
#include "game/home/game_tab_anim_controller.h"
#include "game/home/garden_guides.h"
#include "game/home/global_prefeb_spawner.h"
#include "game/home/home_buttons.h"
#include "game/home/home_guides.h"
#include "game/home/home_screen.h"
#include "game/home/home_tabs.h"
#include "game/home/home_title_area.h"
#include "game/home/list_item_cell.h"
#include "game/home/list_item_line.h"
#include "game/home/list_locator.h"
#include "game/home/new_pictures.h"
#include "game/home/right_button_group.h"
#include "game/home/role_guides.h"
#include "game/home/role_panels.h"
#include "game/home/setting_ui.h"
#include "game/home/special_title_button.h"
#include "game/home/story_cell_layout.h"
#include "game/home/story_tab_hint.h"
#include "game/home/tab_bar.h"
#include "game/home/template_star_displayer.h"
#include "game/home/ui_player_info.h"
#include "game/home/warning_panel.h"

void RegisterHome() {
    Components::Add<HomeScreen, HomeTitleArea, HomeButtons, RightButtonGroup, FloatingTip, UnlockPopUp,
                    GlobalPrefebSpawner>();
    Components::Add<HomeTabs, TabBar, GameTabAnimController, StoryTabHint, SpecialTitleButton, DecoratePage,
                    ChapterPages, ChapterLists>();
    Components::Add<HomeGuides, GardenGuides, RoleGuides, UIRoleGuide, UIUnlockRolePanel>();
    Components::Add<GalleryList, ListLocator, ListItemLine, ListItemCell, StoryCellLayout,
                    TemplateStarDisplayer, NewPictureClock>();
    Components::Add<SettingUI, SettingLYUI, UIPlayerInfo>();
    Components::Add<CommonDialog, CommonTipsController, WarningPanel>();
}
