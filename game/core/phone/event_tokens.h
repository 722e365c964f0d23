#pragma once
#include <string>
#include <string_view>

// What the attribution service calls the game's events. A release brings the words as settings:
// "token.firstAd", and "token.find3.fenbao3" where a store has its own.
namespace GameDataManager {

struct EventToken {
    const char* name;
    std::string Get() const;  // empty when the release has none
};

inline constexpr EventToken rewardShouldShowToken{"rewardShouldShowToken"};
inline constexpr EventToken interShouldShowToken{"interShouldShowToken"};
inline constexpr EventToken highEcpm{"highEcpm"};
inline constexpr EventToken firstInterstitial{"firstInterstitial"};
inline constexpr EventToken firstReward{"firstReward"};
inline constexpr EventToken firstStartEdtior{"firstStartEdtior"};
inline constexpr EventToken firstAd{"firstAd"};
inline constexpr EventToken secondReward{"secondReward"};
inline constexpr EventToken ThirdReward{"ThirdReward"};
inline constexpr EventToken FourthReward{"FourthReward"};
inline constexpr EventToken FourthInterstitial{"FourthInterstitial"};
inline constexpr EventToken FifthInterstitial{"FifthInterstitial"};
inline constexpr EventToken ThirdInterstitial{"ThirdInterstitial"};
inline constexpr EventToken find3{"find3"};
inline constexpr EventToken find5{"find5"};
inline constexpr EventToken getMagnifer{"getMagnifer"};
inline constexpr EventToken unlockDecorate{"unlockDecorate"};
inline constexpr EventToken nextLevelBtn{"nextLevelBtn"};
inline constexpr EventToken useMagenifer{"useMagenifer"};
inline constexpr EventToken remain7{"remain7"};
inline constexpr EventToken remain14{"remain14"};

std::string getReward2Token(std::string_view channel);
std::string getFind3Token(std::string_view channel);

}  // namespace GameDataManager
