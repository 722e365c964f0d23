#pragma once
#include <memory>

struct TextureData;

// The built-in pictures that were asked for last stay decoded for a while, though nobody holds them: the next
// scene wants the same bars and buttons.
namespace KeptTextures {

void Note(const std::shared_ptr<TextureData>& texture);
void Forget();  // with the graphics context they were in

}  // namespace KeptTextures
