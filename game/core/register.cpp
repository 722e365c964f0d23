#include "game/core/register.h"

#include "game/core/audio_manager.h"
#include "game/core/localized_text.h"

void RegisterCore() { Components::Add<AudioManager, GPLocalizedText>(); }
