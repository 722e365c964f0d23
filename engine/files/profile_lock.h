#pragma once
#include <string>

namespace Files {

// False while another game that runs has this profile: the two would overwrite each other's saves. It is ours
// until the process ends, however it ends.
bool LockProfile(const std::string& folder);

}  // namespace Files
