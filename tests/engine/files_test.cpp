/*
 * Tests saving to disk: direct and queued file writes, preferences, the log and the rules for file
 * names. Each test gets a new temporary folder opened as the profile. Queued writes can be read
 * back through Files at once, so tests call FinishWrites before they look at the disk itself.
 * Failures are provoked with real limits on the process, a regular file used as a folder, or
 * another process that is killed while it saves.
 */
#include "engine/files/files.h"

#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <fstream>

#include "engine/core/log.h"
#include "engine/files/pending_writes.h"
#include "engine/files/preferences.h"
#include "tests/support/another_process.h"

namespace {

class FilesTest : public testing::Test {
protected:
    void SetUp() override {
        std::string pattern = testing::TempDir() + "filesXXXXXX";
        // mkdtemp replaces the six X in place, so it needs the writable buffer of the string, not
        // a literal.
        folder = mkdtemp(pattern.data());
        Files::OpenProfile(folder);
    }
    // Queued writes are dropped before the folder is removed, so that none is left to be carried
    // out for a folder that is gone.
    void TearDown() override {
        Files::DropWrites();
        Preferences::Open("");
        std::filesystem::remove_all(folder);
    }

    // Runs the function in a forked child and hands back its result as the exit status, so only 0
    // to 255 come through. A child ended by a signal gives -1. Limits and signal handlers changed
    // in there don't touch the test process, and _exit skips the cleanup it inherited.
    template <class F>
    int InAnotherProcess(F run) {
        const pid_t child = fork();
        if (child == 0) _exit(run());
        int status = 0;
        waitpid(child, &status, 0);
        return WIFEXITED(status) ? WEXITSTATUS(status) : -1;
    }

    std::string folder;
};

}  // namespace

TEST_F(FilesTest, PreferencesKeepTypesAndPresence) {
    const std::string path = folder + "/preferences.json";
    Preferences::Open(path);
    Preferences::SetInt("sound_on", 1);
    Preferences::SetFloat("music_on", 1);
    Preferences::SetString("厨房 style", "");
    // The byte ff never occurs in UTF-8, and a quote and a line break need escaping in JSON. One
    // bad value must not cost the others.
    Preferences::SetString("raw", "\xff\"\n");
    Preferences::SetInt("gone", 5);
    Preferences::Delete("gone");
    // Flush without a Save before it must not make the file; the Save below is what asks for it.
    Preferences::Flush();
    EXPECT_FALSE(Files::Exists(path)) << "nobody asked for the file yet";
    Preferences::Save();
    Preferences::Flush();
    Files::FinishWrites();

    Preferences::Open(path);
    EXPECT_EQ(Preferences::GetInt("sound_on"), 1);
    EXPECT_EQ(Preferences::GetFloat("music_on"), 1);
    EXPECT_EQ(Preferences::GetInt("music_on", 7), 7) << "of another type";
    EXPECT_TRUE(Preferences::Has("厨房 style"));
    EXPECT_EQ(Preferences::GetString("厨房 style", "none"), "");
    EXPECT_TRUE(Preferences::Has("raw"));
    EXPECT_FALSE(Preferences::Has("gone"));
    // Setting a key again with another type replaces the number, so GetInt falls back to its
    // default 7.
    Preferences::SetString("sound_on", "replaced");
    EXPECT_EQ(Preferences::GetInt("sound_on", 7), 7);
}

TEST_F(FilesTest, LostPreferencesComeBackFromTheirCopy) {
    // The closing brace is missing, so this isn't whole JSON.
    const std::string path = folder + "/preferences.json", torn = "{\"coins\": 5";
    const auto saveCoins = [&](int coins) {
        Preferences::SetInt("coins", coins);
        Preferences::Save();
        Preferences::Flush();
        Files::FinishWrites();
    };
    Files::Write(path, torn);
    Preferences::Open(path);
    EXPECT_FALSE(Preferences::Has("coins")) << "there is no copy yet";
    // The unreadable file is kept under another name, not thrown away.
    EXPECT_EQ(Files::Read(path + ".broken"), torn);

    saveCoins(80);
    // The first round empties the file, the second deletes it. Each is opened twice, because the
    // first recovery must leave things so that the next start finds the 80 again.
    for (const bool isMissing : {false, true}) {
        isMissing ? Files::Delete(path) : Files::Write(path, "");
        for (int start = 0; start < 2; start++) {
            Preferences::Open(path);
            EXPECT_EQ(Preferences::GetInt("coins"), 80);
        }
    }

    rlimit handles{};
    getrlimit(RLIMIT_NOFILE, &handles);
    // With a soft limit of 0 no file can be opened, though it is there and whole. The hard limit
    // stays as it was, so the soft one can be raised again afterwards.
    const rlimit none{0, handles.rlim_max};
    setrlimit(RLIMIT_NOFILE, &none);
    Preferences::Open(path);
    setrlimit(RLIMIT_NOFILE, &handles);
    // These preferences were opened without their file being readable. Saving 0 now must not
    // replace the 80 on disk.
    saveCoins(0);
    Preferences::Open(path);
    EXPECT_EQ(Preferences::GetInt("coins"), 80) << "what couldn't be opened once wasn't overwritten";
}

