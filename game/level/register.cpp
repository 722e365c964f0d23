#include "game/level/register.h"

#include "game/level/bottom_chip.h"
#include "game/level/bottom_chip_reward_btn.h"
#include "game/level/bottom_prop.h"
#include "game/level/common_top_bar.h"
#include "game/level/common_window.h"
#include "game/level/consumable_reward_item.h"
#include "game/level/dynamic_prop.h"
#include "game/level/error_indicator.h"
#include "game/level/error_marker.h"
#include "game/level/finish_ui.h"
#include "game/level/game_state_hub.h"
#include "game/level/get_reward_panel.h"
#include "game/level/gift_ui.h"
#include "game/level/next_unlock_card.h"
#include "game/level/prop_button.h"
#include "game/level/property_btn.h"
#include "game/level/revive_offer.h"
#include "game/level/show_star_partcile.h"
#include "game/level/star_total.h"
#include "game/level/template_complete_particle.h"

void RegisterLevel() {
    Components::Add<GameStateHub>();
    Components::Add<CommonTopBar, BottomChip, BottomChipRewardBtn, ErrorMarker, ErrorIndicator>();
    Components::Add<PropButton, SeekPropButton, TimerPropButton, PropertyBtn, BottomProp,
                    ConsumableRewardItem>();
    Components::Add<DynamicProp, GetRewardPanel>();
    Components::Add<FinishUI, StarTotal, GiftUI, NextUnlockCard, ReviveOffer, CommonWindow>();
    Components::Add<TemplateCompleteParticle, ShowStarPartcile>();
}
