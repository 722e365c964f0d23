#include "game/core/phone/wipe.h"

#include <cstdlib>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"

// The records, and what each mode notes of a level that was begun.
static constexpr const char* progressFolders[] = {"gamedb", "Game1", "Game2/TextureGroup", "Game2/Thumbnail",
                                                  "Game3/TemplateProgress"};

void SAUtil::ClearAllRecordManual() {
    Files::DropWrites();
    Preferences::DeleteAll();
    Preferences::Save();
    Preferences::Flush();
    Log::Write("==========已清除所有偏好记录");

    Files::FinishWrites();
    const std::string home = Files::Persistent() + "/";
    for (const char* folder : progressFolders) Files::Delete(home + folder);
    for (const std::string& file : Files::List(home)) Files::Delete(home + file);
    Log::Write("==========清除持久化目录");
    EndAtOnce ? EndAtOnce() : std::_Exit(0);
}
