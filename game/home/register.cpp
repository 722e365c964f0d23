/*
 * Registers the component types of the home screen, from its tabs, lists and chapters to the
 * lottery, the notices and the settings. There is no other logic here: RegisterHome passes the
 * types to Components::Add as template arguments, and the includes are there to make them known.
 */
#include "game/home/register.h"

#include "game/home/chapters/chapter_list.h"
#include "game/home/chapters/chapter_list_controller.h"
#include "game/home/chapters/chapter_pages.h"
#include "game/home/chapters/chapter_title_buttons.h"
#include "game/home/chapters/content_list.h"
#include "game/home/chapters/content_list_controller.h"
#include "game/home/chapters/content_list_item_cell.h"
#include "game/home/chapters/content_stage_title.h"
#include "game/home/chapters/content_title.h"
#include "game/home/chapters/list_chapter_cell.h"
#include "game/home/chapters/lock_popup.h"
#include "game/home/chapters/question_chapters.h"
#include "game/home/chapters/story_cell_layout.h"
#include "game/home/chapters/story_tab_hint.h"
#include "game/home/chapters/story_unlock_ad_button.h"
#include "game/home/guides/garden_guides.h"
#include "game/home/guides/home_guides.h"
#include "game/home/guides/role_guides.h"
#include "game/home/guides/role_panels.h"
#include "game/home/lists/gallery_list.h"
#include "game/home/lists/list_banner_bar.h"
#include "game/home/lists/list_item_cell.h"
#include "game/home/lists/list_item_line.h"
#include "game/home/lists/list_locator.h"
#include "game/home/lists/list_reward_item.h"
#include "game/home/lists/new_pictures.h"
#include "game/home/lists/reward_to_unlock_template.h"
#include "game/home/lists/template_star_displayer.h"
#include "game/home/lottery/slot_ad_button.h"
#include "game/home/lottery/slot_ui.h"
#include "game/home/notices/notice_ui.h"
#include "game/home/screen/decorate_page.h"
#include "game/home/screen/floating_tip.h"
#include "game/home/screen/game_tab_anim_controller.h"
#include "game/home/screen/home_buttons.h"
#include "game/home/screen/home_events.h"
#include "game/home/screen/home_screen.h"
#include "game/home/screen/home_tabs.h"
#include "game/home/screen/home_title_area.h"
#include "game/home/screen/new_day.h"
#include "game/home/screen/panel_spawner.h"
#include "game/home/screen/right_button_group.h"
#include "game/home/screen/special_title_button.h"
#include "game/home/screen/tab_bar.h"
#include "game/home/settings/common_dialog.h"
#include "game/home/settings/setting_ui.h"
#include "game/home/settings/ui_player_info.h"
#include "game/home/settings/warning_panel.h"

// A new component of the home screen needs its header above and its name in one of these calls.
// Not every type has a header of its own name: none is called after GlobalPrefebSpawner, for
// example, so look for the type and not for the file.
void RegisterHome() {
    Components::Add<HomeScreen, HomeTitleArea, HomeButtons, RightButtonGroup, FloatingTip,
                    GlobalPrefebSpawner>();
    // Types that refer to each other needn't share a call: DecoratePage is listed here, while its
    // fields point to HomeButtons and RightButtonGroup from the call before and to GardenGuides
    // from a later one.
    Components::Add<HomeTabs, TabBar, GameTabAnimController, StoryTabHint, SpecialTitleButton, DecoratePage,
                    ChapterPages>();
    Components::Add<ChapterListController, ChapterTitleButtons, ChapterList, ListChapterCell,
                    QuestionChapters, PopupPanel>();
    Components::Add<ContentListController, ContentList, ContentListItemCell, StoryUnlockADButton,
                    SetContentTitle, ContentStageTitle, StageTitle>();
    Components::Add<HomeGuides, GardenGuides, RoleGuides, UIRoleGuide, UIUnlockRolePanel>();
    // NewPictureClock belongs here as well: it counts in a routine of its own and saves the count
    // in OnPause and OnQuit.
    Components::Add<GalleryList, ListLocator, ListItemLine, ListItemCell, StoryCellLayout,
                    TemplateStarDisplayer, NewPictureClock>();
    Components::Add<SettingUI, SettingLYUI, UIPlayerInfo>();
    // SlotManager and NoticeManager are components too but aren't in the list. Their Get makes a
    // node and adds them to it by type when they are first needed.
    Components::Add<HomeEvents, NewDay, SlotUI, SlotADButton, NoticeUI>();
    Components::Add<CommonDialog, CommonTipsController, WarningPanel>();
    Components::Add<ListBannerBar, ListRewardItem, ListRewardItem_Special, RewardToUnlockTemplate>();
}
