/*
 * Checks that a player's results survive restarts, damaged files, folders that can't be written
 * and a process killed in the middle of a save. Results live in several places at once: the
 * preferences, an index of levels, one history file a level, and the user record. The tests win
 * levels through the game's own functions, harm one of these places, start again and look at what
 * is left. Writes may still be under way after a call, so Files::FinishWrites comes before a test
 * changes the folder behind the game's back.
 */
#include <sys/resource.h>
#include <sys/stat.h>

#include "engine/core/format.h"
#include "game/core/progress/level_progress.h"
#include "game/core/tools/joined.h"
#include "tests/support/another_process.h"
#include "tests/support/core_fixture.h"

TEST_F(CoreTest, RecordsKeepTheirForm) {
    UserInfo record;
    const std::string text = record.ToString();
    // The order of the fields is part of the form, so the text is compared at both ends and the
    // fields between them are counted.
    EXPECT_TRUE(text.starts_with(R"({"uid":"","cid":0,"star":0,"coin":0,"game1Count":0,)")) << text;
    EXPECT_TRUE(text.ends_with(R"("useAppearance":"","ChrismasGeted":"","snowmancount":0})")) << text;
    EXPECT_EQ(record.ToJson().size(), 44u);

    record.uid = "me";
    // The uid alone doesn't ask for a save. Two changes of star leave a single entry with the last
    // value.
    EXPECT_FALSE(record.needsave);
    record.star = 5;
    record.star = 7;
    EXPECT_TRUE(record.needsave);
    EXPECT_EQ(record.SAVEDIC, Json({{"star", 7}}));

    UserInfo read;
    // The cid is 2^53 + 1, which a double can't hold, so it must be read as a whole number.
    // Numbers written as text are accepted, null gives 0, and an unknown field does no harm.
    EXPECT_TRUE(read.Parse(R"({"cid":9007199254740993,"star":"12","coin":null,"of another build":1})"));
    EXPECT_EQ(read.cid.Get(), 9007199254740993);
    EXPECT_EQ(read.star.Get(), 12);
    EXPECT_EQ(read.coin.Get(), 0);
    EXPECT_FALSE(read.Parse("[]") || read.Parse("{\"cid\":"));

    UserLocalDataInfo local;
    EXPECT_TRUE(local.ToString().starts_with(
        R"({"saveHisIDList":[],"Local2Www":[],"Www2Local":[],"OpenDB":null,"userName":"","uid":"","cid":0,)"));
    EXPECT_EQ(local.ToJson().size(), 39u);
    // OpenDB is written as null until it is set, so it has to be filled to test the way out and
    // back.
    local.OpenDB = authdb{"qq", "7", "5Zui", "http://a"};
    UserLocalDataInfo copy;
    copy.Fill(local.ToJson());
    EXPECT_EQ(copy.OpenDB.Get(), local.OpenDB.Get());
}

TEST_F(CoreTest, RecordFilesHoldAnyTextAndStayInTheirFolder) {
    // The keys are 0, 51 and so on up to 255. For each of them every byte must come back
    // unchanged.
    for (int key = 0; key < 256; key += 51)
        for (int c = 0; c < 256; c++) {
            const auto k = static_cast<unsigned char>(key), value = static_cast<unsigned char>(c);
            ASSERT_EQ(CChangeStr::jied(CChangeStr::jiad(value, k), k), value);
        }
    // All three go to the same name, so each must fully replace the one before.
    for (const std::string text : {"", "{\"name\":\"海边假日\"}", "\x01\x7F plain"}) {
        EXPECT_TRUE(tbl_db::save(text, "history_g1-00-001"));
        EXPECT_EQ(tbl_db::read("history_g1-00-001"), text);
    }
    // A missing record reads just like an empty one.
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
    // The index keeps how many things were found, not which ones.
    EXPECT_EQ(DB::inst->hislist.Find("g1-00-002")->progress, 2);
    Game1DataManager::ClearProgress("g1-00-002");
    EXPECT_TRUE(Game1DataManager::getProgress("g1-00-002").empty());

    // All three files are cut off in the middle of their JSON; the start must still produce a
    // record with a uid.
    for (const char* type : {"user", "userdata", "hlist"}) tbl_db::save("{\"torn", type);
    Start();
    EXPECT_FALSE(Record().uid.Get().empty()) << "the game goes on with unreadable files";
}

