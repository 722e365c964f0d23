#pragma once
#include <string>

#include "game/core/tools/json.h"

// A table from stores to values: that store's entry, else the one for all others. Null when there is neither.
const Json& ForChannel(const Json& table, const std::string& channel);
