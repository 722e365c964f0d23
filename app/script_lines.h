#pragma once
#include "engine/run/script_player.h"

// The short cuts by which a script reaches the middle of the game: `won` and `level` (docs/scripts.md).
ScriptLines GameScriptLines();