TEST_F(CoreTest, IndexAndPreferencesMendEachOther) {
    // Puts the same wins into both the index and the preferences, so that either can restore the
    // other. The 5 is the sum of the 3 and 2 stars.
    const auto win = [] {
        Game1DataManager::SetTemplateMaxStarNum("g1-00-001", 3, true);
        Game9DataManager::SaveGame9CompleteState("clue", 2, true);
        Preferences::SetInt("allStar", 5);
    };
    const std::string index = tbl_db::dbSavePath() + "/db_hlist.dat";
    const std::pair<const char*, std::function<void()>> mishaps[] = {
        {"a torn index", [&] { Files::Write(index, "torn"); }},
        {"an empty index", [&] { Files::Write(index, ""); }},
        {"no index", [&] { Files::Delete(index); }},
        {"no preferences",
         [&] {
             // The copy goes as well, so that nothing of the preferences is left to read.
             for (const char* file : {"/preferences.json", "/preferences.json.copy"})
                 Files::Delete(folder + file);
         }},
    };
    for (const auto& [what, damage] : mishaps) {
        SCOPED_TRACE(what);
        win();
        // Comes before the damage, so that the game has started once more with both places intact.
        Restart();
        damage();
        Start();
        // A replay with a single find must not lower the three stars won earlier.
        Game1DataManager::SaveProgress("g1-00-001", {"伞"});  // a replay, then the app is left
        DB::inst->saveHistory(true);
        EXPECT_EQ(Preferences::GetInt("allStar"), 5);
        // The login decides where counts are read from; the stars have to be right either way.
        for (const bool isLogin : {false, true}) {
            LoginState::isLogin = isLogin;
            EXPECT_EQ(Game1DataManager::GetTemplateMaxStarNum("g1-00-001"), 3);
            EXPECT_EQ(Game9DataManager::GetGame9TemplateMaxStarNum("clue"), 2);
        }
        Restart();
    }
}

// Nothing in the folder can be written while it lives. The administrator, who could, is another user
// meanwhile.
class ReadOnly {
public:
    explicit ReadOnly(std::string folder) : folder(std::move(folder)) {
        // Writes already under way must land before the folder is locked.
        Files::FinishWrites();
        // Before the change of user, because the new one doesn't own the folder and couldn't
        // change its mode. Root has to become somebody else, since permission bits don't stop it.
        Permit(0555);
        if (isAdministrator) {
            EXPECT_EQ(seteuid(65534), 0);
        }
    }
    ~ReadOnly() {
        // Writes asked for under the lock must also meet it, rather than wait and succeed
        // afterwards.
        Files::FinishWrites();
        if (isAdministrator) {
            // Back to root first, for the same reason: only the owner or root may change the mode.
            EXPECT_EQ(seteuid(0), 0);
        }
        Permit(0755);
    }

private:
    // Only folders change their mode. Without the write bit nothing can be created, renamed or
    // deleted in them, while reading goes on.
    void Permit(mode_t mode) const {
        chmod(folder.c_str(), mode);
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
            if (entry.is_directory()) chmod(entry.path().c_str(), mode);
    }
    const std::string folder;
    // Decided before the constructor's body changes the user; by the time of the destructor
    // geteuid would no longer tell.
    const bool isAdministrator = geteuid() == 0;
};

