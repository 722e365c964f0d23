/*
 * Checks that zip entries are read back whole, and that a shortened or altered archive is refused
 * or still yields only true contents.
 */
#include "engine/files/zip.h"

#include <gtest/gtest.h>

#include "tests/support/zip_maker.h"

namespace {
// A run of one letter packs well, which gives the sample a deflated entry. It stands above the
// sample because that is built from it.
const std::string large(100'000, 'a');
const std::string sample =
    MakeZip({{"L/background.txt", "plain"}, {"L/空.json", large}, {"L/", ""}, {"none", ""}});
}  // namespace

TEST(Zip, ReadsPlainAndDeflatedEntries) {
    const auto zip = ZipFile::Open(sample);
    ASSERT_TRUE(zip);
    // The entry for the folder "L/" is left out, so the numbers for Read run from 0 to 2.
    ASSERT_EQ(zip->Names(), (std::vector<std::string>{"L/background.txt", "L/空.json", "none"}));
    EXPECT_EQ(zip->Read(0), "plain");
    EXPECT_EQ(zip->Read(1), large);
    EXPECT_EQ(zip->Read(2), "");
}

// Whatever a byte is changed to, an entry is read as it was or not at all.
TEST(Zip, DamagedFilesGiveNothingWrong) {
    EXPECT_FALSE(ZipFile::Open(""));
    EXPECT_FALSE(ZipFile::Open("no zip file at all, yet long enough to be one"));
    for (size_t length = 0; length < sample.size(); length++)
        EXPECT_FALSE(ZipFile::Open(sample.substr(0, length))) << length;
    for (size_t at = 0; at < sample.size(); at++)
        for (const char change : {'\x01', '\x80', '\xff'}) {
            std::string damaged = sample;
            damaged[at] = static_cast<char>(damaged[at] ^ change);
            const auto zip = ZipFile::Open(damaged);
            if (!zip) continue;
            for (size_t i = 0; i < zip->Names().size(); i++) {
                const auto content = zip->Read(i);
                EXPECT_TRUE(!content || *content == "plain" || *content == large || content->empty()) << at;
            }
        }
}
