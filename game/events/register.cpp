#include "game/events/register.h"

#include "game/events/prompts/advice_panel.h"
#include "game/events/prompts/story_respond.h"

void RegisterEvents() { Components::Add<AdvicePanel, StoryRespond>(); }
