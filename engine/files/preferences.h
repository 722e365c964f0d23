#pragma once
#include <string>
#include <string_view>
#include <vector>

// Small values that outlive the run. Whole numbers, floats and texts share one key space. Writes are in
// memory at once; Save asks for the file, which goes to the disk with the frame's other saves.
namespace Preferences {

bool Has(std::string_view key);
int GetInt(std::string_view key, int otherwise = 0);
float GetFloat(std::string_view key, float otherwise = 0);
std::string GetString(std::string_view key, std::string_view otherwise = "");
void SetInt(std::string_view key, int value);
void SetFloat(std::string_view key, float value);
void SetString(std::string_view key, std::string_view value);
std::vector<std::string> KeysBeginningWith(std::string_view start);
void Delete(std::string_view key);
void DeleteAll();
void Save();

// Reads the file. One that is damaged is set aside, and the copy that is kept beside it takes its place.
void Open(const std::string& path);
void Flush();  // the main loop's step; pause and quit call it too

}  // namespace Preferences
