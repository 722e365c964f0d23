#include "game/core/phone/wipe.h"

#include <cstdlib>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "game/core/saves/progress_folders.h"

void SAUtil::ClearAllRecordManual() {
    Files::DropWrites();
    Preferences::DeleteAll();
    Preferences::Save();
    Preferences::Flush();
    Log::Write("==========已清除所有偏好记录");

    Files::FinishWrites();
    const std::string home = Files::Persistent() + "/";
    for (const std::string_view folder : progressFolders) Files::Delete(home + std::string(folder));
    for (const std::string& file : Files::List(home)) Files::Delete(home + file);
    Log::Write("==========清除持久化目录");
    EndAtOnce ? EndAtOnce() : std::_Exit(0);
}
