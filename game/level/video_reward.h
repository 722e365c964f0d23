#pragma once
#include <string>

// The end of a rewarded video, the same wherever it was offered.
namespace VideoReward {

// Watched: opens the reward panel (see GetRewardPanel for source and kind) and delays the next advert.
void Give(const std::string& position, int source, int num, int icon, int kind);
int HintsPerVideo();
void LevelGoesOn();  // the clock stood still meanwhile; call it however the video ended

}  // namespace VideoReward
