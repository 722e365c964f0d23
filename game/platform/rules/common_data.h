#pragma once
#include <string>
#include <vector>

#include "game/core/phone/operation_log.h"
#include "game/platform/adverts/reward_type.h"

// What depends on the store that the app came from, and a few addresses. The services' keys are settings of
// the release: one for a store ("adjustToken.fenbao1"), else the one for all ("adjustToken").
namespace CommonData {

std::string getPrivacyUrl();
std::string getServiceUrl();
std::string getAddictUrl();  // the law about minors and games

std::string getThinkDataID();
std::string adjustID(const std::string& channel);
std::string getAdjustID();
std::vector<int> adjustCode(const std::string& channel);
std::vector<int> getadjustCode();

inline int getSplashImageIndex() { return 0; }  // every store has the same picture
inline std::string getAppName() { return "iorbisk"; }
int getRoomUIAtlasIndex(const std::string& name);

void setLoginTime();  // one more start of the app
int getLoginTime();

std::string getAdTips(RewardType adsRewardType);  // what the player gets for a video

}  // namespace CommonData
