/*
 * Passes a finished video on to the day that asked for it, by the kind of reward.
 */
#include "game/events/national_day/sign_up_ad_handler.h"

void SignUpAdHandler::RewardVideoCompleted(RewardType kind) {
    const Ref<SignCell> cell = curSignCell.Cell();
    if (!cell) return;
    if (kind == RewardType::SignUpDouble) cell->DoublerewardCallBack();
    if (kind == RewardType::SignUp) cell->rewardCallBack();
}
