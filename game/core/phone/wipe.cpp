#include "game/core/phone/wipe.h"

#include <cstdlib>
#include <filesystem>

#include "engine/core/log.h"
#include "engine/files/files.h"
#include "engine/files/preferences.h"
#include "game/core/saves/progress_folders.h"

static std::string Profile() {
    const std::string home = Files::Persistent();
    return home.substr(0, home.find_last_of('/') + 1);
}

static std::vector<std::string> AllOfThePlayer() {
    std::vector<std::string> paths;
    const std::string home = Files::Persistent() + "/";
    for (const std::string& file : Files::List(Profile()))
        if (file.starts_with("preferences.json")) paths.push_back(Profile() + file);  // and its copies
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
    std::error_code none;
    std::filesystem::resize_file(Profile() + "log.txt", 0, none);
    Log::Write("==========清除持久化目录");
    EndAtOnce ? EndAtOnce() : std::_Exit(0);
}
