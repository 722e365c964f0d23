/*
 * Registers the component types of the seasonal events and the prompts with Components, one Add
 * call for each group. The includes are needed because Add takes the types themselves, as template
 * arguments. A new component needs its header above and its name in one of the lists.
 */
#include "game/events/register.h"

#include "game/events/christmas/chrismas_level_cell.h"
#include "game/events/christmas/chrismas_level_view.h"
#include "game/events/christmas/chrismas_present.h"
#include "game/events/christmas/chrismas_show_case_win.h"
#include "game/events/christmas/chrismas_tree.h"
#include "game/events/christmas/chrismas_view.h"
#include "game/events/christmas/reward_view.h"
#include "game/events/christmas/tree_panel.h"
#include "game/events/festival/home_popups.h"
#include "game/events/national_day/double_check.h"
#include "game/events/national_day/dynamic_guo_qing.h"
#include "game/events/national_day/guo_qing_control.h"
#include "game/events/national_day/loading_anim.h"
#include "game/events/national_day/sign_up_ad_handler.h"
#include "game/events/new_year/door_open.h"
#include "game/events/new_year/new_gift.h"
#include "game/events/new_year/new_year_knot.h"
#include "game/events/new_year/new_year_panel.h"
#include "game/events/new_year/new_year_ui_control.h"
#include "game/events/new_year/new_year_view.h"
#include "game/events/new_year/present_box.h"
#include "game/events/prompts/advice_panel.h"
#include "game/events/prompts/cd_key_panel.h"
#include "game/events/prompts/comment_dialog.h"
#include "game/events/prompts/question_survey_ui.h"
#include "game/events/prompts/story_respond.h"

void RegisterEvents() {
    Components::Add<HomePopups>();
    // SignView and SignCell have no header of their own name above; their declarations arrive
    // through the other includes.
    Components::Add<SignView, SignCell, DoubleCheck, SignUpAdHandler, LoadingAnim, GuoQingControl,
                    DynamicGuoQing>();
    Components::Add<ChrismasView, ChrismasLevelView, ChrismasLevelCell, ChrismasShowCaseWin, TreePanel,
                    ChrismasTree, ChrismasPresent, RewardView, rewardCell>();
    Components::Add<NewYearView, NewYearKnot, NewYearPanel, NewYearUIControl, NewGift, PresentBox,
                    DoorOpen>();
    // QuestionSurveyUI is listed but its base PromptPanel is not: only the derived class is
    // registered here.
    Components::Add<AdvicePanel, StoryRespond, CommentDialog, QuestionSurveyUI, CDKeyPanel>();
}
