#pragma once
#include <functional>
#include <map>
#include <string>

#include "game/core/effects/skeleton_anim_controller.h"

class Sprite;
struct SkinData;

// A friend's figure, at home or before the wardrobe's mirror: what it does and what it wears.
class CharacterAnimController : public SkeletonAnimController {
public:
    using Action = std::function<void()>;

    void Init();  // once; also by itself when the figure first shows

    // These go on until the next one ...
    void DoIdle();
    void DoQiDai(Action action = {});  // expectant; it has no end, so the action waits for good
    void DoXiuxi();                    // rest
    void DoZou();                      // walk
    void DoZouBei();                   // walk, seen from behind
    void DoAnimationByName(const std::string& name);
    // ... these end in idling ...
    void DoDaZhaoHu();  // greet
    void DoShuoHua();   // talk
    // ... and these in their action, unless another animation cuts them short.
    void DoGaoXing(Action action = {});   // happy
    void DoSangQi(Action action = {});    // dejected
    void DoTanQi(Action action = {});     // sigh
    void DoXiaoShi(Action action = {});   // vanish
    void DoXiaoshi2(Action action = {});  // appear

    // Puts on an outfit, piece by piece as its pictures arrive. `roleID` is "1" to "3".
    void ChangeSkin(const std::string& roleID, const std::string& name);
    void PutOnChosen(int roleID);  // all that the player has chosen for this friend
    void WearOutfits(int roleID);  // the same, unless outfits are switched off
    void ChangeSkinBySprite(const SkinData& skinData, const Sprite& sprite);
    void ResetSkin();  // draws the outfit anew; the animation goes on

protected:
    void OnEnable() override { Init(); }
    void AnimComplete(int track, const std::string& animation) override;

private:
    void Play(const std::string& animation, bool loop, Action action = {});

    bool isInit = false;
    bool isLooping = false;
    Action endAction;                          // of the animation that plays
    int requestCount = 0;                      // outfits asked for so far
    std::map<std::string, int> requestOfSlot;  // a slow older outfit must not land on a newer one
};
