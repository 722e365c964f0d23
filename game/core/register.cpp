#include "game/core/register.h"

#include "game/core/audio_manager.h"
#include "game/core/auto_destroy.h"
#include "game/core/btn_skeleton_anim.h"
#include "game/core/count_down.h"
#include "game/core/fps.h"
#include "game/core/fps_displayer.h"
#include "game/core/list_line.h"
#include "game/core/localized_text.h"
#include "game/core/modify_block_raycast.h"
#include "game/core/safe_area.h"
#include "game/core/sample_view.h"
#include "game/core/screen_adaptation.h"
#include "game/core/scroll_helpers.h"
#include "game/core/self_destroy.h"
#include "game/core/self_rotate.h"
#include "game/core/seq_dt.h"
#include "game/core/teach_circle.h"
#include "game/core/text_color_switcher.h"
#include "game/core/text_font_style.h"
#include "game/core/text_under_line.h"
#include "game/core/trans_obj.h"
#include "game/core/tutor_mgr.h"
#include "game/core/tutorial_group.h"
#include "game/core/ui_gm_tools_window.h"

void RegisterCore() {
    Components::Add<AudioManager, GPLocalizedText>();
    Components::Add<ListLine, SampleView, SimpleLine, SimpleCell>();
    Components::Add<ScrollRectEx, ScrollRectLinstener, SmoothScrollView>();
    Components::Add<UIScaleAdapt, UIIconIpadAdapt, TitleScaleAdapt, UIButtonPosAdapt, NewGiftCellUIAdpet,
                    UILocationBtnAdapt, UIPosAdapt, BottomTabUIAdapt, DeviceUIAdaptation,
                    contentSizeController, UiSwitch>();
    Components::Add<SafeArea, TeachCircle, TeachRect, TutorMgr, TutorialGroup>();
    Components::Add<BtnSkeletonAnim, SeqDt, AutoDestroy, SelfDestroy, MotionSpace::SelfRotate, TransObj>();
    Components::Add<TextColorSwitcher, TextUnderLine, TextFontStyle, ModifyBlockRaycast, CountDown>();
    Components::Add<FPS, FPSDisplayer, UIGMToolsWindow>();
}
