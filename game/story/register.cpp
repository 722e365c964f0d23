#include "game/story/register.h"

void RegisterStory() {}
