/*
 * Plays a figure's animations by name and dresses it in outfits whose pictures arrive later. The
 * Do methods go through Play, which notes what should happen at the end before it starts the
 * animation; AnimComplete then acts on that note. ChangeSkin numbers each request, and its
 * callback passes a picture on to the skeleton only if its slot has nothing newer.
 */
#include "game/characters/figures/character_anim_controller.h"

#include <utility>

#include "engine/draw/sprite.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/node.h"
#include "game/characters/outfits/armoire_data_manager.h"
#include "game/characters/outfits/armoire_manager.h"
#include "game/characters/outfits/skin_data_mgr.h"
#include "game/core/board/scene_path.h"
#include "game/core/tools/json.h"

namespace {

constexpr bool kLoop = true, kOnce = false;
constexpr float kOutfitPixelsPerUnit = 2;  // as fine as the figures' own pictures

}  // namespace

void CharacterAnimController::Init() {
    // The flag is set before the work, as DoIdle comes back here through Play and would otherwise
    // recurse without end.
    if (std::exchange(isInit, true)) return;
    // A skeleton that is already set is kept.
    if (!mySkg) mySkg = node->Get<Skeleton>();
    DoIdle();
}

// ---- animations

void CharacterAnimController::DoIdle() { Play("daiji", kLoop); }
void CharacterAnimController::DoQiDai(Action action) { Play("qidai", kLoop, std::move(action)); }
void CharacterAnimController::DoXiuxi() { Play("xiuxi", kLoop); }
void CharacterAnimController::DoZou() { Play("zou", kLoop); }
void CharacterAnimController::DoZouBei() { Play("zou-bei", kLoop); }
void CharacterAnimController::DoAnimationByName(const std::string& name) { Play(name, kLoop); }

void CharacterAnimController::DoDaZhaoHu() {
    Play("dazhaohu", kOnce, [this] { DoIdle(); });
}
void CharacterAnimController::DoShuoHua() {
    Play("shuohua", kOnce, [this] { DoIdle(); });
}

void CharacterAnimController::DoGaoXing(Action action) { Play("gaoxing", kOnce, std::move(action)); }
void CharacterAnimController::DoSangQi(Action action) { Play("sangqi", kOnce, std::move(action)); }
void CharacterAnimController::DoTanQi(Action action) { Play("tanqi", kOnce, std::move(action)); }
void CharacterAnimController::DoXiaoShi(Action action) { Play("xiaoshi", kOnce, std::move(action)); }
void CharacterAnimController::DoXiaoshi2(Action action) { Play("xiaoshi2", kOnce, std::move(action)); }

void CharacterAnimController::Play(const std::string& animation, bool loop, Action action) {
    // Must come first: the first time, it starts idling, which sets `isLooping` and `endAction`
    // and would overwrite those of this call.
    Init();
    isLooping = loop;
    // Replaces the action of an animation that is cut short, which therefore never runs.
    endAction = std::move(action);
    DoAnimation(animation, loop);
}

// The action is taken out first: it may well start an animation with an action of its own.
void CharacterAnimController::AnimComplete(int, const std::string&) {
    // A looping animation may report the end of a round; its action stays untouched.
    if (isLooping) return;
    if (const Action action = std::exchange(endAction, {})) action();
}

// ---- outfits

void CharacterAnimController::ChangeSkin(const std::string& roleID, const std::string& name) {
    if (!SkinDataMgr::Instance) return;
    // The number is taken when the outfit is asked for, not when its picture comes. The Ref lets
    // the callback notice that the figure has gone in the meantime.
    const auto putOn = [me = Ref(this), request = ++requestCount](const SkinData& piece,
                                                                  const Sprite& picture) {
        // If request 5 has filled a slot, a late picture of request 4 is dropped. Equal numbers
        // pass, so one outfit may fill a slot again. A slot not yet used reads as 0, below the
        // first request, which is 1.
        if (!me || request < me->requestOfSlot[piece.slotKey]) return;
        me->requestOfSlot[piece.slotKey] = request;
        me->ChangeSkinBySprite(piece, picture);
    };
    SkinDataMgr::Instance->ChangeSpriteByImgName(IntOf(roleID), name, putOn);
}

void CharacterAnimController::WearOutfits(int roleID) {
    if (Board().fashion_switch != 0) PutOnChosen(roleID);
}

void CharacterAnimController::PutOnChosen(int roleID) {
    const std::string role = std::to_string(roleID);
    // Each position with an outfit becomes a request of its own; an empty one leaves the figure as
    // it is there.
    for (const char* position : ArmoireManager::positions)
        if (const std::string worn = ArmoireDataManager::getCurrentSkin("role" + role, position);
            !worn.empty())
            ChangeSkin(role, worn);
}

// The engine packs small pictures onto shared sheets by itself: an outfit costs no further draw calls.
void CharacterAnimController::ChangeSkinBySprite(const SkinData& skinData, const Sprite& sprite) {
    Init();
    // A copy, so the new scale doesn't touch the caller's sprite.
    Sprite fitted = sprite;
    fitted.pixelsPerUnit = kOutfitPixelsPerUnit;
    mySkg->SetPicture(skinData.slotKey, fitted);
    ResetSkin();
}

void CharacterAnimController::ResetSkin() {
    Init();
    mySkg->Move(0);
}
