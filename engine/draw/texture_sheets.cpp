#include "engine/draw/texture_sheets.h"

#include <mutex>
#include <utility>
#include <vector>

#include "engine/draw/texture_data.h"

namespace {

constexpr int side = 2048, largestPicture = 512;
constexpr int rim = 4;  // each picture's edge goes on for so long: smaller copies don't bleed into each other
constexpr int copies = 3;

struct Sheet {
    std::shared_ptr<TextureData> texture;
    Shelves shelves{side};
};

struct Sheets {
    std::mutex lock;
    std::vector<Sheet> sheets;
    bool news = false;
};
Sheets& all = *new Sheets;  // never destroyed: textures of static duration leave it after main()

// The oldest sheet that has room, so that later ones can empty again.
TextureSheets::Place FindRoom(int width, int height) {
    for (Sheet& sheet : all.sheets)
        if (const auto spot = sheet.shelves.Take(width, height)) return {sheet.texture, {}, *spot};
    Sheet& sheet = all.sheets.emplace_back();
    sheet.texture = std::make_shared<TextureData>(Pixels{side, side, 4, {}, {side, side}});
    sheet.texture->copies = copies;
    return {sheet.texture, {}, *sheet.shelves.Take(width, height)};
}

// The picture with its edge pixels repeated all around.
Pixels WithRim(const Pixels& from) {
    const auto whole = [](int length) { return (length + 2 * rim + rim - 1) / rim * rim; };
    Pixels to{whole(from.width), whole(from.height), 4, {}, {}};
    to.bytes.resize(size_t(to.width) * size_t(to.height) * 4);
    const size_t row = size_t(from.width) * 4;
    for (int y = 0; y < to.height; y++) {
        const unsigned char* const old = &from.bytes[size_t(std::clamp(y - rim, 0, from.height - 1)) * row];
        unsigned char* next = &to.bytes[size_t(y) * size_t(to.width) * 4];
        for (int x = 0; x < rim; x++) next = std::copy_n(old, 4, next);
        next = std::copy_n(old, row, next);
        for (int x = rim + from.width; x < to.width; x++) next = std::copy_n(old + row - 4, 4, next);
    }
    return to;
}

}  // namespace

bool TextureSheets::Takes(const Pixels& pixels) {
    return pixels.channels == 4 && std::max(pixels.width, pixels.height) <= largestPicture;
}

TextureSheets::Place TextureSheets::Add(const Pixels& pixels) {
    const std::lock_guard hold(all.lock);
    Pixels copy = WithRim(pixels);
    Place place = FindRoom(copy.width, copy.height);
    const auto [x, y] = place.spot;
    constexpr float k = 1.f / side;
    place.part = {float(x + rim) * k, float(y + rim) * k, float(pixels.width) * k, float(pixels.height) * k};
    for (int level = 0; level < copies; level++) {
        Pixels half = level + 1 < copies ? PictureFile::Shrunk(copy, 2) : Pixels{};
        place.sheet->patches.push_back({level, x >> level, y >> level, std::move(copy)});
        copy = std::move(half);
    }
    all.news = true;
    return place;
}

void TextureSheets::Free(const Place& place) {
    const std::lock_guard hold(all.lock);
    for (Sheet& sheet : all.sheets)
        if (sheet.texture == place.sheet) sheet.shelves.Free(place.spot);
    std::erase_if(all.sheets, [](const Sheet& sheet) { return sheet.shelves.IsEmpty(); });
}

void TextureSheets::Forget() {
    const std::lock_guard hold(all.lock);
    all.sheets.clear();
}

bool TextureSheets::TakeNews() {
    const std::lock_guard hold(all.lock);
    return std::exchange(all.news, false);
}
