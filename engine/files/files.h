#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Files of the player's own: the persistent and the temporary folder.
namespace Files {

void SetFolders(const std::string& persistent, const std::string& temporary);
const std::string& Persistent();  // without a slash at its end
const std::string& Temporary();

std::optional<std::string> Read(const std::string& path);
// The old content or the new one, never half: written beside, synced, renamed. Makes missing folders. False,
// with a log line, when it can't be written.
bool Write(const std::string& path, std::string_view content);
// The same off the frame, for files that are saved while the player plays, and only so. Read has the new
// content at once; of several contents for a file the last one counts.
void WriteLater(const std::string& path, std::string content);
void FinishWrites();                        // before the app sleeps or ends
bool TakeFailure(const std::string& path);  // it couldn't be written; asked once, to try again
bool Append(const std::string& path, std::string_view content);
bool Exists(const std::string& path);
bool Delete(const std::string& path);  // a file, or a folder with all in it
bool MakeFolder(const std::string& path);
std::vector<std::string> List(const std::string& folder);  // names of the files in it, sorted
// May this name, which came from outside, be part of a path? No separators, no "..", not empty.
bool IsPlainName(std::string_view name);

}  // namespace Files
