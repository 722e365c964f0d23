#include "game/core/saves/progress_folders.h"

#include <strings.h>

#include <algorithm>

#include "engine/files/files.h"

// One lies in the other. Some phones don't tell capitals from small letters.
static bool Overlap(std::string_view a, std::string_view b) {
    if (a.size() > b.size()) std::swap(a, b);
    return strncasecmp(a.data(), b.data(), a.size()) == 0 && (a.size() == b.size() || b[a.size()] == '/');
}

std::string DownloadPath(std::string_view path) {
    const auto touches = [&](std::string_view folder) { return Overlap(path, folder); };
    if (!Files::IsPlainPath(path) || std::ranges::any_of(progressFolders, touches)) return {};
    return Files::Persistent() + "/" + std::string(path);
}
