/*
 * Passes the component classes of the core folders to Components::Add, all from one function. The
 * classes go in as template arguments alone, so each must be declared by one of the headers
 * included here, and a new component needs both its header and its name in one of the lists. The
 * calls are grouped loosely by subject: list cells, scrolling, screen adaptation, guides, effects,
 * texts and debug tools.
 */
#include "game/core/register.h"

#include "game/core/debug/fps.h"
#include "game/core/debug/fps_displayer.h"
#include "game/core/debug/sample_view.h"
#include "game/core/debug/ui_gm_tools_window.h"
#include "game/core/effects/audio_manager.h"
#include "game/core/effects/auto_destroy.h"
#include "game/core/effects/btn_skeleton_anim.h"
#include "game/core/effects/self_destroy.h"
#include "game/core/effects/self_rotate.h"
#include "game/core/effects/seq_dt.h"
#include "game/core/effects/trans_obj.h"
#include "game/core/guide/modify_block_raycast.h"
#include "game/core/guide/stay_on_screen.h"
#include "game/core/guide/teach_circle.h"
#include "game/core/guide/tutor_mgr.h"
#include "game/core/guide/tutorial_group.h"
#include "game/core/texts/localized_text.h"
#include "game/core/texts/text_color_switcher.h"
#include "game/core/texts/text_font_style.h"
#include "game/core/texts/text_under_line.h"
#include "game/core/widgets/count_down.h"
#include "game/core/widgets/list_cell.h"
#include "game/core/widgets/list_line.h"
#include "game/core/widgets/panel_tip.h"
#include "game/core/widgets/safe_area.h"
#include "game/core/widgets/screen_adaptation.h"
#include "game/core/widgets/scroll_helpers.h"

void RegisterCore() {
    // Add takes a list of types of differing length, so a class can join an existing call instead
    // of getting one of its own.
    Components::Add<AudioManager, GPLocalizedText>();
    Components::Add<ListLine, ListCell, SampleView, SimpleLine, SimpleCell>();
    Components::Add<ScrollRectEx, ScrollRectLinstener, SmoothScrollView>();
    Components::Add<UIScaleAdapt, UIIconIpadAdapt, BottomTabUIAdapt, contentSizeController, UiSwitch>();
    Components::Add<PanelTip, SafeArea, UnderNotch, StayOnScreen, TeachCircle, TeachRect, TutorMgr,
                    TutorialGroup>();
    // SelfRotate needs its namespace written out; the other classes here are found without one.
    Components::Add<BtnSkeletonAnim, SeqDt, AutoDestroy, SelfDestroy, MotionSpace::SelfRotate, TransObj>();
    Components::Add<TextColorSwitcher, TextUnderLine, TextFontStyle, ModifyBlockRaycast, CountDown>();
    Components::Add<FPS, FPSDisplayer, UIGMToolsWindow>();
}
