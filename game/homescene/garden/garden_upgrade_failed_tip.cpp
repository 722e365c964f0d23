/*
 * Words the tip by the stars still lacking: 30 needed and 24 in hand make 6.
 */
#include "game/homescene/garden/garden_upgrade_failed_tip.h"

#include "engine/draw/text.h"
#include "game/core/board/scene_path.h"
#include "game/homescene/unlock/coin_offer.h"

void GardenUpgradeFailedTip::InitMySelf(int upgradeNeedStarNum) {
    tipText->SetText(PriceWords::Missing(upgradeNeedStarNum - Board().allStarCount));
}
