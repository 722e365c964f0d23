#pragma once

// The first star in a level opens the one after it.
namespace NextPlayableLevel {

void Record(int stars);

}  // namespace NextPlayableLevel
