#pragma once
#include <cstdint>
#include <memory>

struct TextureData;

// Which built-in pictures are in memory. Those that were asked for last stay for a while, though nobody holds
// them: the next scene wants the same bars and buttons. Large ones that no visible page has wanted for some
// seconds return to their files, whoever holds them.
namespace KeptTextures {

void Note(const std::shared_ptr<TextureData>& texture);
void Forget();  // with the graphics context they were in

void Watch(const std::shared_ptr<TextureData>& texture);  // it has come into memory
uint32_t Round();  // grows with every look for unwanted ones, each second
bool IsLookDue();
void LetUnwantedGo();  // right after a walk over all that shows
void LetHiddenGo();    // the system is short of memory

}  // namespace KeptTextures
