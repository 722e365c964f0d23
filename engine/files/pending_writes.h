#pragma once
#include <string>

#include "engine/files/save_batch.h"

// The saves that are on their way, as the rest of the engine needs to know them.
namespace PendingWrites {

void Open(const std::string& profile);  // carries out the journal that the last run has left there
bool AnyInThisFrame();
void EndFrame();  // the main loop's step: the frame's saves set out for the disk

SaveBatch::Fate FateOf(const std::string& path);
std::vector<std::string> WrittenBelow(const std::string& path);  // full paths, also the path itself

}  // namespace PendingWrites
