#include "game/characters/register.h"

#include "game/characters/figures/character_anim_controller.h"
#include "game/characters/outfits/armoire_manager.h"
#include "game/characters/outfits/skin_data_mgr.h"
#include "game/characters/rewards/received_reward_item.h"
#include "game/characters/rewards/reward_receive_ui.h"

void RegisterCharacters() {
    Components::Add<SkinDataMgr, ArmoireManager, CharacterAnimController>();
    Components::Add<RewardReceiveUI, ReceivedRewardItem>();
}
