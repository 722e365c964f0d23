#include "game/platform/register.h"

#include "game/platform/ads_not_ready_panel.h"
#include "game/platform/ads_state_manager.h"
#include "game/platform/reward_video_button.h"

void RegisterPlatform() { Components::Add<ADSStateManager, RewardVideoButton, ADSNotReadyPanel>(); }