TEST_F(CoreTest, AReadOnlyFolderKeepsTheOldStateUntilTheNewCanBeWritten) {
    // Asks every store to write and waits for the end. With 0 stars it adds no result and only
    // writes what is still owed.
    const auto save = [](int stars) {
        if (stars) Game1DataManager::SetTemplateMaxStarNum("g1-00-001", stars, true);
        DB::inst->saveUser(false);
        DB::inst->saveHlist();
        DB::inst->saveHistory(true);
        Preferences::Save();
        Preferences::Flush();
        Files::FinishWrites();
    };
    // The three places that know a level's stars must agree: what the game reads, the index, and
    // the level's own file.
    const auto expectAfterRestart = [&](int stars) {
        Start();
        EXPECT_EQ(Game1DataManager::GetTemplateMaxStarNum("g1-00-001"), stars);
        EXPECT_EQ(DB::inst->getMbprogress("g1-00-001").star, stars);
        EXPECT_EQ(IntIn(ParseJson(tbl_db::read("history_g1-00-001")), "star"), stars);
    };
    save(1);
    {
        // The lock lasts to the end of this block, so the coin and the third star below fail to
        // reach the disk as well.
        const ReadOnly locked(folder);
        save(2);
        expectAfterRestart(1);
        Record().coin = 7;
        save(3);
    }
    // The earlier failures must have been remembered as unsaved, or this call would find nothing
    // to write and lose the coins and stars.
    save(0);  // nothing new has happened
    EXPECT_EQ(IntIn(ParseJson(tbl_db::read("user")), "coin"), 7);
    expectAfterRestart(3);
}

TEST_F(CoreTest, ALevelFileThatMissedTheLastResultLowersNothing) {
    Game1DataManager::SetTemplateMaxStarNum("g1-00-001", 1, true);
    DB::inst->saveHistory(true);
    // The level's file was written with 1 star; this better result comes after that and isn't
    // saved to it explicitly.
    Game1DataManager::SetTemplateMaxStarNum("g1-00-001", 3, true);
    Restart();  // without a goodbye
    EXPECT_EQ(DB::inst->getOneHistory("g1-00-001")->star.Get(), 3) << "as a login uploads it";
    // Writing the histories again must not carry the old 1 back.
    DB::inst->saveHistory(false);
    EXPECT_EQ(Game1DataManager::GetTemplateMaxStarNum("g1-00-001"), 3);
}

TEST_F(CoreTest, WhatCantBeWrittenIsTriedAgain) {
    DB::UpdateHistoryStarsInfo("g1-00-001", 1);
    Files::FinishWrites();
    std::filesystem::remove_all(folder + "/files/gamedb");
    // A plain file now has the folder's name, so no record can be written below it.
    Files::Write(folder + "/files/gamedb", "in the way");
    DB::UpdateHistoryStarsInfo("g1-00-001", 3);
    const std::string player = Record().uid;
    DB::inst->saveUser(false);
    DB::inst->saveHistory(true);
    Files::FinishWrites();

    std::filesystem::remove(folder + "/files/gamedb");
    // Nothing has changed since the failed saves. These calls must make the folder again and bring
    // everything that was owed.
    DB::inst->saveUser(false);
    DB::inst->saveHlist();
    DB::inst->saveHistory(true);
    Files::FinishWrites();
    Start();
    EXPECT_EQ(Record().uid.Get(), player);
    EXPECT_EQ(DB::inst->hislist.Find("g1-00-001")->star, 3);
    EXPECT_EQ(DB::inst->getOneHistory("g1-00-001")->star.Get(), 3);
}

