#pragma once
#include <string>
#include <string_view>

// Small values that outlive the run. Whole numbers, floats and texts share one key space. Writes are in
// memory at once; Save asks for the file, which is written once at the frame's end, synced and renamed into
// place.
namespace Preferences {

bool Has(std::string_view key);
int GetInt(std::string_view key, int otherwise = 0);
float GetFloat(std::string_view key, float otherwise = 0);
std::string GetString(std::string_view key, std::string_view otherwise = "");
void SetInt(std::string_view key, int value);
void SetFloat(std::string_view key, float value);
void SetString(std::string_view key, std::string_view value);
void Delete(std::string_view key);
void DeleteAll();
void Save();

void Open(const std::string& path);  // reads the file; a broken one is set aside and counts as none
void Flush();                        // the main loop's step; pause and quit call it too

}  // namespace Preferences
