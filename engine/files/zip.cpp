/*
 * Reads zip archives that are held in memory. Open finds the end record, walks the directory it
 * points to and lets ReadEntry check each entry; one that fails refuses the whole archive. Names
 * and entries grow together, so an index into Names fits Read, which unpacks on demand and
 * compares the checksum. Entries hold offsets into `bytes`, not pointers, so they stay right when
 * a ZipFile is moved.
 */
#include "engine/files/zip.h"

#include <zlib.h>

#include <algorithm>

namespace {

constexpr size_t largestEntry = 64u << 20;
constexpr size_t mostPacked = 1100;  // deflate can't shrink anything further than this

constexpr uint32_t endMark = 0x06054b50, entryMark = 0x02014b50, fileMark = 0x04034b50;
constexpr size_t endSize = 22, entrySize = 46, fileSize = 30, longestComment = 0xffff;
constexpr uint32_t encryptedFlag = 1;

// A little-endian number of so many bytes; 0 past the end.
uint32_t Number(std::string_view bytes, size_t at, size_t count) {
    uint32_t number = 0;
    for (size_t i = 0; i < count && at + i < bytes.size(); i++)
        number |= static_cast<uint32_t>(static_cast<unsigned char>(bytes[at + i])) << (8 * i);
    return number;
}

// The directory stands at the end, followed only by a comment of any length.
size_t FindEnd(std::string_view bytes) {
    if (bytes.size() < endSize) return bytes.npos;
    // The window reaches back over the longest comment: for 100000 bytes, last is 99978 and first
    // is 34443.
    const size_t last = bytes.size() - endSize, first = last - std::min(last, longestComment);
    // Runs backwards over both ends of the window. Comparing before the decrement ends it at 0
    // without wrapping round.
    for (size_t at = last + 1; at-- > first;)
        if (Number(bytes, at, 4) == endMark) return at;
    return bytes.npos;
}

bool Inflate(std::string_view packed, std::string& content) {
    z_stream stream{};
    // Negative window bits mean raw deflate, without a zlib header, as zip entries hold it.
    if (inflateInit2(&stream, -MAX_WBITS) != Z_OK) return false;
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
    stream.avail_in = static_cast<uInt>(packed.size());
    stream.next_out = reinterpret_cast<Bytef*>(content.data());
    stream.avail_out = static_cast<uInt>(content.size());
    const int result = inflate(&stream, Z_FINISH);
    inflateEnd(&stream);
    // The buffer has just the announced size: a longer stream doesn't reach its end in it, and a
    // shorter one fails the count.
    return result == Z_STREAM_END && stream.total_out == content.size();
}

}  // namespace

std::optional<ZipFile> ZipFile::Open(std::string bytes) {
    ZipFile zip;
    zip.bytes = std::move(bytes);
    const size_t end = FindEnd(zip.bytes);
    if (end == std::string::npos) return std::nullopt;
    size_t at = Number(zip.bytes, end + 16, 4);
    for (uint32_t left = Number(zip.bytes, end + 10, 2); left > 0; left--)
        if (!zip.ReadEntry(at)) return std::nullopt;
    return zip;
}

// Moves `at` on to the next entry, but only when this one is accepted.
bool ZipFile::ReadEntry(size_t& at) {
    if (at + entrySize > bytes.size() || Number(bytes, at, 4) != entryMark) return false;
    const uint32_t flags = Number(bytes, at + 8, 2), method = Number(bytes, at + 10, 2);
    Entry entry{0, Number(bytes, at + 20, 4), Number(bytes, at + 24, 4), Number(bytes, at + 16, 4),
                method == Z_DEFLATED};
    const size_t nameSize = Number(bytes, at + 28, 2), file = Number(bytes, at + 42, 4);
    const size_t next = at + entrySize + nameSize + Number(bytes, at + 30, 2) + Number(bytes, at + 32, 2);
    if (next > bytes.size() || (flags & encryptedFlag) || (method != 0 && !entry.deflated)) return false;
    if (file + fileSize > bytes.size() || Number(bytes, file, 4) != fileMark) return false;
    // The header before the data has name and extra lengths of its own, which may differ from the
    // directory's, so the start is worked out from these.
    entry.start = file + fileSize + Number(bytes, file + 26, 2) + Number(bytes, file + 28, 2);
    if (entry.start + entry.packedSize > bytes.size() || entry.size > largestEntry) return false;
    // Read reserves the announced size before it unpacks, so a false one has to be caught here: 10
    // deflated bytes can hold at most 11000, and a claim of 20000 is refused.
    const size_t mostHeld = entry.deflated ? entry.packedSize * mostPacked : entry.packedSize;
    if (entry.size > mostHeld || (!entry.deflated && entry.size != entry.packedSize)) return false;

    const std::string name = bytes.substr(at + entrySize, nameSize);
    // A name with a slash at its end is a folder: checked like the rest, but not listed.
    if (!name.ends_with('/')) {
        names.push_back(name);
        entries.push_back(entry);
    }
    at = next;
    return true;
}

std::optional<std::string> ZipFile::Read(size_t index) const {
    // An index past the end throws.
    const Entry& entry = entries.at(index);
    const std::string_view packed = std::string_view(bytes).substr(entry.start, entry.packedSize);
    std::string content;
    if (entry.deflated) {
        content.resize(entry.size);
        if (!Inflate(packed, content)) return std::nullopt;
    } else {
        content = packed;
    }
    const uLong checksum =
        crc32(0, reinterpret_cast<const Bytef*>(content.data()), static_cast<uInt>(content.size()));
    return checksum == entry.checksum ? std::optional(std::move(content)) : std::nullopt;
}
