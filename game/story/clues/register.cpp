/*
 * Registers the component classes of the clue levels with the engine: managers and items first,
 * then the moving textures, then the hint pop-ups and their parts. TextureEffect isn't listed
 * itself, only the two classes derived from it. A new component needs its header and a place here.
 */
#include "game/story/clues/register.h"

#include "game/story/clues/collect_item.h"
#include "game/story/clues/game9_find_prop_btn.h"
#include "game/story/clues/game9_mgr.h"
#include "game/story/clues/get_item_panel.h"
#include "game/story/clues/hander_mgr.h"
#include "game/story/clues/img_item.h"
#include "game/story/clues/level_panel.h"
#include "game/story/clues/mini_game_audio_mgr.h"
#include "game/story/clues/mini_game_timer_mgr.h"
#include "game/story/clues/texture_effects.h"
#include "game/story/clues/tip_lable_panel.h"
#include "game/story/clues/tip_texture_panel.h"

void RegisterClues() {
    Components::Add<Game9Mgr, LevelPanel, CollectItem, HanderMgr, MiniGameAudioMgr, MiniGameTimerMgr>();
    Components::Add<ImgItem, TextureMaterialMove, TextureRotation>();
    Components::Add<TipLablePanel, TipLableItem, TipTexturePanel, GetItemPanel, Game9FindPropBtn>();
}
