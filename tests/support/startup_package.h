/*
 * Writes packages in memory: the version, the number of entries, a table of sizes, then names and
 * data, all squeezed with LZMA. Packed does the whole with the true size, while Content and
 * Squeezed can be called apart to make unusual or broken ones.
 */
#pragma once
#include <lzma.h>

#include <cstdint>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

// Packages as the content server makes them, and broken ones.
namespace TestPackage {

using Entries = std::vector<std::pair<std::string, std::string>>;

inline std::string Number(int32_t value) {
    std::string bytes;
    // The lowest byte comes first: 258 becomes the bytes 2, 1, 0, 0.
    for (int i = 0; i < 4; i++) bytes += static_cast<char>(static_cast<uint32_t>(value) >> (8 * i));
    return bytes;
}

inline std::string Content(int version, const Entries& entries) {
    std::string content = Number(version) + Number(static_cast<int>(entries.size()));
    // All sizes stand before the first name. One entry "a" with the data "xyz" takes 8 bytes for
    // the head, 8 for its sizes and 4 for "axyz", 20 in all.
    for (const auto& [name, data] : entries)
        content += Number(static_cast<int>(name.size())) + Number(static_cast<int>(data.size()));
    for (const auto& [name, data] : entries) content += name + data;
    return content;
}

// `statedSize` -1 is what common writers put there.
inline std::string Squeezed(const std::string& content, int64_t statedSize) {
    lzma_options_lzma options;
    lzma_lzma_preset(&options, 1);
    lzma_stream stream = LZMA_STREAM_INIT;
    if (lzma_alone_encoder(&stream, &options) != LZMA_OK) throw std::runtime_error("no encoder");
    // Everything has to fit in one call, as there is no loop to enlarge the buffer. 100 bytes of
    // content get 1224 bytes of room, and what is unused is cut off below.
    std::string out(content.size() * 2 + 1024, '\0');
    stream.next_in = reinterpret_cast<const uint8_t*>(content.data());
    stream.avail_in = content.size();
    stream.next_out = reinterpret_cast<uint8_t*>(out.data());
    stream.avail_out = out.size();
    if (lzma_code(&stream, LZMA_FINISH) != LZMA_STREAM_END) throw std::runtime_error("not squeezed");
    out.resize(out.size() - stream.avail_out);
    lzma_end(&stream);
    // In this format the size follows one byte of properties and four of dictionary size, hence
    // the 5. The encoder's own entry is overwritten, lowest byte first, and -1 gives eight bytes
    // of 255.
    for (int i = 0; i < 8; i++) out[5 + static_cast<size_t>(i)] = static_cast<char>(statedSize >> (8 * i));
    return out;
}

inline std::string Packed(int version, const Entries& entries) {
    const std::string content = Content(version, entries);
    return Squeezed(content, static_cast<int64_t>(content.size()));
}

}  // namespace TestPackage
