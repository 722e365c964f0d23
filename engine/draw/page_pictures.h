#pragma once

class Node;

// The built-in pictures of a page that doesn't show.
namespace PagePictures {

void Prepare(const Node& page);  // it will in a moment: they are decoded, and go to the card
void Release(const Node& page);  // it has closed: what no other page shows needn't stay in memory

}  // namespace PagePictures
