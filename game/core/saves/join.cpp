/*
 * Joins a value from the phone with the account's, with a set of helpers for each form of text:
 * separated lists, names with a mark behind them, JSON objects and rows of numbers. The joining
 * functions take the phone's value first and the account's second, and the order matters where one
 * side wins. Coupons also depends on a preference, and Outfits on the renaming in
 * DecorationRecord.
 */
#include "game/core/saves/join.h"

#include "engine/files/preferences.h"
#include "game/core/saves/count_keys.h"
#include "game/core/saves/decoration_record.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/joined.h"
#include "game/core/tools/json.h"

namespace Join {

// If the account had 10 when last read or saved and still has 10, a phone with 4 keeps 4; if the
// account now has 12, the result is 12. The default of -1 keeps a missing preference from matching
// an account with 0.
int Coupons(const int& phone, const int& account) {
    return account == Preferences::GetInt(CountKey::couponsInAccount, -1) ? phone : Larger(phone, account);
}

using Names = std::vector<Text>;

// The first list keeps its order, and new names of the second follow it. Callers pass the
// account's first.
static Names Either(Names all, const Names& more) {
    for (const Text& name : more)
        if (std::ranges::find(all, name) == all.end()) all.push_back(name);
    return all;
}

static Text Lists(const Text& phone, const Text& account, char separator) {
    return Joined::Join(Either(Joined::Entries(account, separator), Joined::Entries(phone, separator)),
                        separator);
}

Text Levels(const Text& phone, const Text& account) { return Lists(phone, account, '|'); }
Text Furniture(const Text& phone, const Text& account) { return Lists(phone, account, ','); }
// Doesn't use Lists, which would count the old and the new name of one outfit as two.
Text Outfits(const Text& phone, const Text& account) {
    return Joined::Join(DecorationRecord::UnderPresentNames(account + ',' + phone), ',');
}
Text Days(const Text& phone, const Text& account) { return '|' + Lists(phone, account, '|'); }

// ---- names that are each followed by a mark; a last one without it may have been cut short

static Names Marked(const Text& text, const Text& mark) {
    // "3_present13_present" gives 3 and 13; text behind the last mark isn't returned.
    Names names;
    for (size_t from = 0, to; (to = text.find(mark, from)) != text.npos; from = to + mark.size())
        names.push_back(text.substr(from, to - from));
    return names;
}

static Text EitherMarked(const Text& phone, const Text& account, const Text& mark) {
    Text all;
    for (const Text& name : Either(Marked(account, mark), Marked(phone, mark))) all += name + mark;
    return all;
}

Text VideoLevels(const Text& phone, const Text& account) { return EitherMarked(phone, account, "|"); }
Text Presents(const Text& phone, const Text& account) { return EitherMarked(phone, account, "_present"); }

// ---- JSON

static Json ObjectIn(const Text& text) {
    const Json object = ParseJson(text);
    return object.is_object() ? object : Json::object();
}

static Text TextOrNone(const Json& object) { return object.empty() ? "" : JsonText(object); }

// An empty expiry means for ever and beats everything, while nothing beats an empty other. A date
// that can't be read never wins, but loses to one that can. Equal dates give false, so the
// account's entry stays.
static bool Outlasts(const Text& expiry, const Text& other) {
    if (expiry.empty() || other.empty()) return expiry.empty();
    DateTime end, otherEnd;
    return Dates::Parse(expiry, end) && (!Dates::Parse(other, otherEnd) || end > otherEnd);
}

Text Themes(const Text& phone, const Text& account) {
    Json all = ObjectIn(account);
    const Json own = ObjectIn(phone);
    for (const auto& [name, expiry] : own.items())
        if (!all.contains(name) || Outlasts(TextOf(expiry), TextIn(all, name))) all[name] = expiry;
    return TextOrNone(all);
}

Text Choices(const Text& phone, const Text& account) {
    Json all = ObjectIn(account);
    // The phone's entries overwrite the account's under the same key; keys that only the account
    // has remain.
    all.update(ObjectIn(phone));
    return TextOrNone(all);
}

// ---- rows of numbers

// A row that is shorter than the other has nothing to say about the rest.
template <class Rule>
static Text Rows(const Text& phone, const Text& account, Rule join) {
    // Starts from the phone's row and appends what only the account's has. With each larger taken,
    // "1|5" and "3|2|7" give "3|5|7".
    Names row = Joined::Entries(phone, '|');
    const Names theirs = Joined::Entries(account, '|');
    for (size_t i = 0; i < theirs.size(); i++)
        if (i >= row.size())
            row.push_back(theirs[i]);
        else if (join(i, theirs.size()))
            row[i] = std::to_string(std::max(CFunc::ObjToInt32(row[i]), CFunc::ObjToInt32(theirs[i])));
    return Joined::Join(row, '|');
}

Text EachLarger(const Text& phone, const Text& account) {
    return Rows(phone, account, [](size_t, size_t) { return true; });
}

// In the first half the phone's number stands, in the second the larger: phone "1|0|0|1" and
// account "5|5|1|0" give "1|0|1|1". The half is measured on the account's row.
Text Stock(const Text& phone, const Text& account) {
    return Rows(phone, account, [](size_t at, size_t count) { return at >= count / 2; });
}

}  // namespace Join
