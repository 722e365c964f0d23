/*
 * Turns a click into a request for a rewarded video and hands the outcome to the panel in
 * targetRewardVideoHandle. The reward type is set first, then permissions are requested, and only
 * their callback shows the video.
 */
#include "game/modes/jigsaw/widgets/game2_reward_video_button.h"

#include "engine/scene/node.h"
#include "engine/ui/button.h"
#include "game/platform/adverts/ads_state_manager.h"

void Game2RewardVideoButton::OnStart() {
    node->Get<Button>()->onClick.Add(this, [this] {
        ADSStateManager::SetCurrentADSRewardType(adsRewardType);
        // The answer may come when this button is gone, so the callback holds a Ref and tests it.
        ADSStateManager::RequestPermissions([self = Ref<Game2RewardVideoButton>(this)] {
            if (self) self->ShowVideo();
        });
    });
}

// However the video ends, the panel hears of it as long as it lives.
void Game2RewardVideoButton::ShowVideo() {
    Component* const owner = targetRewardVideoHandle.Get();
    // A target that is unset or is no IRewardVideoHandler gives null, and no video is asked for.
    auto* const panel = dynamic_cast<IRewardVideoHandler*>(owner);
    if (!panel) return;
    ADSStateManager::ShowRewardAd(
        "storyitem", {owner, [panel](RewardType type) { panel->RewardVideoCompleted(type); }},
        {owner, [panel] { panel->RewardVideoFailed(); }},
        RewardHandle(owner, [panel](RewardType type) { panel->RewardVideoClosed(type); }));
}
