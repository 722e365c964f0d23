#pragma once
#include <cstddef>

class Node;

// The built-in pictures of a page that doesn't show.
namespace PagePictures {

void Prepare(const Node& page);  // it will in a moment: they are decoded, and go to the card
void Release(const Node& page);  // it has closed: what no other page shows needn't stay in memory
// Sends prepared ones to the card, with what a frame has to spare.
void SendWithin(size_t& bytesLeft);

}  // namespace PagePictures
