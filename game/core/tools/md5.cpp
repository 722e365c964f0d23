/*
 * Computes the MD5 digest of a text as 32 lowercase hex digits. Md5 pads a copy to whole blocks of
 * 64 bytes and feeds them in order to Digest, which updates the four running words in place. Each
 * block therefore depends on all before it.
 */
#include "game/core/tools/md5.h"

#include <array>
#include <bit>
#include <cmath>
#include <cstdint>

#include "engine/core/format.h"

using Block = std::array<uint32_t, 4>;

static uint32_t WordAt(std::string_view bytes, size_t at) {
    uint32_t word = 0;
    // The lowest byte comes first, so the loop starts at the last: 01 02 00 00 gives 0x0201.
    // Without the unsigned cast, bytes from 0x80 up would spread their sign over the word.
    for (size_t i = 4; i-- > 0;) word = word << 8 | static_cast<unsigned char>(bytes[at + i]);
    return word;
}

static void Digest(Block& sum, std::string_view bytes, size_t from) {
    static constexpr int turns[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};
    auto [a, b, c, d] = sum;
    for (uint32_t i = 0; i < 64; i++) {
        uint32_t mix = 0, word = 0;
        switch (i / 16) {
            case 0:
                mix = (b & c) | (~b & d), word = i;
                break;
            case 1:
                mix = (d & b) | (~d & c), word = 5 * i + 1;
                break;
            case 2:
                mix = b ^ c ^ d, word = 3 * i + 5;
                break;
            default:
                mix = c ^ (b | ~d), word = 7 * i;
        }
        const auto constant = static_cast<uint32_t>(std::floor(std::abs(std::sin(i + 1.0)) * 4294967296.0));
        // The sums wrap at 2^32, as the digest requires. `word` is brought into the block's 16
        // words here: turn 16 has 5 * 16 + 1 = 81 and reads word 1.
        const uint32_t sumOfAll = a + mix + constant + WordAt(bytes, from + word % 16 * 4);
        a = d, d = c, c = b;
        b += std::rotl(sumOfAll, turns[i / 16][i % 4]);
    }
    sum = {sum[0] + a, sum[1] + b, sum[2] + c, sum[3] + d};
}

std::string Md5(std::string_view bytes) {
    std::string padded(bytes);
    padded += '\x80';
    while (padded.size() % 64 != 56) padded += '\0';
    // The padding stops 8 bytes short of a full block to leave room for the length in bits, lowest
    // byte first. A text of 55 bytes still fits one block; one of 56 needs two. The length is that
    // of the text before padding.
    for (int i = 0; i < 8; i++) padded += static_cast<char>(uint64_t{bytes.size()} * 8 >> (8 * i));

    Block sum{0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476};
    for (size_t from = 0; from < padded.size(); from += 64) Digest(sum, padded, from);

    std::string text;
    for (const uint32_t word : sum)
        for (int i = 0; i < 4; i++) text += Format("{:02x}", word >> (8 * i) & 0xFF);
    return text;
}
