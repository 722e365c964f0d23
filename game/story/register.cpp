#include "game/story/register.h"

#include "game/story/catalogue/story_loader.h"

void RegisterStory() { Components::Add<StoryLoader>(); }
