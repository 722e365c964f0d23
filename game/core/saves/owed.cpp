/*
 * Keeps the debts as one JSON array in a preference, each with a number, a kind and what to give.
 * Note appends one and hands back its number; Settle crosses that number out and returns the
 * content, so a second call finds nothing. PayAll, at a given moment, moves a payer's older
 * preference into the list, then settles and pays each debt of its kind.
 */
#include "game/core/saves/owed.h"

#include <algorithm>
#include <utility>

#include "engine/files/preferences.h"

namespace Owed {

static constexpr const char *listKey = "owed", *kindName = "kind", *whatName = "what", *numberName = "number";
static std::vector<Payer> payers;

static Json Debts() {
    Json debts = ParseJson(Preferences::GetString(listKey));
    return debts.is_array() ? debts : Json::array();
}

static void Store(const Json& debts) {
    debts.empty() ? Preferences::Delete(listKey) : Preferences::SetString(listKey, JsonText(debts));
    Preferences::Save();
}

// Never one that was used in this run: an old pop-up may still hold it.
static int NewNumber(const Json& debts) {
    // Starts at 0 in each run: with 4 stored the next is 5. Once 5 is settled the next is 6, as
    // `last` remembers it.
    static int last = 0;
    for (const Json& debt : debts) last = std::max(last, IntIn(debt, numberName));
    return ++last;
}

int Note(const std::string& kind, Json what) {
    Json debts = Debts();
    const int number = NewNumber(debts);
    debts.push_back({{numberName, number}, {kindName, kind}, {whatName, std::move(what)}});
    Store(debts);
    return number;
}

std::optional<Json> Settle(int number) {
    Json debts = Debts();
    const auto debt =
        std::ranges::find_if(debts, [&](const Json& entry) { return IntIn(entry, numberName) == number; });
    if (debt == debts.end()) return std::nullopt;
    Json what = ValueIn(*debt, whatName);
    debts.erase(debt);
    Store(debts);
    return what;
}

void SetPayers(std::vector<Payer> all) { payers = std::move(all); }

static void TakeOver(const Payer& payer) {
    if (payer.oldKey.empty() || !Preferences::Has(payer.oldKey)) return;
    Note(payer.kind, ParseJson(Preferences::GetString(payer.oldKey)));
    Preferences::Delete(payer.oldKey);
}

void PayAll(When now) {
    for (const Payer& payer : payers) {
        if (payer.when != now) continue;
        TakeOver(payer);
        // Walks a copy, so Settle can change the stored list meanwhile. Crossed out before pay
        // runs, a debt can't be paid again from inside it.
        for (const Json& debt : Debts())
            if (TextIn(debt, kindName) == payer.kind)
                if (const auto what = Settle(IntIn(debt, numberName))) payer.pay(*what);
    }
}

}  // namespace Owed
