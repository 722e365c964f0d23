#pragma once
#include <optional>
#include <string>
#include <string_view>

// What ships with the app: scenes, templates, pictures, sounds and texts, looked up by path.
namespace BuiltIn {

void SetFolder(const std::string& folder);
const std::string& Folder();
// The file's full path; empty when there is none. `path` is relative and may not leave the folder.
std::string PathOf(std::string_view path);
std::optional<std::string> Read(std::string_view path);

}  // namespace BuiltIn
