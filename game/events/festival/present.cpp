/*
 * Reads a gift's text into entries and tells their kinds apart by words in their names. ReadAll
 * splits the text at the bars and passes each piece to the reader its table needs: ReadCounted
 * wants a count everywhere, while ReadPrize lets outfits and appearances do without.
 */
#include "game/events/festival/present.h"

#include <algorithm>
#include <charconv>
#include <optional>

#include "engine/core/log.h"
#include "game/core/tools/joined.h"

// The order matters: "room1-style" is furniture because "room" is looked for first. A name with
// none of these words is an item.
present::Kind present::GetKind() const {
    const auto has = [this](const char* word) { return name.find(word) != std::string::npos; };
    if (has("room")) return Kind::Furniture;
    if (has("role")) return Kind::Outfit;
    return has("style") || has("weather") ? Kind::Appearance : Kind::Item;
}

static bool IsWorn(const present& entry) {
    return entry.GetKind() == present::Kind::Outfit || entry.GetKind() == present::Kind::Appearance;
}

// "coin_50" gives coin and 50. "coin" has no count and "coin_5x" is not a number to its end, so
// both are refused.
static std::optional<present> ReadCounted(const std::string& entry) {
    const std::vector<std::string> pieces = Joined::Split(entry, '_');
    if (pieces.size() < 2) return std::nullopt;
    present read{pieces[0]};
    const char* const end = pieces[1].data() + pieces[1].size();
    const auto [reached, error] = std::from_chars(pieces[1].data(), end, read.Count);
    return error == std::errc() && reached == end ? std::optional(read) : std::nullopt;
}

static std::optional<present> ReadPrize(const std::string& entry) {
    // Taken whole, so an underscore in the name of an outfit is not mistaken for the mark before a
    // count.
    if (present whole{entry, 1}; IsWorn(whole)) return whole;
    Log::Write("temp: " + entry);
    return ReadCounted(entry);
}

static Presents ReadAll(const std::string& text, std::optional<present> (*read)(const std::string&)) {
    Presents entries;
    for (const std::string& entry : Joined::Split(text, '|')) {
        const std::optional<present> one = read(entry);
        if (!one) {
            Log::Error("the present \"" + text + "\" can't be read");
            // One bad entry voids the whole gift, so it is not given in part.
            return {};
        }
        entries.push_back(*one);
    }
    return entries;
}

void CountedPresent::NoteCount(const Presents& entries) {
    if (!entries.empty() && !IsWorn(entries.front())) ShowCount = entries.front().Count;
    // Inside this struct the bare name means the text member, hence the leading colons. Furniture
    // anywhere in the gift lowers the flag, and nothing here raises it again.
    if (std::ranges::count(entries, ::present::Kind::Furniture, &::present::GetKind) > 0)
        _canShowCount = false;
}

Presents NationDaySignCellData::getPresent() {
    const Presents entries = ReadAll(present, ReadCounted);
    NoteCount(entries);
    return entries;
}

Presents ChrismasPresentData::getPresent() const { return ReadAll(present, ReadCounted); }

Presents NewYearPresent::getPresent() {
    const Presents entries = ReadAll(present, ReadPrize);
    NoteCount(entries);
    return entries;
}
