/*
 * Packs small pictures onto shared sheets and keeps track of who lies where. Pack gives a picture
 * a rim and its smaller copies, Add finds it a spot and queues the pixels as patches of the
 * sheet's texture, and the sheet's next upload sends them. Sheets and pictures share the Place
 * objects, so Tidy can move a picture by changing its place, without telling the owner. One lock
 * guards the list of sheets; the helpers above the public functions expect it to be held.
 */
#include "engine/draw/texture_sheets.h"

#include <mutex>
#include <utility>
#include <vector>

#include "engine/draw/texture_data.h"

namespace {

constexpr int largestPicture = 512;
constexpr Vec2 whole{SheetGrid::width, SheetGrid::height};
constexpr int rim = 4;  // each picture's edge goes on for so long: smaller copies don't bleed into each other
// With the picture itself. The rim of 4 pixels is 2 and then 1 wide in the smaller copies; one
// more would leave less than a pixel.
constexpr int copies = 3;

struct Sheet {
    std::shared_ptr<TextureData> texture;
    SheetGrid grid{};
    std::vector<std::shared_ptr<TextureSheets::Place>> places{};

    float Used() const {  // pixels
        float sum = 0;
        for (const auto& place : places) sum += place->room.x * place->room.y;
        return sum;
    }
    void Free(const TextureSheets::Place& place, SheetGrid::Spot spot) {
        grid.Free(spot, int(place.room.x), int(place.room.y));
    }
};

struct Sheets {
    std::mutex lock;
    std::vector<Sheet> sheets;
    bool news = false;
};
Sheets& all = *new Sheets;  // never destroyed: textures of static duration leave it after main()

// Sets only the corner, behind the rim; the width and height of the part come from Add and stay
// the same when the picture moves.
void Settle(TextureSheets::Place& place, const Sheet& sheet, SheetGrid::Spot spot) {
    place.sheet = sheet.texture;
    place.spot = spot;
    place.part.x = float(spot.x + rim) / whole.x;
    place.part.y = float(spot.y + rim) / whole.y;
}

// The pixels have a size but no bytes, so an upload makes the storage and sends only patches.
// Setting the copies by hand keeps the texture from making smaller ones out of nothing. The
// reference holds until another sheet is added or removed.
Sheet& AddSheet() {
    Sheet& sheet = all.sheets.emplace_back();
    sheet.texture = std::make_shared<TextureData>(Pixels{SheetGrid::width, SheetGrid::height, 4, {}, whole});
    sheet.texture->copies = copies;
    return sheet;
}

// On the oldest sheet that has room, so that later ones can empty again.
void FindRoom(const std::shared_ptr<TextureSheets::Place>& place) {
    const int width = int(place->room.x), height = int(place->room.y);
    const auto takes = [&](Sheet& sheet) {
        // Take already occupies the spot, so the search has to stop at the first sheet that takes
        // the picture.
        const auto spot = sheet.grid.Take(width, height);
        if (!spot) return false;
        Settle(*place, sheet, *spot);
        sheet.places.push_back(place);
        return true;
    };
    if (!std::ranges::any_of(all.sheets, takes)) takes(AddSheet());
}

// What the emptiest sheet's pictures would move to: none of it when they don't all fit on the others.
struct Move {
    std::shared_ptr<TextureSheets::Place> place;
    // Points into the list of sheets, which must not change until the moves are done.
    Sheet* to;
    SheetGrid::Spot spot;
};
// The spots are really taken while planning, so that two pictures can't get the same one. When one
// fits nowhere, all spots taken so far are given back.
std::vector<Move> PlanMoves(const Sheet& from) {
    std::vector<Move> moves;
    // High ones first: they leave fewer gaps.
    auto places = from.places;
    std::ranges::sort(places, std::greater{}, [](const auto& place) { return place->room.y; });
    for (const auto& place : places) {
        const auto takes = [&](Sheet& sheet) {
            if (&sheet == &from) return false;
            const auto spot = sheet.grid.Take(int(place->room.x), int(place->room.y));
            if (spot) moves.push_back({place, &sheet, *spot});
            return spot.has_value();
        };
        if (std::ranges::any_of(all.sheets, takes)) continue;
        for (const Move& move : moves) move.to->Free(*move.place, move.spot);
        return {};
    }
    return moves;
}

// The picture with its edge pixels repeated all around.
Pixels WithRim(const Pixels& from) {
    // Adds the rim on both sides and rounds up to a multiple of 4: 30 becomes 38 and then 40,
    // which halves evenly to 20 and 10.
    const auto room = [](int length) { return (length + 2 * rim + rim - 1) / rim * rim; };
    Pixels to{room(from.width), room(from.height), 4, {}, {}};
    to.bytes.resize(size_t(to.width) * size_t(to.height) * 4);
    const size_t row = size_t(from.width) * 4;
    for (int y = 0; y < to.height; y++) {
        // Rows above the picture repeat its first row and rows below it the last.
        const unsigned char* const old = &from.bytes[size_t(std::clamp(y - rim, 0, from.height - 1)) * row];
        unsigned char* next = &to.bytes[size_t(y) * size_t(to.width) * 4];
        for (int x = 0; x < rim; x++) next = std::copy_n(old, 4, next);
        next = std::copy_n(old, row, next);
        for (int x = rim + from.width; x < to.width; x++) next = std::copy_n(old + row - 4, 4, next);
    }
    return to;
}

}  // namespace

