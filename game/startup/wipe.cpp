/*
 * Clears the preferences, deletes the persistent folder and ends the process.
 */
#include "game/startup/wipe.h"

#include <cstdlib>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"

void WipeAllProgressAndQuit() {
    Preferences::DeleteAll();
    Preferences::Save();
    Preferences::Flush();
    Files::Delete(Files::Persistent());
    Log::Write("==========清除持久化目录");
    // std::_Exit runs no destructors or atexit handlers, so none of them can write files again.
    EndAtOnce ? EndAtOnce() : std::_Exit(0);
}
