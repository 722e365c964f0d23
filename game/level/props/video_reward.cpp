/*
 * Does the bookkeeping that follows a watched video. Give and GiveProp both pass through Watched
 * before they open the panel, so the report and the time of the last advert are set either way.
 */
#include "game/level/props/video_reward.h"

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "game/core/board/scene_path.h"
#include "game/level/props/get_reward_panel.h"
#include "game/level/props/panels.h"
#include "game/platform/reports/tga_event.h"

namespace VideoReward {

void Watched(const std::string& position) {
    TGAEvent::TrackRewardVideoEvent("reward_show", position);
    ScenePath::Instance->lastADSTime = static_cast<float>(Clock::UnscaledSeconds());
}

Ref<GetRewardPanel> Give(const std::string& position, int source, int num, int icon, int kind) {
    Watched(position);
    return Panels::ShowGetRewardPanel(source, num, icon, kind);
}

void GiveProp(const std::string& position, int source, GameDataManager::PropType propType) {
    Watched(position);
    // The amount is fixed by HintsPerVideo, 10 under the test flag and otherwise 1.
    Panels::ShowGetRewardPanel(source, HintsPerVideo(), propType);
}

int HintsPerVideo() { return ScenePath::Instance->testFlag ? 10 : 1; }

void LogMissedProp() { Log::Write("获取道具失败"); }

}  // namespace VideoReward
