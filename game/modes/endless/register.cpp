#include "game/modes/endless/register.h"

void RegisterEndless() {}
