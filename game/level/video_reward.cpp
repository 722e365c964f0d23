/*
 * Handles what follows a rewarded video: reports it, opens the reward panel and notes the time,
 * and lets the level's clock run again.
 */
#include "game/level/video_reward.h"

#include "engine/core/clock.h"
#include "game/core/level_in_play.h"
#include "game/core/scene_path.h"
#include "game/level/panels.h"
#include "game/platform/tga_event.h"

namespace VideoReward {

void Give(const std::string& position, int source, int num, int icon, int kind) {
    TGAEvent::TrackRewardVideoEvent("reward_show", position);
    Panels::ShowGetRewardPanel(source, num, icon, kind);
    // Unscaled time, so a slowed or halted game clock does not matter.
    ScenePath::Instance->lastADSTime = static_cast<float>(Clock::UnscaledSeconds());
}

int HintsPerVideo() { return ScenePath::Instance->testFlag ? 10 : 1; }

void LevelGoesOn() {
    if (LevelInPlay::Instance) LevelInPlay::Instance->countDown = true;
}

}  // namespace VideoReward
