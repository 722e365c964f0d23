/*
 * Translates the kind of reward into the word under which its video is known. A kind that has no
 * case here gives an empty word.
 */
#include "game/level/props/bottom_chip_reward_btn.h"

std::string BottomChipRewardBtn::GetRewardPoint() const {
    switch (adsRewardType) {
        case RewardType::Seek:
            return "prop";
        case RewardType::Finish:
            return "gift";
        case RewardType::BannerReward:
            return "update";
        case RewardType::NormalReward:
            return "template";
        case RewardType::ShopSeek:
            return "shop";
        case RewardType::DynamicReward:
            return "dynamic";
        default:
            return "";
    }
}
