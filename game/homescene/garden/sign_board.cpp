/*
 * Answers a tap on the garden's sign by upgrading, going through ResetScaleAndPos first when the
 * next level can be had.
 */
#include "game/homescene/garden/sign_board.h"

#include <utility>

#include "game/core/progress/currency_mgr.h"
#include "game/homescene/garden/garden_mr.h"

void HuaPaiElements::OpenUIDialog() {
    GardenMr& garden = *GardenMr::Instance;
    // Reading the flag also lowers it, so another call returns here until the flag is raised
    // again.
    if (!std::exchange(garden.gardenUpingFlag, false)) return;
    if (CurrencyMgr::canUprageGardaen(garden.gardenLevel + 1))
        garden.ResetScaleAndPos([&garden] { garden.OnUpgradeGardenClick(); });
    else
        garden.OnUpgradeGardenClick();
}
