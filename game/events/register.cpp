#include "game/events/register.h"

void RegisterEvents() {}
