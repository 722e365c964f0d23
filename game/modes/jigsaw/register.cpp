#include "game/modes/jigsaw/register.h"

void RegisterJigsaw() {}