// The other process of the next test. Each of its frames counts on in the preferences and in a file, and
// moves a note to a new name.
TEST_F(FilesTest, DISABLED_SaveWithoutEnd) {
    // TearDown is never reached in a killed process, so the folder made by SetUp goes right away.
    std::filesystem::remove_all(folder);
    const std::string profile = AnotherProcess::SharedFolder();
    Files::OpenProfile(profile);
    Preferences::Open(profile + "/preferences.json");
    // Starts one above the saved count, so a new process carries on where the killed one was.
    for (int stars = Preferences::GetInt("stars") + 1;; stars++) {
        Files::WriteLater(Files::Persistent() + "/index", std::to_string(stars));
        // Deleting the folder and writing one note into it belong to the same frame. Whole frames
        // therefore leave exactly one note, named after the count.
        Files::DeleteLater(Files::Persistent() + "/notes");
        Files::WriteLater(Files::Persistent() + "/notes/" + std::to_string(stars), "note");
        Preferences::SetInt("stars", stars);  // nobody asks for their file
        Preferences::Flush();
        PendingWrites::EndFrame();
        usleep(100);
    }
}

TEST_F(FilesTest, KilledWhileSavingLeavesWholeFrames) {
    std::string profile = folder + "/player", stars;
    // The delay before the kill grows from 0 to 7 * 370 = 2590 microseconds, to hit different
    // moments of saving.
    for (int kill = 0; kill < 8; kill++) {
        AnotherProcess saver("FilesTest.DISABLED_SaveWithoutEnd", profile);
        ASSERT_TRUE(
            saver.RunsUntil([&] { return Files::Read(profile + "/files/index").value_or("") != stars; }));
        usleep(static_cast<useconds_t>(kill) * 370);
        saver.Kill();
        saver.WaitForEnd();
        // The path grows from player to playerm, playermm and so on. Unfinished saves must be
        // completed at the new place, so they can't depend on the old full path.
        std::filesystem::rename(profile, profile + "m");  // as an update of the app may
        profile += "m";

        Files::OpenProfile(profile);
        Preferences::Open(profile + "/preferences.json");
        // The count in the preferences is the measure: the index and the only note must come from
        // the same frame.
        stars = std::to_string(Preferences::GetInt("stars"));
        EXPECT_EQ(Files::Read(Files::Persistent() + "/index"), stars);
        EXPECT_EQ(Files::List(Files::Persistent() + "/notes"), std::vector{stars});
    }
}

TEST_F(FilesTest, AJournalHoldsTheSameContentOnce) {
    const std::string text(1000, 't');
    SaveBatch batch;
    batch.Delete(folder + "/old");
    batch.Write(folder + "/a", text);
    batch.Write(folder + "/a.copy", text);
    batch.Write(folder + "/b", "");
    batch.Write(folder + "/c", text);
    const std::string journal = batch.ToJournal(folder);
    // Three files share the 1000 bytes. Stored separately they would take at least 3000, while the
    // bound is 2 * 1000 + 200 = 2200.
    EXPECT_LT(journal.size(), 2 * text.size() + 200);
    // Reading with another folder name moves the paths there, so the fates are compared under
    // "elsewhere". The list includes the empty file and the deleted one.
    const auto read = SaveBatch::FromJournal(journal, "elsewhere");
    ASSERT_TRUE(read);
    for (const char* file : {"/a", "/a.copy", "/b", "/c", "/old"})
        EXPECT_EQ(read->FateOf(std::string("elsewhere") + file).content, batch.FateOf(folder + file).content)
            << file;
}

