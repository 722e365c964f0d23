/*
 * Keeps the list of sections and runs one of their three steps across it, in list order. Set
 * replaces the whole list.
 */
#include "game/core/seams/account_section.h"

#include <string>

#include "engine/core/log.h"

namespace AccountSections {

static std::vector<AccountSection> sections;

void Set(std::vector<AccountSection> all) { sections = std::move(all); }

// `step` picks the member to run, and sections that left it empty are skipped. Arguments go by
// reference, so each gather writes into the caller's own record.
template <class Step, class... Args>
static void RunAll(Step step, const char* what, Args&... args) {
    for (const AccountSection& section : sections)
        if (const auto& run = section.*step)
            Guarded([&] { return std::string(what) + " of " + section.feature; }, [&] { run(args...); });
}

void Clear() { RunAll(&AccountSection::clear, "clearing"); }
void Apply(const UserInfo& record) { RunAll(&AccountSection::apply, "applying the account", record); }
void Gather(UserInfo& record) { RunAll(&AccountSection::gather, "gathering", record); }

}  // namespace AccountSections
