#pragma once
#include <string>
#include <string_view>

// Everything that comes from the content server is squeezed as a whole; this opens it.
namespace LZMA4 {

// Throws when the file is cut off, damaged or unreasonably large.
std::string Decompress(std::string_view bytes);

}  // namespace LZMA4
