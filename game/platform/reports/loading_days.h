#pragma once
#include "engine/core/clock.h"

// On how many days in a row the player has started the game, as analytics wants to know.
namespace LoadingDays {

void Count(const DateTime& start);  // at a start of the app
void Leave(const DateTime& start);  // at the end of that run

int LoadLoadingDays();
void SaveLoadingDays();  // one more
int LoadMaxLoadingDays();
void SaveMaxLoadingDays(int days);
DateTime LoadLastLoadingDay();  // when the run before began; now, if there was none

}  // namespace LoadingDays
