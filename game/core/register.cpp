#include "game/core/register.h"

#include "game/core/audio_manager.h"
#include "game/core/localized_text.h"
#include "game/core/teach_circle.h"

void RegisterCore() { Components::Add<AudioManager, GPLocalizedText, TeachCircle, TeachRect>(); }
