#include "game/homescene/register.h"

void RegisterHomeScene() {}
