#pragma once
#include <string>

// The texts of all configuration tables by entry name ("json/CDKeyData.json"), and where the resource server
// is.
namespace GlobalData {

void SetDictValue(const std::string& key, const std::string& value);  // the first text under a name stays
std::string GetDictValue(const std::string& key);                     // empty when there is none
void Clear();                                                         // for tests

std::string resHost();  // the resource server's address without a path; empty: there is none
std::string resUrl();   // of the configuration file, the packages and the level pictures
inline constexpr int allowMinVerGameJson = 1;

}  // namespace GlobalData
