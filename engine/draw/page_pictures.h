#pragma once

class Node;

// The built-in pictures of a page that doesn't show.
namespace PagePictures {

void Prepare(const Node& page);  // it will in a moment: they begin to be decoded
void Release(const Node& page);  // it has closed: what no other page shows needn't stay in memory

}  // namespace PagePictures
