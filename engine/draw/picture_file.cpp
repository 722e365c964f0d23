/*
 * Reads PNG, JPEG and WebP from memory into rows of four bytes per pixel, choosing the decoder by
 * the first bytes and not by a file's name. Sizes are checked before room is taken, and a picture
 * that can't be read whole comes back empty. Decode then multiplies colours by alpha and shrinks
 * what is too large. SizeOf finds the size from a file's headers without decoding it.
 */
#include "engine/draw/picture_file.h"

#include <jpeglib.h>
#include <png.h>
#include <webp/decode.h>

// Only after jpeglib.h: its numbers depend on how the library was built.
#include <jerror.h>

#include <csetjmp>
#include <cstring>
#include <fstream>

#include "engine/core/memory.h"

namespace {

// A file that claims more than this is refused before any memory is taken for it.
constexpr int mostPixelsPerSide = 16384;
// At four bytes each that is 128 MB. A picture of 8000 by 4000 just passes; 16384 by 16384 passes
// the test of its sides but not this one.
constexpr int64_t mostPixels = 32'000'000;

bool IsSane(int64_t width, int64_t height) {
    return width > 0 && height > 0 && width <= mostPixelsPerSide && height <= mostPixelsPerSide &&
           width * height <= mostPixels;
}

Pixels Room(int width, int height) {
    Pixels pixels{width, height, 4, {}, {float(width), float(height)}};
    pixels.bytes.resize(size_t(width) * size_t(height) * 4);
    return pixels;
}

bool IsPng(std::string_view bytes) { return bytes.starts_with("\x89PNG\r\n\x1a\n"); }
bool IsJpg(std::string_view bytes) { return bytes.starts_with("\xff\xd8\xff"); }
bool IsWebp(std::string_view bytes) {
    // The length is tested first because substr throws when it starts beyond the end.
    return bytes.starts_with("RIFF") && bytes.size() > 8 && bytes.substr(8).starts_with("WEBP");
}

// Their libraries' memory goes also when there is none for the pixels.
struct PngImage : png_image {
    ~PngImage() { png_image_free(this); }
};
struct JpgImage : jpeg_decompress_struct {
    ~JpgImage() { jpeg_destroy_decompress(this); }
};

Pixels DecodePng(std::string_view bytes) {
    PngImage image{};
    image.version = PNG_IMAGE_VERSION;
    Pixels pixels;
    if (png_image_begin_read_from_memory(&image, bytes.data(), bytes.size()) &&
        IsSane(image.width, image.height)) {
        // Set after the beginning of the read, which fills in the file's own format; the library
        // then converts to this one.
        image.format = PNG_FORMAT_RGBA;
        pixels = Room(int(image.width), int(image.height));
        if (!png_image_finish_read(&image, nullptr, pixels.bytes.data(), 0, nullptr)) pixels = {};
    }
    return pixels;
}

struct JpgError : jpeg_error_mgr {
    std::jmp_buf back;
};

// The library reports errors by jumping, so nothing with a destructor may live in this frame.
bool ReadJpg(jpeg_decompress_struct& jpg, JpgError& error, std::string_view bytes, Pixels& pixels) {
    // Gives 0 at first and goes on; a later error jumps back here with 1. The pixels belong to the
    // caller, so their memory is freed there even after a jump.
    if (setjmp(error.back)) return false;
    jpeg_create_decompress(&jpg);
    jpeg_mem_src(&jpg, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
    jpeg_read_header(&jpg, TRUE);
    if (!IsSane(jpg.image_width, jpg.image_height)) return false;
    jpg.out_color_space = JCS_EXT_RGBA;
    jpeg_start_decompress(&jpg);
    pixels = Room(int(jpg.output_width), int(jpg.output_height));
    // The library advances output_scanline itself, and the row's address follows from it.
    while (jpg.output_scanline < jpg.output_height) {
        JSAMPROW row = pixels.bytes.data() + size_t(jpg.output_scanline) * jpg.output_width * 4;
        jpeg_read_scanlines(&jpg, &row, 1);
    }
    return true;
}

Pixels DecodeJpg(std::string_view bytes) {
    JpgError error;
    JpgImage jpg{};
    jpg.err = jpeg_std_error(&error);
    // The library's own handler would end the whole program.
    error.error_exit = [](j_common_ptr at) { std::longjmp(static_cast<JpgError*>(at->err)->back, 1); };
    // The library would paint what is missing grey, and only warn.
    error.emit_message = [](j_common_ptr at, int) {
        // Both mean that data is missing, so they count as errors here. Other warnings leave the
        // picture as it is.
        if (at->err->msg_code == JWRN_JPEG_EOF || at->err->msg_code == JWRN_HIT_MARKER)
            at->err->error_exit(at);
    };
    Pixels pixels;
    const bool whole = ReadJpg(jpg, error, bytes, pixels);
    return whole ? std::move(pixels) : Pixels{};
}

Pixels DecodeWebp(std::string_view bytes) {
    const auto* data = reinterpret_cast<const uint8_t*>(bytes.data());
    int width = 0, height = 0;
    if (!WebPGetInfo(data, bytes.size(), &width, &height) || !IsSane(width, height)) return {};
    Pixels pixels = Room(width, height);
    const bool whole =
        WebPDecodeRGBAInto(data, bytes.size(), pixels.bytes.data(), pixels.bytes.size(), width * 4);
    return whole ? std::move(pixels) : Pixels{};
}

// The first byte weighs most: 0x02 0x80 gives 2 * 256 + 128 = 640.
int BigEndian(const unsigned char* at, int count) {
    int value = 0;
    for (int i = 0; i < count; i++) value = value << 8 | at[i];
    return value;
}

// Walks the segments up to the one that tells the size.
Vec2 SizeOfJpg(std::ifstream& file) {
    // Past the two bytes that open every JPEG; from there on each segment starts with a marker and
    // its length.
    file.seekg(2);
    unsigned char head[9];
    while (file.read(reinterpret_cast<char*>(head), 4) && head[0] == 0xff) {
        // Markers from c0 to cf describe the frame, except these three, which carry no size.
        const bool isFrame =
            head[1] >= 0xc0 && head[1] <= 0xcf && head[1] != 0xc4 && head[1] != 0xc8 && head[1] != 0xcc;
        if (isFrame) {
            if (!file.read(reinterpret_cast<char*>(head + 4), 5)) break;
            // After one byte of precision the height comes before the width.
            return {float(BigEndian(head + 7, 2)), float(BigEndian(head + 5, 2))};
        }
        // The length includes its own two bytes, which have been read: 16 means 14 more to skip.
        file.seekg(BigEndian(head + 2, 2) - 2, std::ios::cur);
    }
    return {};
}

// The usual way of shrinking. Every other channel of a pixel at once: each has room for a sum beside it.
void Halve(const Pixels& from, Pixels& to) {
    // Two channels of 8 bits sit 16 apart. Four of them add up to at most 1020, which can't spill
    // into the neighbour; after the shift the mask removes bits that slid down from it. Means are
    // rounded down.
    constexpr uint32_t channels = 0x00ff00ff;
    const size_t row = size_t(from.width) * 4;
    const auto pixel = [](const unsigned char* at) {
        uint32_t value;
        std::memcpy(&value, at, sizeof value);
        return value;
    };
    unsigned char* mean = to.bytes.data();
    for (size_t y = 0; y < size_t(to.height); y++) {
        // Two old rows make a new one. An odd last row or column is left out: a width of 5 becomes
        // 2, from the first four.
        const unsigned char* old = from.bytes.data() + 2 * y * row;
        for (int x = 0; x < to.width; x++, old += 8, mean += 4) {
            const uint32_t a = pixel(old), b = pixel(old + 4), c = pixel(old + row), d = pixel(old + row + 4);
            const uint32_t even = (a & channels) + (b & channels) + (c & channels) + (d & channels);
            const uint32_t odd =
                (a >> 8 & channels) + (b >> 8 & channels) + (c >> 8 & channels) + (d >> 8 & channels);
            const uint32_t all = (even >> 2 & channels) | (odd >> 2 & channels) << 8;
            std::memcpy(mean, &all, sizeof all);
        }
    }
}

}  // namespace

namespace PictureFile {

Pixels Decode(std::string_view bytes, int largest) {
    Memory::MakeRoom();
    Pixels pixels = IsPng(bytes)    ? DecodePng(bytes)
                    : IsJpg(bytes)  ? DecodeJpg(bytes)
                    : IsWebp(bytes) ? DecodeWebp(bytes)
                                    : Pixels{};
    // JPEG has no alpha, so the pass is spared. It comes before shrinking, as otherwise the colour
    // of transparent pixels would bleed into the mean.
    if (!IsJpg(bytes)) MultiplyByAlpha(pixels);
    const int side = std::max(pixels.width, pixels.height);
    // Rounded up so that the result fits: 5000 with a limit of 2048 gives 3, and 1666 pixels; a
    // factor of 2 would leave 2500.
    if (side > largest) return Shrunk(pixels, (side + largest - 1) / largest);
    return pixels;
}

Vec2 SizeOf(const std::string& fullPath) {
    std::ifstream file(fullPath, std::ios::binary);
    char head[64] = {};
    file.read(head, sizeof head);
    const std::string_view bytes(head, size_t(file.gcount()));
    const auto* raw = reinterpret_cast<const unsigned char*>(head);
    // A PNG's first chunk has its width at byte 16 and its height at 20.
    if (IsPng(bytes)) return {float(BigEndian(raw + 16, 4)), float(BigEndian(raw + 20, 4))};
    int width = 0, height = 0;
    if (IsWebp(bytes) && WebPGetInfo(raw, bytes.size(), &width, &height))
        return {float(width), float(height)};
    // A file shorter than the buffer has set the stream's failure flags, and reads would fail
    // until they are cleared.
    file.clear();
    return IsJpg(bytes) ? SizeOfJpg(file) : Vec2{};
}

void MultiplyByAlpha(Pixels& pixels) {
    for (size_t i = 0; i + 3 < pixels.bytes.size(); i += 4) {
        unsigned char* const p = &pixels.bytes[i];
        if (p[3] == 255) continue;
        // Adding 127 rounds to the nearest. This must run once per picture, since a second pass
        // would darken it again.
        for (int c = 0; c < 3; c++) p[c] = static_cast<unsigned char>((p[c] * p[3] + 127) / 255);
    }
}

bool SavePng(const std::string& fullPath, const Pixels& opaque) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(opaque.width);
    image.height = static_cast<png_uint_32>(opaque.height);
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    return png_image_write_to_file(&image, fullPath.c_str(), 0, opaque.bytes.data(), 0, nullptr);
}

}  // namespace PictureFile

