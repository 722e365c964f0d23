#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Files of the player's own: the persistent and the temporary folder.
namespace Files {

// Both folders lie in this one. Saves that a crash has interrupted are completed first.
void OpenProfile(const std::string& folder);
const std::string& Persistent();  // without a slash at its end
const std::string& Temporary();

std::optional<std::string> Read(const std::string& path);
// The old content or the new one, never half: written beside, synced, renamed. Makes missing folders. False,
// with a log line, when it can't be written. It waits for the disk: for downloads and caches, on a worker.
bool Write(const std::string& path, std::string_view content);
bool Append(const std::string& path, std::string_view content);
bool Exists(const std::string& path);
bool Delete(const std::string& path);    // at once: a file, or a folder with all in it
bool SetAside(const std::string& path);  // what can't be read stays as PATH.broken, and isn't overwritten
bool MakeFolder(const std::string& path);
std::vector<std::string> List(const std::string& folder);  // names of the files in it, sorted
// May this name, which came from outside, be part of a path? No separators, no "..", not empty.
bool IsPlainName(std::string_view name);
bool IsPlainPath(std::string_view path);  // such names, joined by slashes: it stays below its folder

// ---- progress. What one frame saves and deletes, the preferences included, reaches the disk as a whole or
// not at all, off the frame. Read, Exists and List know it at once. What can't be written goes with the next
// saves.
void WriteLater(const std::string& path, std::string content);
void DeleteLater(const std::string& path);  // a file, or a folder with all in it
bool TakeFailure(const std::string& path);  // its last save hasn't reached the disk; asked once
void FinishWrites();                        // waits for the disk, before the app sleeps or ends
void DropWrites();                          // for a wipe: what isn't written yet never will be

}  // namespace Files
