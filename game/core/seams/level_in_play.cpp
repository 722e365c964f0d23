#include "game/core/seams/level_in_play.h"

#include "game/core/saves/owed.h"

// A frame later, when the bars that count the props are there too.
void LevelInPlay::OnCreate() {
    ScreenSingleton::OnCreate();
    After(0, [] { Owed::PayAll(Owed::When::LevelOpens); });
}
