/*
 * Registers the component types of the level screens with the engine, grouped roughly by the
 * folder they come from. It holds no state and does nothing until RegisterLevel is called. The
 * types are template arguments, which is why the headers that define them are included here.
 */
#include "game/level/register.h"

#include "game/level/catalogue/game_state_hub.h"
#include "game/level/play/add_time.h"
#include "game/level/play/bottom_chip.h"
#include "game/level/play/count_down_blink_controller.h"
#include "game/level/play/error_indicator.h"
#include "game/level/play/error_marker.h"
#include "game/level/play/page_around.h"
#include "game/level/play/picture_frame.h"
#include "game/level/play/sparkle.h"
#include "game/level/props/bottom_chip_reward_btn.h"
#include "game/level/props/bottom_prop.h"
#include "game/level/props/consumable_reward_item.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/prop_button.h"
#include "game/level/props/property_btn.h"
#include "game/level/result/common_window.h"
#include "game/level/result/finish_special_tab.h"
#include "game/level/result/finish_ui.h"
#include "game/level/result/finish_ui2.h"
#include "game/level/result/gift_ui.h"
#include "game/level/result/next_unlock_card.h"
#include "game/level/result/revive_offer.h"
#include "game/level/result/star_total.h"
#include "game/level/result/template_complete_particle.h"
#include "game/level/result/unlock_card.h"
#include "game/level/top_bar/common_top_bar.h"
#include "game/level/top_bar/dynamic_prop.h"
#include "game/level/win/defeat_panel.h"
#include "game/level/win/normal_win_panel.h"
#include "game/level/win/perfect_win_panel.h"
#include "game/level/win/resurgence_dialog.h"

void RegisterLevel() {
    // A new component of these screens needs its header above and its name in one of these lists.
    Components::Add<GameStateHub, PageAround, PictureFrame>();
    Components::Add<CommonTopBar, BottomChip, BottomChipRewardBtn, ErrorMarker, ErrorIndicator>();
    // PropVideoButton isn't listed, since it serves as a base: PropertyBtn takes over its fields
    // through FIELDS_WITH. The same goes for ResultScreen under FinishUI and FinishUI2 below.
    Components::Add<PropButton, SeekPropButton, TimerPropButton, PropertyBtn, BottomProp,
                    ConsumableRewardItem>();
    Components::Add<AddTime, CountDownBlinkController>();
    Components::Add<DynamicProp, GetRewardPanel>();
    Components::Add<FinishUI, StarTotal, GiftUI, NextUnlockCard, ReviveOffer, CommonWindow>();
    Components::Add<FinishUI2, UnlockCard, FinishSpecialTab>();
    Components::Add<WinPanel, NormalWinPanel, PerfectWinPanel, DefeatPanel, ResurgenceDialog>();
    Components::Add<TemplateCompleteParticle, ShowStarPartcile>();
}