TEST_F(FilesTest, SavesThatDontFitWaitTogetherForTheNextOnes) {
    const std::string small = folder + "/small", large = folder + "/large", third = folder + "/third";
    const auto onDisk = [](const std::string& path) { return std::filesystem::exists(path); };
    // By default SIGXFSZ ends a process that writes beyond its size limit. Ignored, it lets the
    // write fail with an error instead.
    const auto before = signal(SIGXFSZ, SIG_IGN);
    rlimit room{};
    getrlimit(RLIMIT_FSIZE, &room);
    const rlimit little{4096, room.rlim_max};
    setrlimit(RLIMIT_FSIZE, &little);
    Files::WriteLater(small, "s");
    // 10,000 bytes exceed the 4096 allowed. The small file would fit alone, yet it must wait too,
    // so that the disk never shows half of what was saved together.
    Files::WriteLater(large, std::string(10'000, 'l'));
    Files::FinishWrites();
    setrlimit(RLIMIT_FSIZE, &room);
    signal(SIGXFSZ, before);
    EXPECT_FALSE(onDisk(small) || onDisk(large));
    // Not on disk, but still queued, and Read answers from there.
    EXPECT_EQ(Files::Read(small), "s");

    // A new write takes the waiting ones along, and once they are done the journal is gone.
    Files::WriteLater(third, "t");
    Files::FinishWrites();
    EXPECT_TRUE(onDisk(small) && onDisk(large) && onDisk(third));
    EXPECT_FALSE(onDisk(folder + "/saves.journal"));
}

TEST_F(FilesTest, AFullDiskKeepsTheOldState) {
    const std::string path = folder + "/progress.txt";
    ASSERT_TRUE(Files::Write(path, "old"));
    const int written = InAnotherProcess([&] {
        signal(SIGXFSZ, SIG_IGN);
        // The hard limit is lowered as well, which an ordinary process can't undo; that is why
        // this runs in a child.
        const rlimit little{4096, 4096};
        setrlimit(RLIMIT_FSIZE, &little);
        return Files::Write(path, std::string(1'000'000, 'n')) ? 1 : 0;
    });
    // 0 means that Write returned false; a child killed by the signal would give -1.
    EXPECT_EQ(written, 0);
    EXPECT_EQ(Files::Read(path), "old");
    EXPECT_EQ(Files::List(folder), std::vector<std::string>{"progress.txt"});
    EXPECT_FALSE(std::filesystem::exists(path + ".unfinished")) << "nothing is left over";
}

TEST_F(FilesTest, LaterWritesAreReadAtOnceAndTheLastOneCounts) {
    const std::string path = folder + "/progress.txt";
    for (int i = 0; i <= 200; i++) {
        Files::WriteLater(path, std::to_string(i));
        Files::WriteLater(folder + "/other" + std::to_string(i % 3), "x");
        ASSERT_EQ(Files::Read(path), std::to_string(i));
        PendingWrites::EndFrame();
    }
    Files::FinishWrites();
    // Reads past Files, so that a value still in the queue can't pass for one on disk.
    std::ifstream file(path);
    EXPECT_EQ(std::string(std::istreambuf_iterator<char>(file), {}), "200");
    EXPECT_FALSE(Files::TakeFailure(path));

    Files::DeleteLater(folder + "/other1");
    Files::WriteLater(folder + "/new", "n");
    // The list already reflects the queued deletion and the queued new file, before either is
    // finished.
    EXPECT_EQ(Files::List(folder), (std::vector<std::string>{"new", "other0", "other2", "progress.txt"}));
    EXPECT_FALSE(Files::Exists(folder + "/other1") || Files::Read(folder + "/other1"));

    // progress.txt is a regular file, so nothing can be made below it. The failure shows up only
    // after FinishWrites, and asking for it clears it.
    const std::string nowhere = path + "/below.txt";
    Files::WriteLater(nowhere, "y");
    Files::FinishWrites();
    EXPECT_TRUE(Files::TakeFailure(nowhere));
    EXPECT_FALSE(Files::TakeFailure(nowhere));
}

TEST_F(FilesTest, UnwritableFoldersAreToldNotFatal) {
    ASSERT_TRUE(Files::Write(folder + "/file", "x"));
    EXPECT_FALSE(Files::Write(folder + "/file/below.txt", "y"));
    EXPECT_FALSE(Files::Append(folder + "/file/below.txt", "y"));
    EXPECT_FALSE(Files::MakeFolder(folder + "/file/below"));
    Preferences::Open(folder + "/file/preferences.json");
    Preferences::SetInt("coins", 3);
    Preferences::Save();
    Preferences::Flush();
    Files::FinishWrites();
    // The save failed, but the value stays usable in memory.
    EXPECT_EQ(Preferences::GetInt("coins"), 3);
}

TEST_F(FilesTest, ALongLogBeginsAnewWithTheNextRun) {
    const std::string path = folder + "/log.txt";
    // "on" and its line end take 3 bytes. 900,000 bytes are carried on to 900,003, while 1,100,000
    // are dropped and only the new 3 remain.
    for (const auto& [before, after] : {std::pair{900'000u, 900'003u}, {1'100'000u, 3u}}) {
        Files::Write(path, std::string(before, 'x'));
        Log::OpenFile(path);
        Log::Write("on");
        Log::OpenFile("");
        EXPECT_EQ(Files::Read(path)->size(), after);
    }
}

TEST_F(FilesTest, NamesFromOutsideStayInTheirFolder) {
    using namespace std::string_literals;
    // The s suffix keeps the zero byte inside the last name. As a plain literal it would end after
    // the a and be a good name.
    for (const std::string& bad : {""s, "."s, ".."s, "../x"s, "a/b"s, "a\\b"s, "a\0b"s})
        EXPECT_FALSE(Files::IsPlainName(bad)) << bad;
    for (const char* good : {"kitchen.json", "图.png", ".hidden", "a b"})
        EXPECT_TRUE(Files::IsPlainName(good)) << good;
}
