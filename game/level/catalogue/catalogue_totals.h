#pragma once

// The catalogue's own steps of counting what the player has reached.
namespace MyDataSourceMgr {

void RestoreRewardLevels();  // which ones a video has opened
void TakeAccountTotals();    // the device holds an account's progress now
int SumOfBests();            // the stars of all levels that raise the total

}  // namespace MyDataSourceMgr
