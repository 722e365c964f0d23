#pragma once

// A level's pictures take the memory of the last level's, since fresh memory from the system costs more than
// decoding. What lies unused goes back when the game grows too large for a small phone.
namespace Memory {

void ReuseLargeBlocks();  // once, at the start
void KeepWithinBudget();  // often, while pictures come and go
double ResidentMegabytes();

}  // namespace Memory
