#include "game/characters/register.h"

#include "game/characters/figures/character_anim_controller.h"
#include "game/characters/outfits/armoire_manager.h"
#include "game/characters/outfits/skin_data_mgr.h"

void RegisterCharacters() { Components::Add<SkinDataMgr, ArmoireManager, CharacterAnimController>(); }
