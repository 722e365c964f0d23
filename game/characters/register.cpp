#include "game/characters/register.h"

void RegisterCharacters() {}
