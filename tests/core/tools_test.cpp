/*
 * Checks the small helpers for encoding, rounding, big numbers, colours, files, records, pages and
 * folders, mostly at the edges of their ranges. Several exist in both CFunc and Fun with different
 * results, so one can't simply replace the other. Most cases stand alone, but the list of bad
 * words and the record counter are shared by the whole process: one is cleared after use, the
 * other is first run to a known value.
 */
#include "engine/motion/tween.h"
#include "game/core/spare/banned_words.h"
#include "game/core/spare/big_numbers.h"
#include "game/core/spare/colour_ring.h"
#include "game/core/spare/former_records.h"
#include "game/core/tools/game_clock.h"
#include "game/core/tools/loader_tools.h"
#include "game/core/tools/node_tools.h"
#include "game/core/tools/screen_tools.h"
#include "tests/support/core_fixture.h"
#include "tests/support/engine_fixture.h"

TEST(CoreTools, TwinsDifferWhereTheyShould) {
    EXPECT_EQ(Fun::EncodeBase64("?\??a"), "Pz8|YQ==");
    EXPECT_EQ(Fun::DecodeBase64("Pz8|YQ=="), "?\??a");
    // @ is no padding for this twin. The failed decoding returns its input with | already turned
    // back into /.
    EXPECT_EQ(Fun::DecodeBase64("Pz8|YQ@@"), "Pz8/YQ@@");
    // Here the last two digits are joined across the letters, 2 and 3 to 23, where CFunc picks a
    // single digit.
    EXPECT_EQ(Fun::Get_EndNumber("a1b2c3", 2), 23);
    EXPECT_EQ(Fun::Get_EndNumber("5", 2), 0);
    EXPECT_EQ(Fun::Get_EndNumber("99999999999", 11), 0);
}

TEST(CoreTools, NumbersAndTextsAtTheirEdges) {
    // Halves go to the even neighbour, so 2.5 falls to 2 and 3.5 rises to 4. The range is checked
    // after rounding: 2147483647.6 becomes 2147483648, which no longer fits, and gives 0.
    EXPECT_EQ(CFunc::ObjToInt32(2.5), 2);
    EXPECT_EQ(CFunc::ObjToInt32(3.5), 4);
    EXPECT_EQ(CFunc::ObjToInt32(2147483647.6), 0);
    EXPECT_EQ(CFunc::ObjToInt64(1e19), 0);
    EXPECT_EQ(CFunc::ObjToInt16("40000"), 0);
    EXPECT_EQ(CFunc::FloatToInt100(-0.255f, 100), -26);
    EXPECT_EQ(CFunc::getLayerID("blockline12"), 12);
    // Each UTF-16 unit is written in hex without leading zeros, unlike the usual encoding of UTF-8
    // bytes. A line break is %A, and the emoji becomes its two surrogates.
    EXPECT_EQ(CFunc::WSQUrlEncode("a-Z.9 \n海😀"), "a-Z.9%20%A%6D77%D83D%DE00");
    EXPECT_EQ(Fun::TextLength("a海"), 3);
    EXPECT_EQ(CFunc::FileGetExtension("file:///a.b/c.tar.gz"), ".gz");
    EXPECT_EQ(CFunc::FileGetExtension("/a.b/c"), "");
    EXPECT_EQ(Fun::GetFileName("/a.b/c.d.png"), "c.d");
    EXPECT_EQ(Fun::showHMS(100 * 3600 + 65), "100:01:05");

    // The shorter word stands before the longer one it begins, yet both characters of 坏蛋 must be
    // starred. The search from index 2 starts inside that word and finds the next hit at 4.
    Fun::szBadChar = {"坏", "坏蛋", "bad"};
    EXPECT_EQ(Fun::GetShieldTxt("大坏蛋很坏 bad", "*"), "大**很* ***");
    EXPECT_EQ(Fun::HaveShieldTxt("大坏蛋很坏 bad", 2), 4);
    EXPECT_EQ(Fun::HaveShieldTxt("好人", 0), -1);
    Fun::szBadChar.clear();
}

TEST(CoreTools, BigNumbers) {
    // Amounts are a mantissa and a power of ten, since 1e400 fits no double. An answer of 0 means
    // refused, with the first amount handed back: 1000 - 1100 stays 1k. Dividing by zero also
    // keeps the amount but answers 1. Letters count groups of three: aa is the fifth, 10^15, and
    // 10^399 is the 133rd, 128 further on, which is 4 * 26 + 24 and so ey.
    const struct {
        int (*step)(double, int, double, int, double&, int&);
        double am;
        int ae;
        double bm;
        int be, answer;
        const char* shown;
    } cases[] = {{Fun::addE, 9, 2, 2.5, 2, 1, "1.15k"},       {Fun::addE, 1, 0, 1, 400, 1, "10ey"},
                 {Fun::addE, 1.15, 2, -1, 0, 0, "115"},       {Fun::subE, 1, 3, 1, 0, 1, "999"},
                 {Fun::subE, 1, 3, 11, 2, 0, "1k"},           {Fun::subE, 2, 6, 2, 6, 1, "0m"},
                 {Fun::multiplyE, 5, 7, 4, 7, 1, "2aa"},      {Fun::divideE, 1, 6, 8, 0, 1, "125k"},
                 {Fun::divideE, 1.2345, 4, 0, 0, 1, "12.35k"}};
    double m = 0;
    int e = 0;
    for (const auto& it : cases) {
        EXPECT_EQ(it.step(it.am, it.ae, it.bm, it.be, m, e), it.answer) << it.shown;
        EXPECT_EQ(Fun::moneyToABC(m, e), it.shown);
    }
    Fun::computCatBy(101, 10, 3, 2, m, e);
    EXPECT_EQ(std::pair(m, e), std::pair(3., 103));
}

