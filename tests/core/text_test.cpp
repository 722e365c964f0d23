/*
 * Checks how text becomes numbers, dates and shown strings, and how dictionaries, lists and times
 * come back from the preferences. Plain TEST cases call the conversions directly, while CoreTest
 * cases work in the fixture's folder. For localized texts, the tables must be on disk before
 * InitMultilanguage runs; a server's reply is then taken in while frames run. The resource setting
 * and the built-in folder outlive a case, so the case that changes them resets them at its end.
 */
#include "engine/device/device.h"
#include "engine/files/built_in.h"
#include "engine/web/web.h"
#include "game/core/saves/player_saving.h"
#include "game/core/texts/localize.h"
#include "game/core/tools/conversions.h"
#include "game/core/tools/dates.h"
#include "game/core/tools/game_clock.h"
#include "tests/support/core_fixture.h"
#include "tests/support/small_server.h"

TEST(CoreText, ConversionsTakeWhatServersSend) {
    for (const auto& [text, number] : std::map<std::string, int64_t>{{"42", 42},
                                                                     {" -7 ", -7},
                                                                     {"+3", 3},
                                                                     {"", 0},
                                                                     {"4x", 0},
                                                                     {"+-3", 0},
                                                                     {"9000000000", 9000000000}}) {
        EXPECT_EQ(CFunc::ObjToInt64(text), number) << text;
        // A value too big for 32 bits gives 0, not its low bits. The condition looks at the upper
        // limit alone, so a row below -2147483648 would need another.
        EXPECT_EQ(CFunc::ObjToInt32(text), number > 2147483647 ? 0 : number) << text;
    }
    for (const auto& [plain, coded] : std::map<std::string, std::string>{
             {"", ""}, {"a", "YQ@@"}, {"?\?>", "Pz8_"}, {"?\??", "Pz8|"}, {"海边假日", "5rW36L655YGH5pel"}}) {
        EXPECT_EQ(CFunc::EncodeBase64(plain), coded);
        EXPECT_EQ(CFunc::DecodeBase64(coded), plain);
    }
    // What malformed input gives is left open, except that none of the three swapped characters
    // may remain in it.
    for (const char* broken : {"a_b|c@d", "YQ@", "Y@@@", "YQ@@YQ@@", "YWJ"})
        EXPECT_EQ(CFunc::DecodeBase64(broken).find_first_of("_|@"), std::string::npos) << broken;

    EXPECT_EQ(CFunc::CommonMD5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(CFunc::CommonMD5("The quick brown fox jumps over the lazy dog"),
              "9e107d9d372bb6826bd81d3542a419d6");
    // 64 bytes fill one MD5 block exactly, so the padding and length need a second block.
    EXPECT_EQ(CFunc::CommonMD5(std::string(64, 'a')), "014842d480b571495a4a0363793f7367");

    EXPECT_EQ(CFunc::ReplaceFileStart("file:///data/x.txt"), "/data/x.txt");
    EXPECT_EQ(CFunc::ReplaceFileStart("/data/file://x"), "/data/file://x");
    // The count picks a single digit here: 2 on "123" gives 2, not 23. Asking for more digits than
    // there are gives 0.
    EXPECT_EQ(CFunc::Get_EndNumber("x7ab", 1), 7);
    EXPECT_EQ(CFunc::Get_EndNumber("123", 2), 2);
    EXPECT_EQ(CFunc::Get_EndNumber("5", 2), 0);
}

TEST(CoreText, DatesAreReadInEveryFormInUse) {
    const DateTime morning{2026, 3, 5, 8, 9, 10};
    EXPECT_EQ(Dates::ToText(morning), "2026-03-05 08:09:10");
    // The GMT form is moved to the local clock, so its expected value adds the UTC offset instead
    // of a fixed hour.
    struct {
        const char* text;
        DateTime time;
    } good[] = {{"2026-03-05 08:09:10", morning},
                {" 2026/3/5 8:09:10 ", morning},
                {"2026-03-05", {2026, 3, 5}},
                {"2026-03-05 08:09", {2026, 3, 5, 8, 9}},
                {"Thu, 05 Mar 2026 08:09:10 GMT", Dates::AddSeconds(morning, Clock::UtcOffsetSeconds())}};
    for (const auto& it : good) {
        DateTime time;
        EXPECT_TRUE(Dates::Parse(it.text, time)) << it.text;
        EXPECT_EQ(Dates::ToText(time), Dates::ToText(it.time)) << it.text;
    }
    for (const char* bad : {"", "soon", "2026-13-01", "2026-02-30", "2026-03-05 25:00:00", "2026-03-05x",
                            "Thu, 05 Mrz 2026 08:09:10 GMT"}) {
        // Starts from a real date, so a failed parse that had already written part of its result
        // would show below.
        DateTime time = morning;
        EXPECT_FALSE(Dates::Parse(bad, time)) << bad;
        EXPECT_EQ(time, morning);
    }
    EXPECT_EQ(CommonTools::SecondsFrom2000({2000, 1, 1, 0, 0, 1}), 1);
    EXPECT_EQ(CommonTools::GetSeconds(morning, Dates::AddSeconds(morning, 90)), 90);
    EXPECT_EQ(CommonTools::GetSeconds(morning, Dates::AddSeconds(morning, -90)), 0);
    // With 86400 seconds a cycle is a calendar day: 23:59:59 shares its number with that day's
    // midnight, and the next midnight adds one.
    EXPECT_EQ(Fun::TimeCycle({2026, 3, 5, 23, 59, 59}, 86400), Fun::TimeCycle({2026, 3, 5}, 86400));
    EXPECT_EQ(Fun::TimeCycle({2026, 3, 6}, 86400), Fun::TimeCycle({2026, 3, 5}, 86400) + 1);
}

TEST_F(CoreTest, ClocksGoOnFromTheirMoment) {
    XMLRoot::InitXml();
    const DateTime start = Fun::GetServerDate();
    // This sets the clock behind Fun::Now alone. If GetServerDate followed it, the last check
    // would see the jump to 2030 and not just 3 seconds.
    FunManager::SetServerTime(FunManager::ServerTime, {2030, 12, 31, 23, 59, 58});
    Clock::SkipBackground(3);
    EXPECT_EQ(Dates::ToText(Fun::Now()), "2031-01-01 00:00:01");
    EXPECT_EQ(CommonTools::GetSeconds(start, Fun::GetServerDate()), 3);
}

TEST_F(CoreTest, TextsComeFromTheNewestWholeTable) {
    const std::string cache = folder + "/files/Multilaunguage.db";
    // A written-out \n in a cell becomes a line break, the empty and short rows are skipped, and
    // the first ID_A wins. Lines end at \n alone, so ID_B keeps its \r.
    Files::Write(
        cache,
        "Key\tEnglish\tChineseSimplified\nID_A\tone\t一\\n行\n\nshort\nID_A\tagain\t又\nID_B\ttwo\t二\r\n");
    GPLocalizeMgr::InitMultilanguage();
    EXPECT_TRUE(GPLocalizeMgr::GetIsReady());
    EXPECT_EQ(GPLocalizeMgr::GetLocalizedValue("ID_A"), "一\n行");
    EXPECT_EQ(GPLocalizeMgr::GetLocalizedValue("ID_B"), "二\r");
    EXPECT_EQ(GPLocalizeMgr::GetLocalizedValue("ID_C"), "");
    EXPECT_EQ(GPLocalizeMgr::GetLocalizedValue_FinishUI("ID_C"), "ID_C");
    GPLocalizeMgr::LoadLocalizedText("Korean");
    EXPECT_EQ(GPLocalizeMgr::GetLocalizedValue("ID_A"), "one") << "the first language";

    Files::Write(cache, "<html>log in first</html>");
    GPLocalizeMgr::InitMultilanguage();
    EXPECT_TRUE(GPLocalizeMgr::GetIsReady());
}

TEST_F(CoreTest, TextsOutliveABrokenServerCacheOrApp) {
    const auto table = [](const std::string& text) { return "Key\tChineseSimplified\nID_A\t" + text + '\n'; };
    // The page has line breaks and a tab, as a table does, so finding those is not enough to
    // accept it.
    const std::string page = "<html>\n\t<p>log in first</p>\n</html>", none;
    // The text shown comes from a whole table sent by the server, else from the cache, else from
    // the app. An empty string means no reply or no file. A rejected reply leaves the cache as it
    // was, even a damaged one.
    const struct {
        const char* what;
        std::string reply, cache, builtIn, shown, cachedAfter;
    } cases[] = {
        {"all is well", Reply("200 OK", table("new")), table("kept"), table("own"), "new", table("new")},
        {"an error", Reply("500 Oops", table("new")), table("kept"), table("own"), "kept", table("kept")},
        {"a hotspot's page", Reply("200 OK", page), table("kept"), table("own"), "kept", table("kept")},
        {"no answer, first run", none, none, table("own"), "own", none},
        {"a damaged cache", Reply("404 Not Found", ""), page, table("own"), "own", page},
        {"no table in the app", Reply("200 OK", table("new")), none, none, "new", table("new")},
        {"only the cache", Reply("404 Not Found", ""), table("kept"), page, "kept", table("kept")},
        {"nothing at all", Reply("404 Not Found", ""), none, none, "", none},
        {"the cache can't be written", Reply("200 OK", table("new")), "a folder", table("own"), "new", none},
    };
    const std::string cache = folder + "/files/Multilaunguage.db", app = BuiltIn::Folder();
    BuiltIn::SetFolder(folder + "/app");
    for (const auto& it : cases) {
        SCOPED_TRACE(it.what);
        // The handler refers to this round's case, and the server has to live until loading is
        // done.
        const SmallServer server([&](const std::string& request) {
            return request.starts_with("GET /resource/iorbisk/language.txt ") ? it.reply : none;
        });
        Settings::Set("resource", server.Url(""));
        Files::Delete(cache);
        Files::Delete(folder + "/app");
        if (!it.builtIn.empty()) Files::Write(folder + "/app/texts/MultiLanguage.txt", it.builtIn);
        // A file below the cache's path makes that path a folder, so the cache can be neither
        // written nor read.
        if (!it.cache.empty()) Files::Write(it.cache == "a folder" ? cache + "/in the way" : cache, it.cache);

        // The texts must be ready before the first Frame, even with no table at all. The lookup
        // waits for the task, because the server's table may still replace the local one.
        const Task<> loading = GPLocalizeMgr::InitMultilanguage();
        EXPECT_TRUE(GPLocalizeMgr::GetIsReady()) << "no screen waits for the server";
        while (!loading.IsDone()) Frame();
        EXPECT_EQ(GPLocalizeMgr::GetLocalizedValue("ID_A"), it.shown);
        EXPECT_EQ(Files::Read(cache).value_or(""), it.cachedAfter);
    }
    Settings::Set("resource", "");
    BuiltIn::SetFolder(app);
}

TEST_F(CoreTest, RicherPreferencesComeBack) {
    PlayerSaving::setDictionary<int>("localPKG", {{"json", 3}, {"g1", 1}});
    EXPECT_EQ(PlayerSaving::getDictionary<int>("localPKG", {})["json"], 3);
    // A saved empty dictionary differs from a missing one, so the fallback is not used.
    PlayerSaving::setDictionary<int>("none", {});
    EXPECT_TRUE(PlayerSaving::getDictionary<int>("none", {{"a", 1}}).empty());
    // JSON that breaks off gives the whole fallback: the list is 7, not the 1 that could still be
    // read.
    Preferences::SetString("broken", "[1,");
    EXPECT_EQ(PlayerSaving::getDictionary<int>("broken", {{"a", 1}}).size(), 1u);
    EXPECT_EQ(PlayerSaving::getList<int>("broken", {7}), std::vector{7});
    PlayerSaving::setTime("when", {2026, 1, 28, 10, 0, 5});
    EXPECT_EQ(PlayerSaving::getTime("when", {}), (DateTime{2026, 1, 28, 10, 0, 5}));
    EXPECT_EQ(PlayerSaving::getTime("never", {2000, 1, 1}), (DateTime{2000, 1, 1}));
}
