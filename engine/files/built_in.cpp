/*
 * Finds and reads the files below one folder, which SetFolder has to name first.
 */
#include "engine/files/built_in.h"

#include <algorithm>
#include <filesystem>
#include <fstream>

namespace {
std::string& Root() {
    static std::string root;
    return root;
}
}  // namespace

namespace BuiltIn {

void SetFolder(const std::string& folder) { Root() = folder; }
const std::string& Folder() { return Root(); }

std::string PathOf(std::string_view path) {
    // Two dots are refused anywhere, so a name like "a..b" is not found either.
    if (path.empty() || path.front() == '/' || path.find("..") != std::string_view::npos) return {};
    const std::filesystem::path full = std::filesystem::path(Root()) / path;
    std::error_code none;
    return std::filesystem::is_regular_file(full, none) ? full.string() : std::string();
}

std::optional<std::string> Read(std::string_view path) {
    const std::string full = PathOf(path);
    if (full.empty()) return std::nullopt;
    std::ifstream file(full, std::ios::binary | std::ios::ate);
    // The file is opened at its end, so the position is its size; a failed tellg gives -1, which
    // becomes 0.
    std::string text(static_cast<size_t>(std::max<std::streamoff>(file.tellg(), 0)), '\0');
    file.seekg(0).read(text.data(), static_cast<std::streamsize>(text.size()));
    // Cuts off what could not be read.
    text.resize(static_cast<size_t>(file.gcount()));
    return text;
}

}  // namespace BuiltIn