TEST(CoreTools, ColoursGoRoundTheRing) {
    EXPECT_EQ(Fun::GetLineColor(0.25f, 0.5f, 0, 0.25f, 0.75f), (Colour{0.75f, 0.5f, 0.25f, 0.5f}));
    // These two wrap round a ring of six steps from red: 5 + 5 is 10, the same as 4, blue; 0 - 1
    // is the same as 5, magenta.
    EXPECT_EQ(Fun::GetLineColor(5, 1, 5, 0, 1), (Colour{0, 0, 1, 1}));
    EXPECT_EQ(Fun::GetLineColor(0, 1, -1, 0, 1), (Colour{1, 0, 1, 1}));
}

TEST_F(CoreTest, FilesAreCopiedAndDeletedByEitherFormOfPath) {
    const std::string first = CFunc::GetLocalPath() + "/new/a.txt", second = folder + "/other/b.txt";
    EXPECT_FALSE(CFunc::FileCopy(first, second));
    EXPECT_TRUE(Fun::StreamWriter(first, "\xEF\xBB\xBF文"));
    EXPECT_TRUE(CFunc::FileCopy(first, second));
    CFunc::FileDelete(first);
    // Given a folder, FileDelete must leave it alone: the copy inside is still read two lines
    // below.
    CFunc::FileDelete(CFunc::GetFileDirectory(second));
    EXPECT_FALSE(CFunc::FileExists(first));
    EXPECT_EQ(CFunc::StreamReader(second), "文");
    EXPECT_FALSE(CFunc::StreamWriter(second + "/below", ""));
    EXPECT_NE(log.back().find("文件写入失败:" + second + "/below Error:Not a directory"), std::string::npos)
        << log.back();
}

TEST(CoreTools, FormerRecordsCanBeReadAndCopied) {
    UserData device;
    ASSERT_TRUE(device.Parse(R"({"uid":"me","logintimes":3,"ABTestData":{"a":1}})"));
    const auto copy = Fun::DeepCopy(device);
    // Changing the original after the copy shows that the two share no value.
    device.logintimes = 4;
    EXPECT_TRUE(copy->ForeachClassProperties().starts_with("uid=me&regtime=&logintimes=3&"));
    EXPECT_EQ(IntIn(copy->ABTestData, "a"), 1);
}

TEST_F(StageTest, PagesAreFoundByNameAndMoved) {
    const Ref<Node> top = Build("Page pos=500,20\n  Page pos=-500,30\n")->Find("Page");
    const auto pages = Fun::FindAllNamed(top, "Page");
    ASSERT_EQ(pages.size(), 2u);
    EXPECT_EQ(Fun::FindNamed(top, "Page"), top);

    int arrived = 0;
    // The page is already on its way to 900 when UIPageMove starts. Unless the new move replaced
    // the old one, it would not rest at 0.
    MoveAnchoredX(pages[0], 900, 5);
    CFunc::UIPageMove(pages[0], pages[1], [&] { arrived++; }, [&] { arrived++; });
    EXPECT_EQ(pages[1]->AnchoredPosition(), Vec2(0, 30));
    for (int i = 0; i < 30; i++) Frame();
    EXPECT_EQ(pages[0]->AnchoredPosition(), Vec2(0, 20));
    EXPECT_EQ(arrived, 2);
}

TEST(CoreTools, RecordIdsCountTo991AndBeginAgain) {
    const auto next = [] { return CFunc::GetRecordID().substr(14); };
    // The counter may stand anywhere when this test starts, so it is run up to 990 first. The
    // limit makes a counter that misses 990 fail instead of looping forever.
    for (int calls = 0; next() != "990"; calls++) ASSERT_LT(calls, 991);
    EXPECT_EQ(next(), "991");
    EXPECT_EQ(next(), "001");
}

TEST_F(CoreTest, AFolderIsMadeOnDemandOrSaidToBeImpossible) {
    EXPECT_TRUE(std::filesystem::is_directory(SAUtil::GetFolderInPersist("a/b")));
    EXPECT_EQ(SAUtil::GetFolderInTemp("c"), Files::Temporary() + "/c");
    // A plain file where a parent folder is needed makes creation fail, which gives an empty path
    // and one logged error.
    Files::Write(Files::Persistent() + "/file", "no folder");
    EXPECT_EQ(SAUtil::GetFolderInPersist("file/b"), "");
    EXPECT_EQ(Errors(), 1);
}

TEST_F(CoreTest, ATextThatIsNoDateReadsAsTheStartClock) {
    XMLRoot::InitXml();
    EXPECT_EQ(Fun::DateTime2Str(Fun::ObjToDateTime("2021/3/5 20:9:10")), "2021-03-05 20:09:10");
    EXPECT_EQ(Fun::DateTime2Str(Fun::ObjToDateTime("soon")), Fun::DateTime2Str(Fun::GetServerDate()));
}
