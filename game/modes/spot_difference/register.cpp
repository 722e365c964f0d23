#include "game/modes/spot_difference/register.h"

void RegisterSpotDifference() {}
