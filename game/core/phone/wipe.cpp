#include "game/core/phone/wipe.h"

#include <cstdlib>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "game/core/saves/progress_folders.h"

static std::vector<std::string> AllOfThePlayer() {
    std::vector<std::string> paths;
    const std::string home = Files::Persistent() + "/";
    const std::string profile = home.substr(0, home.find_last_of('/', home.size() - 2) + 1);
    for (const std::string& file : Files::List(profile))
        if (file.starts_with("preferences.json")) paths.push_back(profile + file);  // and its copies
    for (const std::string_view folder : progressFolders) paths.push_back(home + std::string(folder));
    for (const std::string& file : Files::List(home)) paths.push_back(home + file);
    return paths;
}

void SAUtil::ClearAllRecordManual() {
    Files::DropWrites();
    Preferences::DeleteAll();
    Log::Write("==========已清除所有偏好记录");

    const std::vector<std::string> paths = AllOfThePlayer();
    // All at once: the preferences, the index and the copies would each bring the others back.
    for (const std::string& path : paths) Files::DeleteLater(path);
    Files::FinishWrites();
    for (const std::string& path : paths) Files::Delete(path);  // a full disk has no room for the journal
    Log::Write("==========清除持久化目录");
    EndAtOnce ? EndAtOnce() : std::_Exit(0);
}
