#pragma once
#include <string>

#include "game/core/progress/game_data_manager.h"

class GetRewardPanel;

// A rewarded video was watched, wherever it was offered: analytics hears of it, the reward panel opens (see
// there for source and kind), and the next advert has to wait.
namespace VideoReward {

void Watched(const std::string& position);  // without a panel
Ref<GetRewardPanel> Give(const std::string& position, int source, int num, int icon, int kind);
void GiveProp(const std::string& position, int source, GameDataManager::PropType propType);
int HintsPerVideo();
void LogMissedProp();  // its video was closed too early

}  // namespace VideoReward
