/*
 * Checks how packages are opened and unpacked at startup. LZMA4::Decompress has to return exactly
 * what was squeezed or throw, and JsonPackage::GetJsonFromPkg reads the opened bytes, which the
 * tests build with Content or piece by piece with Number. The type passed to it decides the
 * outcome: "json" leaves the entries in the returned PkgInfo, while "L" turns them into files with
 * a marker at res/data/<version>/L.dataok. Refusals are checked twice, by the exception and by the
 * marker that must not be there.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/files/files.h"
#include "game/core/tools/json.h"
#include "game/startup/packages/json_package.h"
#include "game/startup/packages/lzma4.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/startup_package.h"

using TestPackage::Content, TestPackage::Number, TestPackage::Packed;

class Packages : public StageTest {
protected:
    std::string At(const std::string& path) {
        return Files::Read(Files::Persistent() + "/" + path).value_or("(none)");
    }
};

TEST_F(Packages, OpensWhatTheServerSqueezed) {
    // The text takes 10 bytes in UTF-8 and doubles until it reaches 300,000, so it ends at 10 *
    // 2^15 = 327,680 bytes.
    std::string content = "圣诞节 ";
    while (content.size() < 300'000) content += content;
    const auto size = static_cast<int64_t>(content.size());
    EXPECT_EQ(LZMA4::Decompress(TestPackage::Squeezed(content, size)), content);
    EXPECT_EQ(LZMA4::Decompress(TestPackage::Squeezed(content, -1)), content);
    EXPECT_EQ(LZMA4::Decompress(TestPackage::Squeezed("", 0)), "");

    const std::string whole = TestPackage::Squeezed(content, size);
    std::string damaged = whole;
    // Inverting the bits changes each of these 40 bytes for certain, while the length stays as it
    // was.
    for (size_t i = 40; i < 80; i++) damaged[i] = static_cast<char>(~damaged[i]);
    for (const std::string& broken : {std::string(), whole.substr(0, 12), whole.substr(0, whole.size() / 2),
                                      damaged, std::string("<html>404 Not Found</html>")})
        EXPECT_THROW(LZMA4::Decompress(broken), std::runtime_error);
}

TEST_F(Packages, ASmallFileCannotFillThePhone) {
    // 65 << 20 is 68,157,440 spaces. The size passed is -1, so the refusal can't lean on a stated
    // length.
    EXPECT_THROW(LZMA4::Decompress(TestPackage::Squeezed(std::string(65 << 20, ' '), -1)),
                 std::runtime_error);
}

TEST_F(Packages, ConfigurationStaysInMemory) {
    const PkgInfo info =
        JsonPackage::GetJsonFromPkg(Content(7, {{"json/b.json", "{\"名\":1}"}, {"a", ""}}), "json");
    EXPECT_EQ(info.pkgver, 7);
    EXPECT_EQ(info.list, (std::vector<std::string>{"json/b.json", "a"}));
    EXPECT_EQ(info.data.at("json/b.json"), "{\"名\":1}");
    EXPECT_FALSE(Files::Exists(Files::Persistent() + "/a"));
    EXPECT_FALSE(Files::Exists(Files::Persistent() + "/res/data/7/json.dataok"));
}

TEST_F(Packages, LevelsBecomeFilesAndAMarker) {
    // The length 2 is needed because the bytes begin with a zero, where a plain C string would
    // end.
    JsonPackage::GetJsonFromPkg(Content(3, {{"L/L.json", "{}"}, {"L/deep/x.png", std::string("\0\xff", 2)}}),
                                "L");
    EXPECT_EQ(At("L/L.json"), "{}");
    EXPECT_EQ(At("L/deep/x.png"), std::string("\0\xff", 2));
    // The size is the number of entries, not of bytes: two files of two bytes each give 2.
    EXPECT_EQ(
        At("res/data/3/L.dataok"),
        R"({"pkgver":3,"size":2,"list":["L/L.json","L/deep/x.png"],"data":{"L/L.json":"","L/deep/x.png":""}})");

    // The files are of another version now, so the old marker may not count any more.
    JsonPackage::GetJsonFromPkg(Content(2, {{"L/L.json", "[]"}}), "L");
    EXPECT_EQ(At("L/L.json"), "[]");
    EXPECT_TRUE(Files::Exists(Files::Persistent() + "/res/data/2/L.dataok"));
    EXPECT_FALSE(Files::Exists(Files::Persistent() + "/res/data/3/L.dataok"));
}

TEST_F(Packages, WhatIsInPlaceIsNotWrittenAgain) {
    JsonPackage::GetJsonFromPkg(Content(1, {{"L/L.json", "{}"}}), "L");
    Files::MakeFolder(Files::Persistent() + "/L/L.json.unfinished");  // in the way of every write
    // Writing is blocked, so this passes only if the file is found unchanged and left alone. The
    // next call brings other text of the same length, which shows that comparing sizes would not
    // be enough.
    EXPECT_NO_THROW(JsonPackage::GetJsonFromPkg(Content(1, {{"L/L.json", "{}"}}), "L"));
    EXPECT_THROW(JsonPackage::GetJsonFromPkg(Content(1, {{"L/L.json", "[]"}}), "L"), std::runtime_error);
}

TEST_F(Packages, RefusesWhatCannotBeRight) {
    // Several cases put the good entry "ok" first, so a bad one must be noticed later in the list
    // too. "a/../../x" enters one folder and leaves two, which ends one level above the root.
    const std::pair<const char*, std::string> cases[] = {
        {"empty", ""},
        {"no entries but a count", Number(1) + Number(5)},
        {"negative count", Number(1) + Number(-1)},
        {"negative length", Number(1) + Number(1) + Number(1) + Number(-1) + "a"},
        {"data cut off", Content(1, {{"a", "12345"}}).substr(0, 18)},
        {"twice", Content(1, {{"ok", "1"}, {"ok", "2"}})},
        {"absolute", Content(1, {{"ok", "1"}, {"/tmp/x", "2"}})},
        {"up", Content(1, {{"ok", "1"}, {"a/../../x", "2"}})},
        {"a begun level", Content(1, {{"Game1/g1-00-001.prog", "[]"}})},
        {"a begun jigsaw", Content(1, {{"Game2/TextureGroup/g2-00-001", "[]"}})},
        {"in the way of saves", Content(1, {{"Game3", ""}})},
        {"another package", Content(1, {{"res/data/1/json.data", ""}})},
        {"saved progress", Content(1, {{"ok", "1"}, {"GameDB/db_user.dat", "2"}})},
    };
    for (const auto& [what, content] : cases) {
        EXPECT_THROW(JsonPackage::GetJsonFromPkg(content, "L"), std::runtime_error) << what;
        // All cases share one folder and version 1, so a marker left by one would show in those
        // after it as well.
        EXPECT_FALSE(Files::Exists(Files::Persistent() + "/res/data/1/L.dataok")) << what;
    }
}

TEST_F(Packages, WithoutRoomForAFileItIsNotUnpacked) {
    Files::Write(Files::Persistent() + "/L", "a file where a folder is needed");
    EXPECT_THROW(JsonPackage::GetJsonFromPkg(Content(1, {{"L/L.json", "{}"}}), "L"), std::runtime_error);
    EXPECT_FALSE(Files::Exists(Files::Persistent() + "/res/data/1/L.dataok"));
}
