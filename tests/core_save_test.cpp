/*
 * Checks that what the player has reached outlives the program: records are turned into text and
 * back, written by tbl_db below files/gamedb and read again by a new start. DB::inst holds the
 * records in memory, and their needsave flags say which still wait to be written. Later tests tear
 * the files, block the folder or end a process in the middle of its work, and compare what a new
 * start finds with what had been saved.
 */
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "core_fixture.h"
#include "game/core/level_progress.h"

TEST_F(CoreTest, RecordsKeepTheirForm) {
    UserInfo record;
    const std::string text = record.ToString();
    EXPECT_TRUE(text.starts_with(R"({"uid":"","cid":0,"star":0,"coin":0,"game1Count":0,)")) << text;
    EXPECT_TRUE(text.ends_with(R"("useAppearance":"","ChrismasGeted":"","snowmancount":0})")) << text;
    EXPECT_EQ(record.ToJson().size(), 44u);

    record.uid = "me";
    // uid alone doesn't ask for a save, star does. SAVEDIC has one entry for a changed field with
    // its latest value, so the 5 is gone.
    EXPECT_FALSE(record.needsave);
    record.star = 5;
    record.star = 7;
    EXPECT_TRUE(record.needsave);
    EXPECT_EQ(record.SAVEDIC, Json({{"star", 7}}));

    UserInfo read;
    // cid is 2^53 + 1, the first whole number a double can't hold: read by way of one it would end
    // in 2. Text is taken as a number, null leaves 0 and an unknown key is passed over.
    EXPECT_TRUE(read.Parse(R"({"cid":9007199254740993,"star":"12","coin":null,"of another build":1})"));
    EXPECT_EQ(read.cid.Get(), 9007199254740993);
    EXPECT_EQ(read.star.Get(), 12);
    EXPECT_EQ(read.coin.Get(), 0);
    EXPECT_FALSE(read.Parse("[]") || read.Parse("{\"cid\":"));

    UserLocalDataInfo local;
    EXPECT_TRUE(local.ToString().starts_with(
        R"({"saveHisIDList":[],"Local2Www":[],"Www2Local":[],"OpenDB":null,"userName":"","uid":"","cid":0,)"));
    EXPECT_EQ(local.ToJson().size(), 39u);
    local.OpenDB = authdb{"qq", "7", "5Zui", "http://a"};
    UserLocalDataInfo copy;
    copy.Fill(local.ToJson());
    EXPECT_EQ(copy.OpenDB.Get(), local.OpenDB.Get());
}

TEST_F(CoreTest, RecordFilesHoldAnyTextAndStayInTheirFolder) {
    // Keys 0, 51, 102, 153, 204 and 255, each with all 256 byte values.
    for (int key = 0; key < 256; key += 51)
        for (int c = 0; c < 256; c++) {
            const auto k = static_cast<unsigned char>(key), value = static_cast<unsigned char>(c);
            ASSERT_EQ(CChangeStr::jied(CChangeStr::jiad(value, k), k), value);
        }
    for (const std::string text : {"", "{\"name\":\"海边假日\"}", "\x01\x7F plain"}) {
        EXPECT_TRUE(tbl_db::save(text, "history_g1-00-001"));
        EXPECT_EQ(tbl_db::read("history_g1-00-001"), text);
    }
    // A name never saved reads like a saved empty text, so read can't tell the two apart.
    EXPECT_EQ(tbl_db::read("never saved"), "");
    for (const char* name : {"../../escaped", "a/b", "a\\b", "a\nb"})
        EXPECT_FALSE(tbl_db::save("x", name)) << name;
    EXPECT_FALSE(Files::Exists(folder + "/escaped.dat"));
}