// The other process of the next test: wins levels as fast as it can save them, and notes which are safe.
TEST_F(CoreTest, DISABLED_WinLevels) {
    // The fixture's own folder is removed and replaced by the one shared with the parent, and only
    // then does the game start there.
    std::filesystem::remove_all(std::exchange(folder, AnotherProcess::SharedFolder()));
    Start();
    const std::string notes = folder + "/files/notes";
    const std::string round = Files::Read(folder + "/files/round").value();
    if (Files::Exists(folder + "/files/disk fills")) {
        // Ignored, the signal no longer ends the process; a write beyond the limit fails with an
        // error instead, as on a full disk.
        std::signal(SIGXFSZ, SIG_IGN);
        // The limit applies to each file. The index may grow by 1000 bytes and so fails after some
        // more levels.
        const rlim_t room = std::filesystem::file_size(folder + "/files/gamedb/db_hlist.dat") + 1000;
        const rlimit limit{room, room};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    for (int level = 1;; level++) {
        const std::string name = "g1-" + round + "-" + std::to_string(level);
        DB::UpdateHistoryStarsInfo(name, 3);
        // The order matters: a name is noted only after its save has finished without a failure,
        // so each noted level must be found later.
        Files::FinishWrites();
        // Leaves at once, without the fixture's cleanup, so the parent finds the folder as it was.
        if (tbl_db::HasFailed("hlist")) _exit(0);
        Files::Append(notes, name + "\n");
    }
}

// Until the power goes or the disk is full. Then the index is whole, and nothing is missing that was safe.
TEST_F(CoreTest, NoSaveIsEverHalf) {
    // The index has to exist before the other process measures it, and this level must outlast all
    // rounds.
    DB::UpdateHistoryStarsInfo("g1-first", 3);
    Files::FinishWrites();
    const std::string notes = folder + "/files/notes";
    for (int round = 0; round < 5; round++) {
        Files::Write(folder + "/files/round", std::to_string(round));
        if (round == 4) Files::Write(folder + "/files/disk fills", "");
        // Removed so that its return shows that this round's process has saved at least one level.
        Files::Delete(notes);
        AnotherProcess player("CoreTest.DISABLED_WinLevels", folder);
        if (round < 4) {
            ASSERT_TRUE(player.RunsUntil([&] { return Files::Exists(notes); }));
            // Waits 0, 3.7, 7.4 and 11.1 milliseconds, so that the kill strikes at different
            // moments of a save.
            usleep(static_cast<useconds_t>(3'700 * round));
            player.Kill();
        }
        player.WaitForEnd();

        Start();
        EXPECT_TRUE(DB::inst->hislist.Find("g1-first"));
        // A level saved just before the kill may be missing from the notes; only the other way
        // round would be a loss.
        for (const std::string& level : Joined::Entries(Files::Read(notes).value(), '\n'))
            EXPECT_TRUE(DB::inst->hislist.Find(level)) << level;
    }
}

TEST_F(CoreTest, PlayersFromBeforeTheIndexBringTheLevelsOfEveryModeAndChapter) {
    LevelLists::game1FreeList = Levels({"g1-a", "g1-untouched"});
    LevelLists::game2FreeList = Levels({"g2-a"});
    LevelLists::game3FreeList = Levels({"g3-a"});
    LevelLists::game4FreeList = Levels({"g4-story"});
    // "g4-friend" is only among the chapter's levels, so both lists must be searched.
    Game4DataManager::chapterLevels = Levels({"g4-story", "g4-friend"});
    for (const char* name : {"g2-a", "g3-a", "g4-story", "g4-friend"}) DB::UpdateStarStateByName(name, 2);
    // This level has no stars, only a file of progress with three finds; "g1-untouched" has
    // neither and must stay out of the index.
    Files::Write(Files::Persistent() + "/Game1/g1-a.prog", R"(["cup","hat","key"])");

    DB::inst->OnceUpdateHistory();
    std::string index;
    for (const auto& [name, level] : DB::inst->hislist.hlist)
        index += Format("{}:{},{} ", name, level.star, level.progress);
    // Each entry is name, stars and progress: "g1-a:0,3" has no stars and three finds.
    EXPECT_EQ(index, "g1-a:0,3 g2-a:2,2 g3-a:2,0 g4-friend:2,2 g4-story:2,2 ");
    EXPECT_TRUE(DB::inst->historyTmp.at("g4-friend")->needsave);
}
