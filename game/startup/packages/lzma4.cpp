/*
 * Opens a file in the old .lzma format with liblzma and returns its content as one string. The
 * output buffer starts at a size guessed from the header and grows as the decoder fills it, until
 * the stream ends, turns out damaged or exceeds the limit.
 */
#include "game/startup/packages/lzma4.h"

#include <lzma.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

#include "engine/core/format.h"

namespace {

constexpr size_t kHeaderSize = 13;  // properties, dictionary size, size of the content
constexpr size_t kLargestContent = size_t{64} << 20;
constexpr uint64_t kLargestMemory = uint64_t{80} << 20;  // for the dictionary, whatever the header asks for

size_t StatedSize(std::string_view header) {
    uint64_t size = 0;
    // Runs from byte 12 down to byte 5, since the lowest byte of the size is stored first.
    for (size_t i = kHeaderSize; i-- > kHeaderSize - 8;) size = size << 8 | static_cast<uint8_t>(header[i]);
    return size;
}

}  // namespace

std::string LZMA4::Decompress(std::string_view bytes) {
    if (bytes.size() < kHeaderSize) throw std::runtime_error("Input stream is not valid");

    lzma_stream stream = LZMA_STREAM_INIT;
    const std::unique_ptr<lzma_stream, void (*)(lzma_stream*)> closing(&stream, lzma_end);
    if (lzma_alone_decoder(&stream, kLargestMemory) != LZMA_OK) throw std::runtime_error("no LZMA decoder");
    stream.next_in = reinterpret_cast<const uint8_t*>(bytes.data());
    stream.avail_in = bytes.size();

    // The stated size is only believed as far as it is likely: the text grows with what really comes out.
    std::string content;
    // A file of 10,000 bytes that claims a gigabyte gets 40,001 bytes at first. The extra byte
    // leaves output space even when the stated size is exact.
    size_t room = std::clamp<size_t>(StatedSize(bytes), 4096, std::max<size_t>(bytes.size() * 4, 4096)) + 1;
    for (;;) {
        const size_t filled = content.size();
        content.resize(filled + room);
        stream.next_out = reinterpret_cast<uint8_t*>(content.data()) + filled;
        stream.avail_out = room;
        const lzma_ret result = lzma_code(&stream, LZMA_FINISH);
        content.resize(content.size() - stream.avail_out);
        if (result == LZMA_STREAM_END) return content;
        // A file that is cut off ends here too: without further input the decoder reports
        // LZMA_BUF_ERROR.
        if (result != LZMA_OK)
            throw std::runtime_error(Format("damaged LZMA stream ({})", static_cast<int>(result)));
        if (content.size() > kLargestContent) throw std::runtime_error("the package is too large");
        // Doubles the buffer, say from 4097 to 8194 bytes, but lets it reach no more than one byte
        // past the limit, which is enough for the check above to notice.
        room = std::min(content.size(), kLargestContent + 1 - content.size());
    }
}
