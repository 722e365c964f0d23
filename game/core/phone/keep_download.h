#pragma once
#include <string>

#include "engine/core/task.h"

// Writes what was downloaded off the frame, whole or not at all. False when it can't, and for an empty path.
Task<bool> KeepDownload(std::string path, std::string content);