// Looks only at the measures, so the answer stays the same after the bytes have been packed away.
bool TextureSheets::Takes(const Pixels& pixels) {
    return pixels.channels == 4 && std::max(pixels.width, pixels.height) <= largestPicture;
}

std::vector<Pixels> TextureSheets::Pack(const Pixels& pixels) {
    std::vector<Pixels> packed;
    packed.reserve(copies);
    packed.push_back(WithRim(pixels));
    while (packed.size() < size_t{copies}) packed.push_back(PictureFile::Shrunk(packed.back(), 2));
    return packed;
}

std::shared_ptr<const TextureSheets::Place> TextureSheets::Add(Vec2 size, std::vector<Pixels> packed) {
    const std::lock_guard hold(all.lock);
    const auto place = std::make_shared<Place>();
    place->part = {0, 0, size.x / whole.x, size.y / whole.y};
    place->room = {float(packed.front().width), float(packed.front().height)};
    FindRoom(place);
    const auto [x, y] = place->spot;
    for (int level = 0; Pixels & copy : packed) {
        // The spot shrinks with the copy: 64, 40 becomes 32, 20 and then 16, 10.
        place->sheet->patches.push_back({level, x >> level, y >> level, std::move(copy)});
        level++;
    }
    all.news = true;
    return place;
}

// The null sheet means that the picture has its own texture, and the part counts in that: 30 x 30
// in 40 x 40 with its rim starts at 0.1 and is 0.75 wide.
std::shared_ptr<const TextureSheets::Place> TextureSheets::Apart(Vec2 size, const Pixels& withRim) {
    const auto width = float(withRim.width), height = float(withRim.height);
    return std::make_shared<Place>(
        Place{nullptr, {rim / width, rim / height, size.x / width, size.y / height}, {}, {}});
}

// A place from Apart is on no sheet, so nothing happens. A sheet that gets empty is removed at
// once; its texture has no home, so destroying it doesn't ask for this lock again.
void TextureSheets::Free(const std::shared_ptr<const Place>& place) {
    const std::lock_guard hold(all.lock);
    std::erase_if(all.sheets, [&](Sheet& sheet) {
        if (std::erase(sheet.places, place) == 0) return false;
        sheet.Free(*place, place->spot);
        return sheet.places.empty();
    });
}

std::shared_ptr<TextureData> TextureSheets::First() {
    const std::lock_guard hold(all.lock);
    return (all.sheets.empty() ? AddSheet() : all.sheets.front()).texture;
}

void TextureSheets::Tidy() {
    const std::lock_guard hold(all.lock);
    constexpr float wellPacked = 0.9f * whole.x * whole.y;
    float used = 0;
    for (const Sheet& sheet : all.sheets) used += sheet.Used();
    // With 3 sheets the pictures may fill up to 1.8 of them for a move to be tried. With a single
    // sheet that holds pictures, or with none, it ends here, so there is an emptiest one below.
    if (used > wellPacked * (float(all.sheets.size()) - 1)) return;
    const auto emptiest = std::ranges::min_element(all.sheets, {}, &Sheet::Used);
    const std::vector<Move> moves = PlanMoves(*emptiest);
    for (const auto& [place, to, spot] : moves) {
        // Has to be read before Settle overwrites the spot.
        const Rect old{float(place->spot.x), float(place->spot.y), place->room.x, place->room.y};
        to->texture->CopyFrom(*emptiest->texture, old, {float(spot.x), float(spot.y)});
        Settle(*place, *to, spot);
        to->places.push_back(place);
    }
    if (!moves.empty()) all.sheets.erase(emptiest);
}

void TextureSheets::Forget() {
    const std::lock_guard hold(all.lock);
    all.sheets.clear();
}

bool TextureSheets::TakeNews() {
    const std::lock_guard hold(all.lock);
    return std::exchange(all.news, false);
}
