#pragma once
#include <cstddef>

// A level's pictures take the memory of the last level's, since fresh memory from the system costs more than
// decoding. What lies unused goes back when the game grows too large for a small phone.
namespace Memory {

void ReuseLargeBlocks();  // once, at the start
// For LargeBlocks: a large one comes straight from the system, or is the last one that came back.
void* Take(size_t size);
void Return(void* block, size_t size);
void KeepWithinBudget();  // often, while pictures come and go
void MakeRoom();          // the same on a worker, before it takes much: dozens of pictures come at once
double ResidentMegabytes();
bool IsShort();  // the game is larger than suits a small phone

}  // namespace Memory
