#include "game/startup/wipe.h"

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "engine/run/loop.h"
#include "game/core/save_store.h"

void WipeAllProgressAndQuit() {
    DB::inst->historyTmp.clear();
    DB::inst->hislist = {};
    Preferences::DeleteAll();
    Preferences::Save();
    Preferences::Flush();
    Files::Delete(Files::Persistent());
    Log::Write("==========清除持久化目录");
    MainLoop::Quit();
}
