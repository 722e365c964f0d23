#include "engine/draw/texture_sheets.h"

#include <mutex>
#include <utility>
#include <vector>

#include "engine/draw/texture_data.h"

// A sheet is made of blocks, a block of n x n equal cells, whatever n suits the first picture in it.
namespace {

constexpr int blockSide = 520, blocksAcross = 4, side = blockSide * blocksAcross;
constexpr int rim = 4;  // each picture's edge goes on for so long: smaller copies don't bleed into each other
constexpr int mostCells = 8, copies = 3;

struct Block {
    int cells = 0;  // across; 0: unused
    uint64_t taken = 0;
};
struct Sheet {
    std::shared_ptr<TextureData> texture;
    Block blocks[blocksAcross * blocksAcross];
};

struct Sheets {
    std::mutex lock;
    std::vector<Sheet> sheets;
    bool news = false;
};
Sheets& all = *new Sheets;  // never destroyed: textures of static duration leave it after main()

int CellSide(int cells) { return blockSide / cells / rim * rim; }

int CellsFor(const Pixels& pixels) {
    const int needed = std::max(pixels.width, pixels.height) + 2 * rim;
    int cells = mostCells;
    while (cells > 1 && CellSide(cells) < needed) cells--;
    return cells;
}

bool TakeCell(Sheet& sheet, int cells, TextureSheets::Place& place) {
    const uint64_t full = cells == 8 ? ~uint64_t(0) : (uint64_t(1) << (cells * cells)) - 1;
    int best = -1;
    for (int i = 0; i < blocksAcross * blocksAcross; i++) {
        const Block& block = sheet.blocks[i];
        if (block.cells == cells && block.taken != full) {
            best = i;
            break;
        }
        if (block.taken == 0 && best < 0) best = i;
    }
    if (best < 0) return false;
    Block& block = sheet.blocks[best];
    block.cells = cells;
    place.sheet = sheet.texture;
    place.block = best;
    for (place.cell = 0; block.taken >> place.cell & 1;) place.cell++;
    block.taken |= uint64_t(1) << place.cell;
    return true;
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
    return pixels.channels == 4 && std::max(pixels.width, pixels.height) + 2 * rim <= CellSide(1);
}

TextureSheets::Place TextureSheets::Add(const Pixels& pixels) {
    const std::lock_guard hold(all.lock);
    const int cells = CellsFor(pixels);
    Place place;
    bool found = false;
    for (size_t i = 0; i < all.sheets.size() && !found; i++) found = TakeCell(all.sheets[i], cells, place);
    if (!found) {
        Sheet& sheet = all.sheets.emplace_back();
        sheet.texture = std::make_shared<TextureData>(Pixels{side, side, 4, {}, {side, side}});
        sheet.texture->copies = copies;
        TakeCell(sheet, cells, place);
    }
    const int x = place.block % blocksAcross * blockSide + place.cell % cells * CellSide(cells);
    const int y = place.block / blocksAcross * blockSide + place.cell / cells * CellSide(cells);
    constexpr float k = 1.f / side;
    place.part = {float(x + rim) * k, float(y + rim) * k, float(pixels.width) * k, float(pixels.height) * k};
    Pixels copy = WithRim(pixels);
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
        if (sheet.texture == place.sheet) sheet.blocks[place.block].taken &= ~(uint64_t(1) << place.cell);
    std::erase_if(all.sheets, [](const Sheet& sheet) {
        return std::ranges::all_of(sheet.blocks, [](const Block& block) { return block.taken == 0; });
    });
}

void TextureSheets::Forget() {
    const std::lock_guard hold(all.lock);
    all.sheets.clear();
}

bool TextureSheets::TakeNews() {
    const std::lock_guard hold(all.lock);
    return std::exchange(all.news, false);
}