TEST_F(CoreTest, ResultsOutliveTheApp) {
    const std::string player = Record().uid;
    Game1DataManager::SetTemplateMaxStarNum("g1-00-001", 2, true);
    Game1DataManager::SaveProgress("g1-00-002", {"伞", "帽子"});
    DB::inst->saveUser(false);
    Restart();
    EXPECT_EQ(Record().uid.Get(), player);
    EXPECT_EQ(Game1DataManager::GetTemplateMaxStarNum("g1-00-001"), 2);
    EXPECT_EQ(Game1DataManager::getProgress("g1-00-002"), (std::vector<std::string>{"伞", "帽子"}));
    EXPECT_EQ(DB::inst->hislist.Find("g1-00-002")->progress, 2);
    Game1DataManager::ClearProgress("g1-00-002");
    EXPECT_TRUE(Game1DataManager::getProgress("g1-00-002").empty());

    for (const char* type : {"user", "userdata", "hlist"}) tbl_db::save("{\"torn", type);
    Start();
    EXPECT_FALSE(Record().uid.Get().empty()) << "the game goes on with unreadable files";
}

TEST_F(CoreTest, WhatCantBeWrittenIsTriedAgain) {
    DB::UpdateHistoryStarsInfo("g1-00-001", 1);
    std::filesystem::remove_all(folder + "/files/gamedb");
    Files::Write(folder + "/files/gamedb", "in the way");  // as a folder that may not be written
    DB::UpdateHistoryStarsInfo("g1-00-001", 3);
    Record().star = 3;
    DB::inst->saveUser(false);
    DB::inst->saveHistory(true);
    EXPECT_TRUE(DB::inst->hislist.needsave && Record().needsave);
    EXPECT_TRUE(DB::inst->historyTmp["g1-00-001"]->needsave);

    std::filesystem::remove(folder + "/files/gamedb");
    // Nothing here makes the folder again, so saving has to do it.
    DB::inst->saveHlist();
    DB::inst->saveHistory(true);
    EXPECT_FALSE(DB::inst->hislist.needsave || DB::inst->historyTmp["g1-00-001"]->needsave);
    Start();
    EXPECT_EQ(DB::inst->hislist.Find("g1-00-001")->star, 3);
}

// Levels are won as fast as they can be saved, until the power goes or the disk is full. Then the index must
// be whole, and no result missing that was reported as saved.
TEST_F(CoreTest, NoSaveIsEverHalf) {
    DB::UpdateHistoryStarsInfo("g1-first", 3);
    for (int round = 0; round < 8; round++) {
        // Rounds 3 and 7 fill the disk, the others are killed after 20 to 62 ms.
        const bool diskFills = round % 4 == 3;
        const std::string prefix = "g1-" + std::to_string(round) + "-";
        int pipeEnds[2];
        ASSERT_EQ(pipe(pipeEnds), 0);
        const pid_t child = fork();
        if (child == 0) {
            // Otherwise the signal would end the child at the limit; ignored, the write fails and
            // needsave stays set.
            std::signal(SIGXFSZ, SIG_IGN);
            const rlim_t room = std::filesystem::file_size(folder + "/files/gamedb/db_hlist.dat") + 1000;
            const rlimit limit{room, room};
            if (diskFills) setrlimit(RLIMIT_FSIZE, &limit);
            for (int level = 1; !DB::inst->hislist.needsave; level++) {
                DB::UpdateHistoryStarsInfo(prefix + std::to_string(level), 3);
                // A level is reported only once its save has cleared needsave, so the parent never
                // counts an unsaved one.
                if (!DB::inst->hislist.needsave && write(pipeEnds[1], &level, sizeof level) < 0) break;
            }
            // Leaves without the cleanup that belongs to the parent's test run.
            _exit(0);
        }
        // If the parent held this end open too, its read below would never come to an end.
        close(pipeEnds[1]);
        if (!diskFills) {
            usleep(static_cast<useconds_t>(20'000 + 7'000 * round));
            kill(child, SIGKILL);
        }
        int saved = 0;
        for (int level; read(pipeEnds[0], &level, sizeof level) == sizeof level;) saved = level;
        close(pipeEnds[0]);
        waitpid(child, nullptr, 0);

        Start();
        EXPECT_TRUE(DB::inst->hislist.Find("g1-first"));
        for (int level = 1; level <= saved; level++)
            ASSERT_TRUE(DB::inst->hislist.Find(prefix + std::to_string(level))) << prefix << level;
        // A killed child may not have got as far as one save; with 1000 bytes of room at least one
        // must fit.
        EXPECT_TRUE(saved > 0 || !diskFills);
    }
}
