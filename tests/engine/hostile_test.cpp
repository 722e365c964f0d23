// Data that would hang the game, or take all its memory, if it were believed.
#include <zlib.h>

#include "engine/draw/picture_file.h"
#include "engine/files/built_in.h"
#include "engine/files/files.h"
#include "engine/motion/skeleton.h"
#include "engine/web/web.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/small_server.h"

using HostileData = StageTest;

TEST_F(HostileData, ScenesAndMotionEnd) {
    BuiltIn::SetFolder(folder);
    // Self holds four more of itself, so unbounded building would make 4, 16, 64 nodes and so on
    // with each level.
    Files::Write(folder + "/templates/Self.scene", "A\n  B : Self\n  C : Self\n  D : Self\n  E : Self\n");
    Files::Write(folder + "/quick.skeleton",
                 "bone root\nanimation a seconds=1e-30\nanimation b seconds=nan\n");
    Files::Write(folder + "/particles/flood.particles",
                 "emitter\n  pictures none\n  warm 1e9\n  rate 1e30\n  loop yes\n  bursts 0:2000000000\n");
    // Refused means that at least one fault is logged. The toggle that marks itself is allowed,
    // but showing its mark must not go round in circles.
    const struct {
        const char* what;
        std::string scene;
        bool isRefused;
    } cases[] = {
        {"a template that holds itself", "A : Self\n", true},
        {"endless brackets", "A pos=" + std::string(100'000, '['), true},
        {"no number", "A pos=inf,nan\n", true},
        {"a toggle that is its own mark", "A\n  + Toggle onMark=A offMark=A\n", false},
    };
    for (const auto& each : cases) {
        Build(each.scene);
        Frame();
        // TakeFaults also empties the list, so each case is judged by its own faults.
        EXPECT_EQ(!TakeFaults().empty(), each.isRefused) << each.what;
    }

    Build("A\n  + Skeleton data=quick\nB\n  + Particles effect=flood playAtStart=yes\n");
    const Ref<Skeleton> figure = Stage::Find("A")->Get<Skeleton>();
    int laps = 0;
    figure->onComplete.Add({figure.Get(), [&](int, const std::string&) { laps++; }});
    // One lap lasts 1e-30 seconds, so a single frame would hold an astronomical number of them.
    // Some must be reported, but no more than 50.
    figure->Play("a", true);
    Frame();
    EXPECT_TRUE(laps > 0 && laps <= 50) << laps;
    EXPECT_EQ(Logged("seconds=nan"), 1);
    EXPECT_EQ(Logged("flood"), 0) << "it was read, and runs within bounds";
    TakeFaults();
}

TEST_F(HostileData, PicturesAreWholeAndOfAPhonesSize) {
    const std::string jpg = BuiltIn::Read("Game1Thumbnail/Bright/g1-00-005.jpg").value();
    EXPECT_GT(PictureFile::Decode(jpg, 4096).width, 0);
    // Width 0 is how Decode reports failure. Half a picture counts as none.
    EXPECT_EQ(PictureFile::Decode(jpg.substr(0, jpg.size() / 2), 4096).width, 0);
    // Starts like a WebP container but ends before its header is complete.
    EXPECT_EQ(PictureFile::Decode("RIFF12", 4096).width, 0);

    // Sound pictures of black pixels, one bit each.
    const auto number = [](uLong n) {
        return std::string{char(n >> 24), char(n >> 16), char(n >> 8), char(n)};
    };
    // The body begins with the four letters of the chunk's type. The length leaves them out, hence
    // the - 4, but the checksum covers them.
    const auto chunk = [&](const std::string& body) {
        return number(body.size() - 4) + body +
               number(crc32(0, reinterpret_cast<const Bytef*>(body.data()), uInt(body.size())));
    };
    const auto black = [&](uLong side) {
        // Each row is a filter byte and side / 8 bytes of pixels: 9 bytes for a side of 64. The
        // side must be divisible by 8.
        const std::vector<Bytef> rows(side * (side / 8 + 1));
        std::string packed(rows.size() + 100, 0);
        uLongf size = packed.size();
        compress(reinterpret_cast<Bytef*>(packed.data()), &size, rows.data(), rows.size());
        return "\x89PNG\r\n\x1a\n" +
               chunk("IHDR" + number(side) + number(side) + std::string{1, 0, 0, 0, 0}) +
               chunk("IDAT" + packed.substr(0, size)) + chunk("IEND");
    };
    EXPECT_EQ(PictureFile::Decode(black(64), 8192).width, 64);
    // Each side is below 8192, but together they make 36 million pixels from a file that is tiny,
    // since zeros pack so well. The limit on the side alone wouldn't catch it.
    EXPECT_EQ(PictureFile::Decode(black(6000), 8192).width, 0);
}

TEST_F(HostileData, AnswersEndWhereNoTextWould) {
    // 9 << 20 is 9 MiB of spaces. The same answer is too long for a plain Get and fits once the
    // request allows the size of a package.
    const SmallServer server([](const std::string&) { return Reply("200 OK", std::string(9 << 20, ' ')); });
    const auto text = Web::Get(server.Url("/"));
    const auto package = Web::Send({.url = server.Url("/"), .mostBytes = WebRequest::mostBytesOfPackage});
    while (Web::Busy()) Frame();
    EXPECT_FALSE(text.Result().Ok());
    EXPECT_TRUE(package.Result().Ok());
}
