#pragma once
#include <map>
#include <string>

// The best stars that the preferences hold, by the names that the level index gives its levels. They and the
// index mend each other when one of them is damaged.
namespace DeviceStars {

int Of(const std::string& indexName);
std::map<std::string, int> All();  // only levels with stars

}  // namespace DeviceStars
