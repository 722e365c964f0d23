#pragma once
#include <vector>

// The purse. Coins and coupons change here and nowhere else.
namespace CurrencyMgr {

inline bool canTrackEvent =
    true;  // the next change of coins is reported as the first collected in the garden

int getCoin();
void SaveCoin(int coinCount);             // only stores
void AddCoin(int value);                  // less than 0 spends; the label jumps
void DirectAddCoin(int value);            // rewards: the label just changes
bool CostCoin(int cost);                  // false, and nothing is spent, when there aren't so many
bool missionCost(int mission, int cost);  // the same, and tells the player
void setCoinLbl(bool doAnim);
void refreshCoinLbl();
void refeshUI();  // both labels

int getCoupon();
void SetCoupon(int couponCount);
void addCoupon(int add);
bool CostCoupon(int cost);

// The garden's levels ask for stars, from level 1 on.
int getStar();
void LoadUpgradCostsInfo(std::vector<int> starsByLevel);
int getLevelUpNeedStar(int level);
bool canUprageGardaen(int level);

}  // namespace CurrencyMgr