Pixels PictureFile::Shrunk(const Pixels& from, int factor) {
    // At least one pixel remains: 3000 by 2 with factor 3 gives 1000 by 1.
    Pixels to = Room(std::max(1, from.width / factor), std::max(1, from.height / factor));
    to.storedSize = from.storedSize;
    // Halve always reads two rows and two columns, so pictures one pixel thin take the general
    // way.
    if (factor == 2 && from.width > 1 && from.height > 1) {
        Halve(from, to);
        return to;
    }
    for (int y = 0; y < to.height; y++)
        for (int x = 0; x < to.width; x++) {
            int sum[4] = {}, count = 0;
            // Blocks end at the picture's edge, and the sum is divided by the pixels really
            // counted: in that example 3 by 2, so 6 and not 9.
            for (int v = y * factor; v < std::min((y + 1) * factor, from.height); v++)
                for (int u = x * factor; u < std::min((x + 1) * factor, from.width); u++, count++)
                    for (int c = 0; c < 4; c++)
                        sum[c] += from.bytes[(size_t(v) * size_t(from.width) + size_t(u)) * 4 + size_t(c)];
            for (int c = 0; c < 4; c++)
                to.bytes[(size_t(y) * size_t(to.width) + size_t(x)) * 4 + size_t(c)] =
                    static_cast<unsigned char>(sum[c] / count);
        }
    return to;
}
